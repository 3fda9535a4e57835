/*
 * Keeps the notices and news in memory and answers the requests to list, read, write and approve
 * them. A new or changed notice waits until somebody with the right to decide gives it another
 * status. Apart from the search, the list requests first narrow state.notices by status or author;
 * chosen then picks types and a page and makes a row for the user who asks. The array has to stay
 * newest first, because no request sorts it.
 */
import { two } from '../../frame/date'
import type { NoticeNew, NoticeService } from '../../frame/notices/service'
import { byId, type Handlers, moment, newId, pageOf, Refusal, rightNow, seeded, unescaped } from './core'
import { daysBack } from './days'
import { personByAccount, type Person } from './people'

// The school's notices and news. Another user approves them before they are published.

const waiting = 1
const published = 2
/**
 * Status 3, refused, has no constant and is written as a number in the sample rows.
 */
const returned = 4

/**
 * The stored form of a notice. IsRead depends on who asks and ImgIdList repeats ImgList, so rowFor
 * adds both to each answer.
 */
interface Written extends Omit<NoticeNew, 'IsRead' | 'ImgIdList'> {
  author: string
  /**
   * Holds UserIds, whereas author is an account.
   */
  readers: Set<string>
}

type Line = [type: number, account: string, daysAgo: number, pictures: number[], title: string, body: string]

// prettier-ignore
const lines: Line[] = [
  [5, 'admin', 0, [], '关于召开全体家长会的通知', `<p>各位家长：</p><p>为加强家校沟通，学校定于<strong>下周五 18:30</strong>召开全体家长会，地点在各班教室。</p><ol><li>请提前十分钟到校，从东门进入；</li><li>校内不提供停车位，请绿色出行；</li><li>不能到会的家长，请向班主任说明。</li></ol><p>感谢您的支持与配合！</p>`],
  [0, 't403', 1, [3], '下周起食堂二楼增设轻食窗口', `<p>应同学们的建议，食堂自下周一起在二楼增设轻食窗口，提供杂粮饭和时令蔬菜。</p><p>需要在该窗口用餐的同学，请于周五前向班主任登记。</p>`],
  [4, 'teacher', 2, [5, 10, 11, 4], '社团招新开始啦，快来选择你喜欢的社团！', `<p>合唱、机器人、篮球、国画、戏剧……学校共有 <b>16 个社团</b>面向三至六年级招新。</p><p>招新展示在操场举行，同学们可以现场体验，每人最多报名两个社团。</p>`],
  [1, 'section', 3, [], '校本课程选课结果公布及调课说明', `<p>校本课程选课已经结束，结果可以在“校本课程”中查询。</p><table border="1"><tr><th>课程</th><th>教室</th></tr><tr><td>趣味数学</td><td>博学楼302</td></tr><tr><td>经典诵读</td><td>明德楼202</td></tr></table><p>如需调课，请在三日内联系教务处。</p>`],
  [5, 'admin', 4, [9, 7], '关于做好学生健康防护工作的温馨提示', `<p>近期早晚温差较大，请家长关注孩子的身体状况：</p><ul><li>坚持每天晨检，发热不到校；</li><li>勤洗手、多通风，保证睡眠；</li><li>因病缺勤请及时向班主任报告。</li></ul>`],
  [0, 't401', 6, [], '食堂设备检修期间用餐安排', `<p>周六食堂进行设备检修，当天参加集训的师生在一楼小餐厅用餐。</p>`],
  [5, 't301', 8, [9], '学生离校时间调整的通知', `<p>自下周一起，一、二年级 16:00 离校，三至六年级 17:00 离校。请家长在指定区域等候。</p>`],
  [4, 'teacher2', 10, [4, 6, 12], '机器人社团参加市级比赛集训安排', `<p>集训时间为每周二、四 16:10 至 17:30，地点在创客教室。请参训同学自备水杯。</p>`],
  [1, 't206', 12, [], '趣味数学课程教室更换', `<p>因多媒体设备更新，趣味数学课程临时调整到博学楼302教室上课。</p>`],
  [5, 'admin', 15, [], '关于规范学生校服穿着的通知', `<p>每周一升旗仪式及集体活动，请全体学生穿着整套校服。</p>`],
  [0, 't404', 18, [3], '本月菜谱征求意见', `<p>欢迎老师、同学和家长对本月菜谱提出意见，我们会在月底的膳食委员会上逐条讨论。</p>`],
  [5, 't302', 22, [], '校园开放日预约说明', `<p>开放日分上、下午两场，每场 200 人，预约成功后凭二维码入校。</p>`],
  [5, 'leader', 27, [], '致全体家长的一封信', `<p>孩子的成长，一半在学校，一半在家里。愿我们携手同行，多一些倾听，多一些耐心。</p>`],
  [6, 'admin', 0, [5, 9, 6], '我校在全市中小学合唱比赛中荣获一等奖', `<p>昨天，全市中小学合唱比赛在市音乐厅落下帷幕。我校合唱团以一曲《春天的约定》打动全场，荣获<strong style="color: #d83931">小学组一等奖</strong>。</p><p>合唱团成立六年来，坚持每周三次训练。指导老师说：“孩子们的每一次进步，都比奖杯更珍贵。”</p>`],
  [2, 'section', 1, [8], '“走进田野”自然课程走出教室', `<p>四年级的同学们在老师带领下来到城郊农场，认识了二十多种农作物，并亲手种下一畦青菜。</p>`],
  [6, 't303', 3, [], '校园读书节闭幕：全校师生共读图书一万两千册', `<p>为期一个月的读书节圆满结束，三年级(2)班被评为“书香班级”。</p><script>document.title = '已改写'; localStorage.setItem('notice', 'ran')</script><img src="missing.png" onerror="localStorage.setItem('notice', 'ran')" alt=""><p>获奖名单在图书馆门口公示，欢迎前来查看。</p>`],
  [6, 'leader', 5, [1, 11, 7, 9, 8], '新操场正式启用，师生共享运动时光', `<p>经过三个月的施工，新操场今天正式启用。场地新增了两条跑道和一片足球场。</p>`],
  [2, 'teacher', 9, [2], '经典诵读课程成果展示', `<p>从《诗经》到唐诗，同学们用吟诵和表演展示了一个学期的学习成果。</p>`],
  [6, 'admin', 13, [6, 2], '青年教师教学基本功大赛举行', `<p>二十三位青年教师参加了粉笔字、说课和课堂教学三个项目的比赛。</p>`],
  [6, 't304', 20, [], '志愿服务队走进社区', `<p>周末，四十名同学和家长一起清理社区花坛，并为老人送去亲手制作的贺卡。</p>`],
  [2, 'teacher2', 26, [6], '数学文化课：从结绳计数到计算机', `<p>一堂跨越五千年的数学课，让同学们看到了数字背后的故事。</p>`],
]

