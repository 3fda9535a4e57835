/*
 * Serves meeting requests from an event book that holds the meetings, their members and the posts
 * about them. The handlers mostly rename fields between what the module expects and what the book
 * keeps, and leave reading, paging and recording to the book. This file itself decides three
 * things: a meeting needs a venue booked by its caller, only members can reply, and statistics
 * count by whole months.
 */
import { readDate } from '../../frame/date'
import { Role } from '../../module/meeting/labels'
import type { MeetingService } from '../../module/meeting/service'
import { pageOf, Refusal, type Handlers } from '../school/core'
import { eventBook, wholeAddress, type SchoolEvent } from '../school/events'
import type { ToDos } from '../school/pages'
import { personById, userRows, type Person, type Roles } from '../school/people'
import { venueName, venuesBooked } from '../school/rooms'

/**
 * Roles are a text of codes joined by commas, so a leader is both member and manager.
 */
export const roles: Roles = { staff: Role.member, admin: Role.manager, leader: `${Role.member},${Role.manager}` }

// prettier-ignore
export const todos: ToDos = {
  admin: [
    [0, 'meetingNotice', '您有一个新的会议通知：全体教师大会，请确认是否参加'],
    [2, 'meetingNotice', '“学业质量监测考务安排”会议邀请您参加'],
    [4, 'meetingNotice', '“本周行政例会”邀请您参加'],
  ],
  teacher: [
    [0, 'meetingNotice', '您有一个新的会议通知：校运动会筹备会，请确认是否参加'],
  ],
}

/**
 * The id of a type is its position plus one, both in the type list and in the statistics. Moving
 * an entry would give meetings that already exist another type.
 */
const types = ['行政例会', '全体教师会', '教研组长会', '年级组会', '安全工作会', '家长工作会']

// prettier-ignore
const book = eventBook({
  absent: '2',
  late: '3',
  events: [
    [5, '16:00-17:00', '校运动会筹备会', 4, 1, '何明远', '德育处 语文组 综合组'],
    [2, '16:00-17:00', '学业质量监测考务安排', 3, 2, '周敏', '教务处 语文组 数学组 英语组'],
    [1, '15:30-17:00', '全体教师大会：学期工作通报、师德师风专题学习暨近期重点工作部署', 2, 4, '陈国栋', '校长室 教务处 德育处 总务处 语文组 数学组 英语组 综合组'],
    [-1, '08:30-09:30', '本周行政例会', 1, 1, '林雅琴', '校长室 教务处 德育处 总务处', '陈国栋'],
    [-3, '16:00-16:50', '语文组学科周分工会', 3, 6, '宋玉兰', '语文组'],
    [-6, '16:00-17:00', '校园安全隐患排查部署', 5, 1, '高峰', '总务处 德育处 语文组'],
    [-9, '16:10-17:00', '家长开放日工作协调会', 6, 2, '朱海燕', '德育处 语文组 英语组'],
    [-13, '15:30-16:30', '五年级学情分析会', 4, 6, '许文静', '语文组 数学组'],
    [-18, '16:00-17:10', '课后服务课程安排说明会', 2, 3, '吴晓燕', '教务处 语文组 综合组'],
    [-24, '16:00-17:00', '消防演练方案讨论', 5, 1, '郑大海', '总务处 语文组'],
    [-29, '15:30-17:00', '教学质量分析会', 2, 4, '黄志强', '教务处 语文组 数学组 英语组'],
    [-37, '16:00-16:40', '班主任工作经验交流', 4, 3, '郭静怡', '德育处 语文组'],
    [-47, '16:00-16:50', '家委会换届筹备', 6, 2, '朱海燕', '德育处 语文组'],
    [-58, '16:00-17:00', '教研组工作计划汇报', 3, 1, '周敏', '教务处 语文组 数学组'],
    [-68, '15:30-17:00', '学年重点工作布置会', 2, 4, '陈国栋', '校长室 语文组 数学组 英语组 综合组'],
  ],
  contents: [
    '请各组提前准备五分钟的发言，并将文字稿交教务处。\n会议开始前十分钟签到。',
    '<p>议程：</p><ol><li>上次会议事项落实情况</li><li>本次重点工作说明</li><li>讨论与分工</li></ol><p>请带笔记本。</p>',
    '<p>会议内容涉及<strong>近期值班安排</strong>，请务必参加；确有课务冲突的老师请在线请假。</p>',
  ],
  impressions: [
    '会议开得简短高效，分工表一目了然。',
    '<p>听完安全通报很受触动，<strong>细节决定安全</strong>，明天就和孩子们再走一遍疏散路线。</p>',
    '各年级的做法各有特色，三年级的“错题银行”值得我们组学习，已经约好下周去听一节课。',
    '对近期的重点工作心里有数了。',
    '<ul><li>练习要分层</li><li>作业要控量</li><li>家校要同步</li></ul>',
  ],
  suggestions: [
    '建议会议材料提前一天发到群里，方便大家准备意见。',
    '希望把例会控制在四十分钟以内。',
    '<p>多功能厅的话筒有杂音，能否请总务处检查一下？</p>',
  ],
})

