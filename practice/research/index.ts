/*
 * Answers the requests about research activities of the practice school. The activities, their
 * members, attendance and posts are kept by one event book, which is filled with seed rows dated
 * relative to today. The handlers hold no state of their own: they pick events from the book for
 * the person who asks, and rename fields between the book and the service in both directions.
 * Roles, to-dos and handlers are exported separately.
 */
import { Role } from '../../module/research/labels'
import type { ResearchService } from '../../module/research/service'
import { pageOf, type Handlers } from '../school/core'
import { eventBook, wholeAddress, type SchoolEvent } from '../school/events'
import type { ToDos } from '../school/pages'
import { personById, userRows, type Roles } from '../school/people'
import { venueName, venues } from '../school/rooms'

/**
 * The leader has both roles, joined by a comma in one text.
 */
export const roles: Roles = { staff: Role.member, admin: Role.manager, leader: `${Role.member},${Role.manager}` }

// prettier-ignore
export const todos: ToDos = {
  admin: [
    [0, 'eventnotice', '全校联合教研“跨学科主题学习的设计与实施”即将开始，请准时参加'],
    [8, 'eventnotice', '“作业设计的减量与提质”专题讲座邀请您参加'],
  ],
  teacher: [
    [1, 'eventnotice', '“整本书阅读怎样走进日常课堂”研讨活动邀请您参加'],
  ],
}

/**
 * The position gives the id: `GetResearchTypeList` numbers them from 1, so 集体备课 is 1 and 教学技能比赛 is
 * 6. New activities keep the id that was sent, so add new types at the end; one inserted earlier
 * would give the later types other ids.
 */
const types = ['集体备课', '听课评课', '专题讲座', '课题研讨', '读书分享', '教学技能比赛']

// prettier-ignore
const book = eventBook({
  absent: '3',
  late: '0',
  events: [
    [3, '15:30-17:00', '整本书阅读怎样走进日常课堂', 4, 3, '宋玉兰', '语文组'],
    [2, '15:20-16:50', '六年级数学“比和比例”集体备课', 1, 2, '萧振宇', '语文组 数学组'],
    [1, '15:10-17:00', '“双减”背景下跨学科主题学习的设计与实施：从一节《校园里的桥》说起的全校联合教研', 3, 4, '周敏', '教务处 德育处 语文组 数学组 英语组 综合组'],
    [-2, '15:20-16:30', '随堂课《落花生》评课', 2, 5, '许文静', '语文组'],
    [-5, '15:20-16:50', '作业设计的减量与提质', 3, 1, '黄志强', '教务处 语文组'],
    [-7, '15:10-17:00', '市级课题“小学生写作支架”中期汇报', 4, 3, '宋玉兰', '语文组'],
    [-10, '15:20-16:50', '青年教师三笔字与朗读比赛', 6, 4, '吴晓燕', '语文组 英语组'],
    [-12, '16:00-17:00', '《给教师的建议》读书分享', 5, 3, '孙丽娟', '校长室 语文组', '陈国栋'],
    [-15, '15:20-16:50', '低年级识字教学的游戏化尝试', 2, 5, '韩雪', '语文组'],
    [-20, '15:10-17:00', '专家讲座：怎样观察一节课', 3, 3, '周敏', '校长室 语文组 数学组'],
    [-25, '15:30-16:40', '单元试卷讲评课怎么上', 1, 6, '田晓东', '语文组 数学组'],
    [-30, '15:20-16:20', '口语交际评价量表讨论', 4, 2, '邓丽华', '语文组'],
    [-40, '15:20-16:50', '信息技术与古诗教学融合课例观摩', 2, 5, '冯子墨', '语文组 综合组'],
    [-45, '15:10-17:00', '新教材培训心得交流', 5, 4, '徐建华', '语文组 英语组'],
    [-55, '15:30-16:30', '教研计划说明会', 1, 1, '周敏', '教务处 语文组 数学组 英语组 综合组'],
  ],
  contents: [
    '<p>请各位老师提前阅读材料，并带上自己的一个课堂片段。</p><ol><li>主题发言，二十分钟</li><li>分组讨论，每组推选一人汇报</li><li>小结与分工</li></ol>',
    '活动安排：\n1. 观看课堂录像\n2. 自由发言\n3. 确定下次活动的主题\n请准时到场，手机调至静音。',
    '<p>本次活动计入<strong>校本研修学时</strong>，不能参加的老师请提前说明。</p>',
  ],
  impressions: [
    '<p>今天最大的收获是：<strong>把问题留给学生</strong>，课堂反而更安静，也更热闹。</p>',
    '听了两位老师的发言，我重新看了自己的教案，准备把导入部分删去一半。',
    '原来同一篇课文可以有这么多种打开方式，回去就试一试小组合作的办法。',
    '<p>印象最深的三点：</p><ul><li>目标要小</li><li>任务要真</li><li>评价要跟得上</li></ul>',
    '数学组的图示法给了我很大启发，语文课的思维导图也可以这样画，孩子们一眼就能看出段落之间的关系。感谢大家毫无保留的分享！',
    '第一次在全组面前发言，很紧张，谢谢大家的鼓励。',
  ],
  suggestions: [
    '建议下次提前两天把课例视频发到群里，讨论会更深入。',
    '<p>希望把活动时间调到<strong>周三下午</strong>，周五离校时间比较紧。</p>',
    '能不能按年级分组？低段和高段关心的问题不太一样。',
    '教研活动室的投影有些暗，后排看不清板书。',
  ],
})