// Not published: waiting for approval, refused, or returned for changes.
// prettier-ignore
const unpublished: [status: number, opinion: string, ...Line][] = [
  [waiting, '', 5, 'teacher', 0, [12], '五年级研学活动告家长书', '<p>五年级定于下周三前往科技馆开展研学活动，请家长准备午餐和雨具。</p>'],
  [waiting, '', 6, 'section', 1, [6, 2], '语文组集体备课剪影', '<p>本周语文组围绕“整本书阅读”开展了集体备课。</p>'],
  [3, '', 5, 'teacher2', 5, [], '关于征订课外练习册的通知', '<p>自愿征订课外练习册。</p>'],
  [returned, '请补充活动的具体时间和负责人。', 6, 'teacher', 3, [5], '诗歌朗诵会即将举行', '<p>诗歌朗诵会即将举行，敬请期待。</p>'],
]

/**
 * The index i only spreads the times over the day: the hour 8 + i % 9 stays between 8 and 16, and
 * i = 3 gives 11:39. An account that doesn't exist makes personByAccount throw, so a wrong sample
 * row shows up when the state is created.
 */
function written(line: Line, i: number, ApplyStatus = published, ApplyContent = ''): Written {
  const [NewType, author, daysAgo, pictures, Newtitle, NewContext] = line
  const { UserName, DepartName } = personByAccount(author)
  return {
    Id: newId(),
    NewType,
    Newtitle,
    NewContext,
    ReDateTime: daysBack(daysAgo, `${two(8 + (i % 9))}:${two((i * 13) % 60)}`),
    DepartName: NewType === 4 ? '课程发展中心' : DepartName,
    CreateUserName: UserName,
    ImgList: pictures.map((n) => `notice-${n}.svg`),
    ApplyStatus,
    ApplyContent,
    author,
    readers: new Set(),
  }
}

const state = seeded(() => {
  const notices = [
    ...lines.map((line, i) => written(line, i)),
    ...unpublished.map(([status, opinion, ...line], i) => written(line, i, status, opinion)),
  ]
  // The sample rows aren't written in order of time, and the unpublished ones come last. Dates are
  // compared as text, which relies on a format with the year first and a fixed width.
  notices.sort((a, b) => b.ReDateTime.localeCompare(a.ReDateTime))
  return { notices }
})

/** Heads of departments approve the notices of others. */
const decides = (who: Person) => who.Administrative >= 1 && who.Administrative <= 3

const noticeOf = (id: string | undefined) => byId(state.notices, id, '该信息不存在或已被删除')

/**
 * Makes the answer for one user. The set of readers is taken out and reduced to IsRead for that
 * user; the author's account stays in the row.
 */
function rowFor(who: Person, { readers, ...notice }: Written): NoticeNew {
  // Notices older than this limit count as read for everybody, even for users who never opened
  // them.
  const longAgo = notice.ReDateTime < moment(-7)
  return {
    ...notice,
    // The path of a picture is also its id.
    ImgIdList: notice.ImgList,
    IsRead: longAgo || readers.has(who.UserId),
  }
}

interface Filter {
  pageIndex: string
  top: string
  newType: string
  isMultiNewsType?: string
  newsTypeStr?: string
}

