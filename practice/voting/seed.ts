/*
 * Builds the data that the voting starts with: themes with their questions or candidates, then the
 * ballots cast on them. `seedThemes` gives start and end as offsets in days, so some votes are
 * running, some have yet to begin and others are over. `seedBallots` takes such themes with a
 * function that names the voters of a theme, and derives the answers by arithmetic instead of
 * chance. Ballots refer to the ids of themes, questions and options, so they must be made from the
 * same array of themes that is in use.
 */
import { moment, now } from '../school/core'
import { classes, parentOf, personByAccount, personById, type Person } from '../school/people'

// The themes and votes that the school starts with.

export interface Question {
  Id: string
  VoteQueLinkId: string
  Title: string
  ChooseFlag: number
  ChooseMin: number
  ChooseMax: number
  /** Path; empty without one. */
  picture: string
  options: { Id: string; OptionName: string }[]
  own: boolean
  required: boolean
}
export interface Theme {
  Id: string
  /** UserId of the creator. */
  owner: string
  ThemeName: string
  VotingType: number
  VotingImg: string
  StartTime: string
  EndTime: string
  Remark: string
  ChooseFlag: number
  ChooseMin: number
  ChooseMax: number
  /** Values of the setting items by their `Code`. */
  settings: Record<string, string>
  groups: string[]
  /** The candidates, if it is a vote. */
  questions: Question[]
  published: boolean
}
/**
 * One voter's answers to one theme. A question with several chosen options has several marks with
 * the same `link`, which is the `VoteQueLinkId` and not the `Id`.
 */
export interface Ballot {
  theme: string
  who: string
  day: string
  marks: { link: string; chosen: string; text: string }[]
}

let last = 100
/**
 * The first id is '101'. Arguments are evaluated first, so questions and options get lower ids
 * than their theme. A second call of `seedThemes` goes on counting and gives different ids.
 */
const next = () => String((last += 1))

type Rule = 1 | 2 | 4 | [min: number, max: number]
/**
 * A pair becomes flag 3 with its bounds: `[2, 3]` gives ChooseFlag 3, ChooseMin 2 and ChooseMax 3.
 */
const ruleFields = (rule: Rule) =>
  typeof rule === 'number'
    ? { ChooseFlag: rule, ChooseMin: 0, ChooseMax: 0 }
    : { ChooseFlag: 3, ChooseMin: rule[0], ChooseMax: rule[1] }

/**
 * Options are split at spaces, so an option name cannot contain one. Splitting '' gives one empty
 * name, which the filter drops, so candidates and written answers end up without options.
 */
const question = (Title: string, rule: Rule, options = '', more: Partial<Question> = {}): Question => ({
  Id: next(),
  VoteQueLinkId: next(),
  Title,
  ...ruleFields(rule),
  picture: '',
  options: options
    .split(' ')
    .filter(Boolean)
    .map((OptionName) => ({ Id: next(), OptionName })),
  own: false,
  required: false,
  ...more,
})

/**
 * `more` comes last and replaces whole fields: `settings: {}` leaves no settings at all instead of
 * merging with the defaults.
 */
function themeOf(
  ThemeName: string,
  VotingType: number,
  [from, to]: [number, number],
  groups: string[],
  questions: Question[],
  more: Partial<Theme> = {},
): Theme {
  return {
    Id: next(),
    owner: personByAccount('admin').UserId,
    ThemeName,
    VotingType,
    VotingImg: '',
    StartTime: moment(from, '08:30'),
    EndTime: moment(to, '17:00'),
    Remark: '',
    ...ruleFields(1),
    settings: { '001': 'true', '002': 'true', '004': 'true', '007': '1', '008': '1' },
    groups,
    questions,
    published: false,
    ...more,
  }
}

const picture = (n: number) => `notice-${n}.svg`