/**
 * The row shared by the lists of activities. An event stores only the id of its author, so the
 * name is looked up each time a row is made. The place needs no lookup, because the event already
 * holds its name.
 */
const rowOf = (event: SchoolEvent) => ({
  Id: event.Id,
  ResearchName: event.name,
  ResearchPlaceName: event.place,
  StartTime: event.start,
  EndTime: event.end,
  CreateUserName: personById(event.author).UserName,
})

// Members don't answer an activity. They have read its notice once they have opened it.
const statusOf = (member?: { read: boolean }) => (member?.read ? 2 : 1)

/**
 * One handler serves two paths, so a change here affects both. Pages have ten rows: page 2 gives
 * rows 11 to 20, and page 0 or a missing page gives all. Cutting the page before `map` avoids
 * looking up authors for rows that are not sent.
 */
const sponsored: Handlers<ResearchService>['ResearchCommon/GetSponsorResearchsList'] = ({ pageIndex }, who) =>
  pageOf(book.own(who), pageIndex).map(rowOf)

/**
 * Fields arrive as texts, hence `Number(top)`; a text that is no number would give an empty list.
 * In `GetResearchInfoList` role '1' selects the activities of `book.own`, and any other value
 * those of `book.joined`. `UpLoadImage` has nothing left to store, since files reach a handler as
 * the paths they were stored under, so it returns the path. Feedback calls the activity's id
 * `researchsId`, which is taken out of the other fields and passed on as `id`.
 */
export const service: Handlers<ResearchService> = {
  'ResearchCommon/GetYSResearchList': ({ top }, who) => book.seen(who).slice(0, Number(top)).map(rowOf),
  'ResearchTeacher/GetYSResearchsNoticeList': ({ pageIndex }, who) =>
    pageOf(book.joined(who), pageIndex).map((event) => ({
      ...rowOf(event),
      HeadImg: wholeAddress(personById(event.author).HeadImg),
      Status: statusOf(book.memberOf(event, who)),
    })),
  'ResearchCommon/GetActivityPlaceList': () => venues.map(({ Id, name }) => ({ Id, ClassPlaceName: name })),
  'ResearchCommon/GetUserList': () => userRows(),
  'ResearchCommon/GetResearchTypeList': () => types.map((TypeName, i) => ({ Id: i + 1, TypeName })),
  'ResearchTeacher/ActivityInitiated': (sent, who) => {
    // The venue's id is turned into its name here, while type and host stay ids. The braces matter
    // too: the handler returns nothing, so whatever `call` returns does not reach the answer.
    book.call(
      who,
      {
        name: sent.ResearchName,
        typeId: sent.ResearchTypeId,
        place: venueName(sent.ResearchPlaceId),
        HostId: sent.HostId,
        speaker: sent.Presenter,
        start: sent.StartTime,
        end: sent.EndTime,
        content: sent.Content,
      },
      sent.MemberIds,
    )
  },
  'ResearchCommon/GetYSSponsorResearchsList': sponsored,
  'ResearchCommon/GetSponsorResearchsList': sponsored,
  'ResearchCommon/GetYSResearchsDetailById': ({ researchId }, who) => {
    // `read` comes first because `facts` needs the event it returns. Place and speaker stand after
    // the spread, so they win over fields of the same name in it.
    const event = book.read(researchId, who)
    return { ...book.facts(event, who), ResearchPlaceName: event.place, Presenter: event.speaker }
  },
  'ResearchCommon/GetResearchMemberList': ({ researchId, status, pageIndex }) =>
    book.members(researchId, status, pageIndex).map((member) => ({ ...member, Status: statusOf(member) })),
  'ResearchCommon/ResearchRemind': ({ ResearchId, ResearchMemberList }, who) =>
    book.remind(ResearchId, ResearchMemberList, who),
  'ResearchTeacher/GetResearchInfoList': ({ role }, who) =>
    (role === '1' ? book.own(who) : book.joined(who)).map(rowOf),
  'ResearchCommon/GetResearchAttendList': ({ researchId }) => book.attendance(researchId),
  'ResearchTeacher/EditResearchAttend': ({ ResearchId, UserIds, AttendType }, who) =>
    book.record(ResearchId, UserIds, AttendType, who),
  'ResearchTeacher/GetResearchFeedbackList': ({ researchsId, ...asked }, who) =>
    book.posts({ ...asked, id: researchsId }, who).map((post) => ({ ...post, ResearchsName: post.eventName })),
  'ResearchTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'ResearchTeacher/AddResearchFeedback': ({ ResearchId, Flag, Content, ImgList }, who) =>
    book.write({ id: ResearchId, flag: Flag, content: Content, pictures: ImgList }, who),
}