/**
 * Expects rows that are already narrowed by status and in the right order, because it only filters
 * by type and cuts.
 */
function chosen(who: Person, rows: Written[], { pageIndex, top, newType, isMultiNewsType, newsTypeStr = '' }: Filter) {
  // With isMultiNewsType 'true' the list counts and newType is ignored: '0, 1, 4, 5' becomes [0,
  // 1, 4, 5], as Number skips the spaces. Otherwise newType is the only type. In both cases -1
  // lets every type through.
  const types = isMultiNewsType === 'true' ? newsTypeStr.split(',').map(Number) : [Number(newType)]
  const fitting = rows.filter((one) => types.includes(-1) || types.includes(one.NewType))
  // A positive top takes that many from the start and ignores pageIndex. With '0' or '-1' the
  // result is paged.
  const few = Number(top) > 0 ? fitting.slice(0, Number(top)) : pageOf(fitting, pageIndex)
  return few.map((one) => rowFor(who, one))
}

/**
 * Zero or a negative number asks for every status, any other number for exactly that one. The
 * audit list has its own rule: '1' asks for waiting notices, everything else for decided ones.
 */
const statusIs = (asked: string) => (one: Written) => Number(asked) <= 0 || one.ApplyStatus === Number(asked)

export const noticeService: Handlers<NoticeService> = {
  'NoticeNewCommon/GetNoticeList': ({ applyStatus, ...filter }, who) =>
    chosen(who, state.notices.filter(statusIs(applyStatus)), filter),

  'NoticeNewCommon/GetNoticeNewDetails': ({ noticeNewId }, who) => {
    const notice = noticeOf(noticeNewId)
    // Before publication only the author and those who decide can open a notice. The author needs
    // this to change it, the others to judge it.
    if (notice.ApplyStatus !== published && notice.author !== who.account && !decides(who))
      throw new Refusal('该信息尚未发布')
    // Opening a notice is what marks it as read. This comes before rowFor, so that the answer
    // already has IsRead true.
    notice.readers.add(who.UserId)
    return rowFor(who, notice)
  },

  'NoticeNewCommon/GetSearchList': ({ search }, who) =>
    state.notices
      .filter((one) => one.ApplyStatus === published && one.Newtitle.includes(search))
      .map((one) => rowFor(who, one)),

  'NoticeNewCommon/GetNoticeNewTypeList': ({ type }) =>
    type === '1'
      ? [
          { EnumValue: 6, Desction: '家校新闻' },
          { EnumValue: 2, Desction: '课程新闻' },
        ]
      : [
          { EnumValue: 5, Desction: '家校通知' },
          { EnumValue: 0, Desction: '午餐通知' },
          { EnumValue: 1, Desction: '课程通知' },
          { EnumValue: 4, Desction: '社团通知' },
        ],

  'NoticeNewCommon/EditNoticeNew': ({ Id, NewType, Newtitle, NewContext, DepartName, ImgList = [] }, who) => {
    // The text arrives with its HTML escaped, '&lt;p&gt;' for '<p>', and is stored unescaped. The
    // check for empty content below uses the unescaped text.
    const text = { Newtitle, NewContext: unescaped(NewContext), NewType: Number(NewType), ImgList }
    if (!Newtitle || !text.NewContext) throw new Refusal('标题和内容不能为空')
    if (Id) {
      const notice = noticeOf(Id)
      if (notice.author !== who.account) throw new Refusal('只能修改自己发布的信息')
      // Every change needs a new approval, so a published notice leaves the published list until
      // then, and the old opinion is cleared. Date, place in the list and readers stay as they
      // were.
      Object.assign(notice, text, { ApplyStatus: waiting, ApplyContent: '' })
      return
    }
    // Added at the front, which keeps the list newest first without sorting again.
    state.notices.unshift({
      ...text,
      Id: newId(),
      ReDateTime: rightNow(),
      DepartName: DepartName || who.DepartName,
      CreateUserName: who.UserName,
      ApplyStatus: waiting,
      ApplyContent: '',
      author: who.account,
      readers: new Set(),
    })
  },

  'NoticeNewCommon/ApplyNoticeNew': ({ Id, Status, Content = '' }, who) => {
    const notice = noticeOf(Id)
    if (!decides(who)) throw new Refusal('您没有审批权限')
    // Each submission is decided once. Only an edit by the author sets the status back to waiting
    // and allows another decision.
    if (notice.ApplyStatus !== waiting) throw new Refusal('该信息已审批')
    notice.ApplyStatus = Number(Status)
    notice.ApplyContent = unescaped(Content)
  },

  'NoticeNewCommon/GetReleaseNNList': ({ applyStatus, ...filter }, who) =>
    chosen(who, state.notices.filter((one) => one.author === who.account).filter(statusIs(applyStatus)), filter),

  'NoticeNewCommon/GetAuditNNList': ({ applyStatus, ...filter }, who) =>
    chosen(
      who,
      state.notices.filter((one) => decides(who) && (one.ApplyStatus === waiting) === (applyStatus === '1')),
      filter,
    ),
}