/**
 * The fields common to all meeting lists. The author is kept as an id and looked up here, so the
 * name is the current one.
 */
const rowOf = (event: SchoolEvent) => ({
  Id: event.Id,
  MeetingName: event.name,
  MeetingPlaceName: event.place,
  StartTime: event.start,
  EndTime: event.end,
  CreateUserName: personById(event.author).UserName,
})

/** This person's answer; 0 for people who aren't invited. */
const statusOf = (event: SchoolEvent, who: Person) => book.memberOf(event, who)?.Status ?? 0

/**
 * Takes the person first and returns a function of the event, so that the result can be handed
 * straight to map.
 */
const noticeOf = (who: Person) => (event: SchoolEvent) => ({
  ...rowOf(event),
  HeadImg: wholeAddress(personById(event.author).HeadImg),
  Status: statusOf(event, who),
})

/** Meetings from the month of the first date to that of the second. */
function during(startDate: string, endDate: string) {
  // Numbers the months without a break: December gives year * 12 + 11 and the January after it
  // exactly one more, so ranges across New Year need no special case.
  const month = (text: string) => {
    const date = readDate(text)
    // A date that can't be read is refused here, before it could turn into a month number that
    // matches nothing.
    if (!date) throw new Refusal('请选择会议时间')
    return date.getFullYear() * 12 + date.getMonth()
  }
  // Both ends are worked out before the filter runs, so a bad date is refused even if there are no
  // meetings.
  const [first, last] = [month(startDate), month(endDate)]
  // Days within the month don't matter: from the 20th to the 5th of the next month covers both
  // months in full. Only the start of a meeting is looked at, and a reversed range gives an empty
  // list.
  return book.all().filter(({ start }) => month(start) >= first && month(start) <= last)
}