// prettier-ignore
const earlier: [name: string, question: string, options: string, picture?: number][] = [
  ['图书馆开放时间意见征集', '您希望图书馆延长哪个时段？', '早上到校后 午休时间 放学以后 周六上午', 2],
  ['运动会口号票选', '您最喜欢哪一句口号？', '奔跑吧，青木少年 更高更快更团结 流汗不流泪 每一步都算数', 1],
  ['社团选课意向调查', '孩子最想参加哪一类社团？', '学术科技 艺术 体育 人文 生活实践', 10],
  ['教室护眼灯使用反馈', '换灯以后，黑板看得更清楚了吗？', '清楚多了 差不多 有反光'],
  ['校车路线调整意见', '您希望新增哪个停靠点？', '梧桐里小区 青溪公园 书香路地铁站 不需要', 12],
  ['食堂新菜品评选', '哪道新菜应该留下来？', '番茄牛腩 香菇滑鸡 玉米胡萝卜汤 南瓜饭', 3],
  ['共读书目推荐', '下一本全校共读哪本书？', '《草房子》 《夏洛的网》 《城南旧事》 《昆虫记》', 2],
  ['校园广播站栏目票选', '您最爱听哪个栏目？', '晨间新闻 诗词三分钟 点歌台 科学为什么'],
  ['书法作品展人气奖', '哪幅作品最打动您？', '《兰亭序》临本 《爱莲说》楷书 《静夜思》隶书', 10],
  ['课间活动项目调查', '课间最想玩什么？', '跳绳 踢毽子 滚铁环 跳房子', 11],
]

/** Voters' own answers, by question. */
const ownWords: Record<string, string[]> = {
  '您对本学期午餐的总体评价是？': ['比以前好，希望再清淡一些', '孩子说好吃'],
  '哪些方面还可以改进？': ['希望菜单提前公布', '汤可以再热一些'],
  '您希望开设哪些主题？': ['怎样陪孩子写作业', '二胎家庭的相处'],
}

/**
 * `[-3, 4]` is running, `[3, 10]` has yet to begin, and two negative offsets mean that the vote is
 * over. The entries of `earlier` go back by nine days each: -60 to -53, then -69 to -62.
 */
export const seedThemes = (): Theme[] => [
  themeOf(
    '校园午餐满意度调查',
    1,
    [-3, 4],
    ['1', '3'],
    [
      question('您对本学期午餐的总体评价是？', 1, '非常满意 满意 一般 不满意', { own: true }),
      question('您最希望增加哪些菜品？', [2, 3], '清蒸鱼 番茄牛腩 时令蔬菜 杂粮饭 水果拼盘', { picture: picture(3) }),
      question('哪些方面还可以改进？', 2, '口味 分量 温度 排队时间 餐具卫生', { own: true }),
      question('您愿意参加每月一次的食堂开放日吗？', 1, '愿意 不愿意'),
    ],
    {
      VotingImg: picture(3),
      Remark:
        '<p>为了让孩子们<b>吃得好、吃得安心</b>，请您抽出两分钟填写。</p><p>问卷不记名，结果会在总务处公示栏公布。</p>',
    },
  ),
  themeOf(
    '“最美教室”评选',
    2,
    [-2, 5],
    ['1', '3'],
    classes.map(({ ClassName }, i) =>
      question(`${ClassName}：${'书香满屋 绿植角 星空天花板 彩虹作品墙'.split(' ')[i % 4]}`, 1, '', {
        picture: picture([2, 8, 6, 10][i % 4]!),
      }),
    ),
    { VotingImg: picture(6), Remark: '请为您最喜欢的教室投票，可以选一到三间。', ...ruleFields([1, 3]) },
  ),
  themeOf(
    '课后服务需求信息采集',
    3,
    [-1, 9],
    ['1', '3'],
    [
      question('孩子每周需要参加几天课后服务？', 1, '一天 两天 三天 四天 五天'),
      question('接送人姓名与电话', 4, '', { required: true }),
      question('其他需要说明的情况', 4),
    ],
    { Remark: '信息只用于安排课后服务。', settings: {} },
  ),
  themeOf(
    '校园吉祥物名称票选',
    2,
    [-1, 6],
    ['3'],
    '青青 小木 禾禾 苗苗 豆豆'.split(' ').map((name) => question(name, 1)),
    { VotingImg: picture(10), settings: { '007': '2', '008': '1' } },
  ),
  themeOf(
    '关于改善教师办公环境、优化备课室与休息区布置的意见征集（行政楼三层、四层）',
    1,
    [-6, 1],
    ['1'],
    [question('您目前最需要的是？', 2, '隔音 绿植 咖啡角 打印设备')],
  ),

  themeOf(
    '研学目的地意向调查',
    1,
    [3, 10],
    ['1', '3'],
    [
      question('您更倾向于哪个目的地？', 1, '省博物馆 湿地公园 航天科技馆', { picture: picture(12) }),
      question('可以接受的出行时间是？', 1, '半天 一天 两天'),
      question('您愿意担任随队志愿者吗？', 1, '愿意 不愿意'),
    ],
    { VotingImg: picture(12), Remark: '<p>研学方案将根据调查结果确定。</p>' },
  ),
  themeOf(
    '新校服款式投票',
    2,
    [5, 12],
    ['3'],
    ['运动款', '学院款', '国风款'].map((name, i) => question(name, 1, '', { picture: picture([11, 5, 7][i]!) })),
    { VotingImg: picture(7), Remark: '三款校服样衣在一楼大厅展出。' },
  ),

  themeOf(
    '校园文艺汇演最受欢迎节目',
    2,
    [-40, -33],
    ['1', '3'],
    '合唱《明天》 课本剧《草船借箭》 街舞串烧 民乐合奏 诗朗诵'.split(' ').map((name) => question(name, 1)),
    {
      VotingImg: picture(5),
      published: true,
    },
  ),
  themeOf(
    '家长学校课程满意度调查',
    1,
    [-30, -20],
    ['1', '3'],
    [
      question('课程内容对您有帮助吗？', 1, '很有帮助 有些帮助 没有帮助'),
      question('您希望开设哪些主题？', 2, '亲子沟通 时间管理 阅读习惯 视力保护', { own: true }),
    ],
    { VotingImg: picture(6), published: true },
  ),
  ...earlier.map(([name, title, options, shown], i) =>
    themeOf(name, 1, [-60 - i * 9, -53 - i * 9], ['1', '3'], [question(title, 1, options)], {
      VotingImg: shown ? picture(shown) : '',
    }),
  ),
]

