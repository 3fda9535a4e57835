import { moment, now } from '../school/core'
import { classes, personByAccount, type Person } from '../school/people'

// What the school has voted on, asked and collected before the story begins.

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
  /** Who has made it. */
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
  /** By code. */
  settings: Record<string, string>
  groups: string[]
  /** Of a vote: its candidates. */
  questions: Question[]
  published: boolean
}
export interface Ballot {
  theme: string
  who: string
  day: string
  marks: { link: string; chosen: string; text: string }[]
}

let last = 100
const next = () => String((last += 1))

type Rule = 1 | 2 | 4 | [min: number, max: number]
const ruleFields = (rule: Rule) =>
  typeof rule === 'number'
    ? { ChooseFlag: rule, ChooseMin: 0, ChooseMax: 0 }
    : { ChooseFlag: 3, ChooseMin: rule[0], ChooseMax: rule[1] }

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

const picture = (n: number) => `notice-${((n - 1) % 12) + 1}.svg`

export const seedThemes = (): Theme[] => [
  themeOf(
    '校园午餐满意度调查',
    1,
    [-3, 4],
    ['1', '3'],
    [
      question('您对本学期午餐的总体评价是？', 1, '非常满意 满意 一般 不满意', { own: true }),
      question('您最希望增加哪些菜品？', [2, 3], '清蒸鱼 番茄牛腩 时令蔬菜 杂粮饭 水果拼盘', { picture: picture(4) }),
      question('哪些方面还可以改进？', 2, '口味 分量 温度 排队时间 餐具卫生', { own: true }),
      question('您愿意参加每月一次的食堂开放日吗？', 1, '愿意 不愿意'),
    ],
    {
      VotingImg: picture(4),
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
        picture: picture(i + 1),
      }),
    ),
    { VotingImg: picture(8), Remark: '请为您最喜欢的教室投票，可以选一到三间。', ...ruleFields([1, 3]) },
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
    { VotingImg: picture(2), settings: { '007': '2', '008': '1' } },
  ),
  themeOf(
    '关于改善教师办公环境、优化备课室与休息区布置的意见征集（综合楼三层、四层）',
    1,
    [-6, 1],
    ['1'],
    [question('您目前最需要的是？', 2, '隔音 绿植 咖啡角 打印设备')],
  ),

  themeOf(
    '春季研学目的地意向调查',
    1,
    [3, 10],
    ['1', '3'],
    [
      question('您更倾向于哪个目的地？', 1, '省博物馆 湿地公园 航天科技馆', { picture: picture(9) }),
      question('可以接受的出行时间是？', 1, '半天 一天 两天'),
      question('您愿意担任随队志愿者吗？', 1, '愿意 不愿意'),
    ],
    { VotingImg: picture(9), Remark: '<p>研学方案将根据调查结果确定。</p>' },
  ),
  themeOf(
    '新校服款式投票',
    2,
    [5, 12],
    ['3'],
    ['运动款', '学院款', '国风款'].map((name, i) => question(name, 1, '', { picture: picture(i + 5) })),
    { VotingImg: picture(6), Remark: '三款校服样衣在一楼大厅展出。' },
  ),

  themeOf(
    '元旦文艺汇演最受欢迎节目',
    2,
    [-40, -33],
    ['1', '3'],
    '合唱《明天》 课本剧《草船借箭》 街舞串烧 民乐合奏 诗朗诵'.split(' ').map((name) => question(name, 1)),
    {
      VotingImg: picture(11),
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
      question('您希望下学期开设哪些主题？', 2, '亲子沟通 时间管理 阅读习惯 视力保护', { own: true }),
    ],
    { VotingImg: picture(3), published: true },
  ),
  ...'图书馆开放时间意见征集 运动会口号票选 秋季社团选课意向调查 教室护眼灯使用反馈 校车路线调整意见 食堂新菜品评选 读书节书目推荐 校园广播站栏目票选 书法作品展人气奖 课间活动项目调查'
    .split(' ')
    .map((name, i) =>
      themeOf(name, 1, [-60 - i * 9, -53 - i * 9], ['1', '3'], [question('您的意见是？', 1, '赞成 反对 都可以')], {
        VotingImg: i % 3 ? picture(i + 2) : '',
      }),
    ),
]

/** Most of those who may vote have done so; whoever signs in for a story hasn't yet, unless it is over. */
export function seedBallots(themes: Theme[], votersOf: (theme: Theme) => Person[]): Ballot[] {
  return themes.flatMap((theme) => {
    const begun = new Date(theme.StartTime) < now()
    const over = new Date(theme.EndTime) < now()
    const voters = votersOf(theme).filter(
      ({ UserId, account }) => begun && Number(UserId) % 4 && (over || /^[ts]\d/.test(account)),
    )
    return voters.map(({ UserId }, v) => {
      const mark = ({ VoteQueLinkId, Id, options, own, ChooseFlag, ChooseMin }: Question, q: number) => {
        const link = VoteQueLinkId
        if (theme.VotingType === 2) return [{ link, chosen: Id, text: '' }]
        if (ChooseFlag === 4) return [{ link, chosen: 'infomessage_text', text: '家长本人接送' }]
        if (own && v % 23 === 5) return [{ link, chosen: '', text: ['希望菜单提前公布', '汤可以再热一些'][v % 2]! }]
        return Array.from({ length: Math.max(1, ChooseMin) }, (_, i) => ({
          link,
          chosen: options[(v * v + q + i) % options.length]!.Id,
          text: '',
        }))
      }
      const asked = theme.VotingType === 2 ? [theme.questions[(v * v) % theme.questions.length]!] : theme.questions
      return { theme: theme.Id, who: UserId, day: theme.StartTime.slice(0, 10), marks: asked.flatMap(mark) }
    })
  })
}