export const service: Handlers<MeetingService> = {
  'MeetingCommon/GetMeetingList': ({ top }, who) => book.seen(who).slice(0, Number(top)).map(noticeOf(who)),
  'MeetingTeacher/GetMeetingNoticeList': ({ pageIndex }, who) => pageOf(book.joined(who), pageIndex).map(noticeOf(who)),
  'MeetingCommon/GetUserList': () => userRows(),
  'MeetingCommon/GetMeetingTypeList': () => types.map((TypeName, i) => ({ Id: i + 1, TypeName })),
  'MeetingCommon/GetMyPlaceListByDate': ({ applyStartDate, applyEndDate }, who) =>
    venuesBooked(who.UserId, applyStartDate, applyEndDate).map(({ Id, name }) => ({ Id, PlaceName: name })),
  'MeetingTeacher/ActivityInitiated': (sent, who) => {
    // Asks for the caller's own bookings in exactly the period sent, so the venue has to be booked
    // before the meeting is called.
    const booked = venuesBooked(who.UserId, sent.StartTime, sent.EndTime)
    // Venue ids are turned into text for the comparison, as the form sends text.
    if (!booked.some(({ Id }) => String(Id) === sent.MeetingPlaceId)) throw new Refusal('您没有预约该时间段的场馆')
    // The venue is stored by name, not by id, and the list of members goes in as a separate
    // argument.
    book.call(
      who,
      {
        name: sent.MeetingName,
        typeId: sent.MeetingTypeId,
        place: venueName(sent.MeetingPlaceId),
        HostId: sent.HostId,
        speaker: '',
        start: sent.StartTime,
        end: sent.EndTime,
        content: sent.Content,
      },
      sent.MemberIds,
    )
  },
  'MeetingCommon/GetSponsorMeetingList': ({ pageIndex }, who) => pageOf(book.own(who), pageIndex).map(rowOf),
  'MeetingCommon/GetMeetingDetailById': ({ meetingId }, who) => {
    const event = book.read(meetingId, who)
    // Status is 0 when the reader isn't among the members, for example the person who called the
    // meeting without joining it.
    return { ...book.facts(event, who), MeetingPlaceName: event.place, Status: statusOf(event, who) }
  },
  'MeetingCommon/Reply': ({ MeetingId, Status, Remark = '' }, who) => {
    // This is the book's own record of the member, so the change made below is kept without
    // writing anything back.
    const member = book.memberOf(book.read(MeetingId, who), who)
    if (!member) throw new Refusal('您不在参会名单中')
    // Status "3" also sets AttendType to "1". With any other answer AttendType stays as it was. A
    // missing remark becomes empty text and replaces an earlier one.
    Object.assign(member, { Status: Number(Status), Remark, AttendType: Status === '3' ? '1' : member.AttendType })
  },
  'MeetingCommon/GetMeetingMemberList': ({ meetingId, status, pageIndex }) =>
    book.members(meetingId, status, pageIndex),
  'MeetingCommon/MeetingRemind': ({ MeetingId, MeetingMemberList }, who) =>
    book.remind(MeetingId, MeetingMemberList, who),
  'MeetingTeacher/GetMeetingInfoList': ({ role }, who) => (role === '1' ? book.own(who) : book.joined(who)).map(rowOf),
  'MeetingCommon/GetMemberAttendList': ({ meetingId }) => book.attendance(meetingId),
  'MeetingTeacher/EditMeetingAttend': ({ MeetingId, UserIds, AttendType }, who) =>
    book.record(MeetingId, UserIds, AttendType, who),
  'MeetingTeacher/GetMeetingFeedbackList': ({ meetingId, ...asked }, who) =>
    book.posts({ ...asked, id: meetingId }, who).map((post) => ({ ...post, MeetingName: post.eventName })),
  'MeetingTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'MeetingTeacher/AddMeetingFeedback': ({ MeetingId, Flag, Content, ImgList }, who) =>
    book.write({ id: MeetingId, flag: Flag, content: Content, pictures: ImgList }, who),
  'MeetingTeacher/GetMeetingStatistics': ({ startDate, endDate }) => {
    // Filtered by month once, then counted for each type.
    const held = during(startDate, endDate)
    // Ids are given before the empty types are dropped, so a type keeps its number even when those
    // before it have no meetings.
    return types
      .map((MeetingTypeName, i) => ({
        Id: i + 1,
        MeetingTypeName,
        MeetingTypeCount: held.filter(({ typeId }) => typeId === String(i + 1)).length,
      }))
      .filter(({ MeetingTypeCount }) => MeetingTypeCount > 0)
  },
  'MeetingTeacher/GetMeetingListByDate': ({ pageIndex, typeId, startDate, endDate }) =>
    pageOf(
      during(startDate, endDate).filter((event) => event.typeId === typeId),
      pageIndex,
    ).map(rowOf),
}