/**
 * A pupil's ballot names the parent, any other ballot the voter. Written questions about something
 * else get '无'.
 */
const answerOf = (title: string, who: Person) => {
  if (!title.includes('接送人')) return '无'
  const { name, phone } = who.IsStudent ? parentOf(who) : { name: who.UserName, phone: who.Phone }
  return `${name} ${phone}`
}

/** The place of a voter's choice among so many. The first ones are chosen more often. */
const placeOf = (voter: number, length: number) => Math.floor((((voter * voter * 31) % 97) / 97) ** 2 * length)

/** Most voters have voted. The accounts that the tests use have voted only where the vote is over. */
export function seedBallots(themes: Theme[], votersOf: (theme: Theme) => Person[]): Ballot[] {
  return themes.flatMap((theme) => {
    const begun = new Date(theme.StartTime) < now()
    const over = new Date(theme.EndTime) < now()
    // Nobody has voted before the start, and a UserId that divides by 4 never votes. While a vote
    // runs, the account must be t or s followed by a digit, so 'teacher' does not pass.
    const voters = votersOf(theme).filter(
      ({ UserId, account }) => begun && Number(UserId) % 4 && (over || /^[ts]\d/.test(account)),
    )
    return voters.map(({ UserId }, v) => {
      const mark = ({ VoteQueLinkId, Id, Title, options, own, ChooseFlag, ChooseMin }: Question, q: number) => {
        const link = VoteQueLinkId
        // Candidates have no options, so the question's own Id is the choice. This case must come
        // before those that pick an option.
        if (theme.VotingType === 2) return [{ link, chosen: Id, text: '' }]
        if (ChooseFlag === 4) return [{ link, chosen: 'infomessage_text', text: answerOf(Title, personById(UserId)) }]
        // Applies to voters 5, 28, 51 and so on; 5 takes the second text and 28 the first. The
        // title must equal a key of `ownWords`, or '其他' is used.
        if (own && v % 23 === 5) return [{ link, chosen: '', text: ownWords[Title]?.[v % 2] ?? '其他' }]
        // Voter 3 on the second question (q = 1) with five options and a minimum of 2: `placeOf`
        // gives 3, as 279 % 97 = 85 and (85 / 97) squared times 5 is 3.8. The marks take (3 + 1 +
        // 0) % 5 = 4 and (3 + 1 + 1) % 5 = 0. They differ as long as there are no fewer options
        // than marks, and the options must not be empty.
        return Array.from({ length: Math.max(1, ChooseMin) }, (_, i) => ({
          link,
          chosen: options[(placeOf(v, options.length) + q + i) % options.length]!.Id,
          text: '',
        }))
      }
      // A ballot in a vote names one candidate, even where up to three are allowed.
      const asked = theme.VotingType === 2 ? [theme.questions[placeOf(v, theme.questions.length)]!] : theme.questions
      return { theme: theme.Id, who: UserId, day: theme.StartTime.slice(0, 10), marks: asked.flatMap(mark) }
    })
  })
}
