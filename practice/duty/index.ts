/*
 * Answers the duty requests from data held in memory: sign-ins, reports, feedback on duties and
 * applications for a substitute. The duties come from the rota, which builds them anew at each
 * call, so records here are matched to a duty by its id and not by object. The handlers at the end
 * read and change one shared `state`, often through the small helpers before them. A substitution
 * reaches the rota only on approval, when it is passed to `standIn`; from then on the rota names
 * the substitute.
 */
import { formatDate, readDate, two } from '../../frame/date'
import { besideMonth } from '../../module/duty/days'
import type { DutyService } from '../../module/duty/service'
import { newId, now, pageOf, Refusal, rightNow, seeded, type Handlers } from '../school/core'
import { schoolDay } from '../school/days'
import type { ToDos } from '../school/pages'
import { personById, personNamed, type Person, type Roles } from '../school/people'
import {
  at,
  currentDuty,
  dayBeside,
  dayOf,
  dutiesOf,
  dutyNamed,
  hasBegun,
  hasEnded,
  isDutyDay,
  officersAndTeachers,
  slotsOf,
  standIn,
  usualSigns,
  type Duty,
  type Signs,
  type Slot,
} from './rota'

export const roles: Roles = { staff: '001', admin: '002', leader: '002,003', section: '001,002,003' }

/**
 * Both entries speak of the pending application in the first row of `asked`, so change the two
 * together.
 */
export const todos: ToDos = {
  leader: [[0, 'approvedaiban', '田晓东申请代班，请您审批']],
  section: [[0, 'approvedaiban', '田晓东申请代班，请您审批']],
}

/**
 * `answer` and `answeredBy` are set together or not at all.
 */
interface Report {
  duty: Duty
  text: string
  time: string
  pictures: string[]
  answer?: string
  answeredBy?: string
}
/**
 * A duty has at most one, as FanKui refuses a second. `read` turns true once the person on duty
 * has listed it.
 */
interface Feedback {
  duty: Duty
  text: string
  time: string
  read: boolean
}
/**
 * People are held by name, which is how the rota looks them up. `from` and `to` both belong to the
 * period. Status 2 is pending, and 1 hands the duties over.
 */
interface Substitution {
  Id: string
  applicant: string
  substitute: string
  type: number
  from: string
  to: string
  reason: string
  status: number
  read: boolean
}

/** Texts of reports for the three periods of a day, in the order of the list: after school, noon, morning. */
const seen: [text: string, pictures: string[], answer?: string][] = [
  [
    '放学时段下小雨，家长接送区较拥堵，已请保安引导车辆从西侧驶离。\n建议雨天延长错峰时间五分钟，并在公交站台增加一位值班老师。',
    ['notice-9.svg', 'notice-12.svg'],
    '建议很好，已转总务处安排。',
  ],
  ['午餐分批进入食堂，排队时间约八分钟。二楼地面有水渍，已请保洁处理。', ['notice-3.svg', 'notice-6.svg']],
  [
    '校门口秩序良好，家长车辆有序停靠。两名一年级学生忘带校卡，已登记并联系班主任。',
    ['notice-9.svg'],
    '辛苦了，校卡情况请班主任跟进。',
  ],
  ['放学路队整齐，各楼层走廊没有学生逗留。', ['notice-9.svg']],
  ['午间操场和走廊安静有序，没有追逐打闹现象。', []],
  ['学生按时进校，各岗位老师准时到岗。', []],
]

/** One report for each period of the last two weeks, newest first. */
function reports(): Report[] {
  // Runs from yesterday back to 14 days ago. A day without duties has no slots and so adds no
  // reports.
  const days = Array.from({ length: 14 }, (_, i) => dayBeside(dayOf(now()), -1 - i))
  return days
    .flatMap((day) => slotsOf(day).map((_, i, all) => all[all.length - 1 - i]!))
    .map((slot, i) => {
      // The six texts repeat. A duty day gives three slots, latest first, so texts 0 and 3 fall on
      // after school, 1 and 4 on noon, 2 and 5 on morning.
      const [text, pictures, answer] = seen[i % seen.length]!
      // Steps through the people by two so that authors vary. With seven duties in a slot, reports
      // 0 to 4 take duties 0, 2, 4, 6 and 1; the first two of a slot are officers.
      const duty = slot.duties[(i * 2) % slot.duties.length]!
      // The answer to a report must not come from its author.
      const reader = duty.who.account === 'leader' ? '周敏' : '陈国栋'
      // Dated to the end of the slot, so a report on the morning period carries 08:10. Without an
      // answer `answeredBy` stays undefined too.
      return { duty, text, pictures, time: at(slot.day, slot.end), answer, answeredBy: answer && reader }
    })
}

/**
 * Puts the texts on this person's latest past duty days, newest first. Only the first is unread,
 * so the message count starts at one.
 */
function feedback(): Feedback[] {
  const texts = ['今天迟到了,请今后准时到岗！', '你到岗很准时,谢谢！', '你到岗很准时,谢谢！']
  const days = Array.from({ length: 30 }, (_, i) => dayBeside(dayOf(now()), -1 - i))
  // One duty a day is enough: the person serves in several periods, and without the cut all three
  // messages would land on the same day.
  const own = days.flatMap((day) => dutiesOf(personNamed('唐嘉怡'), day).slice(0, 1))
  return texts.flatMap((text, i) => {
    const duty = own[i]
    return duty ? [{ duty, text, time: at(duty.slot.day, '09:05'), read: i > 0 }] : []
  })
}

// prettier-ignore
const asked: [applicant: string, substitute: string, from: number, to: number, reason: string, status: number][] = [
  ['田晓东', '董洁', 3, 3, '参加区数学教研活动', 2],
  ['韩雪', '唐嘉怡', 1, 2, '孩子发烧需要陪同就医，请唐老师代为值守早护学和放学护学，岗位安排已当面交接', 2],
  ['石磊', '龙飞', 5, 9, '带队参加市中小学生田径运动会', 2],
  ['唐嘉怡', '许文静', -9, -9, '外出听课', 1],
  ['潘志远', '欧阳若曦', -12, -11, '外校监考', 3],
]
/**
 * Days are brought to "y-m-d" because the rota compares them as text. Only a pending application
 * starts as unread.
 */
const substitutions = (): Substitution[] =>
  asked.map(([applicant, substitute, from, to, reason, status]) => ({
    Id: newId(),
    applicant,
    substitute,
    type: 2,
    from: dayOf(schoolDay(from)),
    to: dayOf(schoolDay(to)),
    reason,
    status,
    read: status !== 2,
  }))

/**
 * The lists hold their newest entry first, and handlers keep that order by adding at the front.
 */
const state = seeded(() => ({
  /** Sign-ins and sign-outs since the last reset, by duty. */
  signs: {} as Record<string, Signs>,
  reports: reports(),
  feedback: feedback(),
  substitutions: substitutions(),
}))

/**
 * A recorded entry replaces the usual signs as a whole; the two are not merged.
 */
const signsOf = (duty: Duty) => state.signs[duty.id] ?? usualSigns(duty)
/**
 * Takes undefined as well, so the result of `currentDuty` can be passed straight in; no report
 * matches it.
 */
const reportOf = (duty?: Duty) => state.reports.find((one) => one.duty.id === duty?.id)
const feedbackOn = ({ id }: Duty) => state.feedback.find((one) => one.duty.id === id)

/**
 * One test covers both an unknown id and somebody else's duty. People are compared as objects, so
 * `who` must be the same object that the rota finds by name.
 */
function ownDuty(id: string, who: Person) {
  const duty = dutyNamed(id)
  if (duty?.who !== who) throw new Refusal('当前时间暂无值班')
  return duty
}

/**
 * A second text for the same duty overwrites the first in place: the report keeps its position in
 * the list and any answer it already has.
 */
function write(duty: Duty, text: string, pictures: string[]) {
  const written = reportOf(duty)
  if (written) Object.assign(written, { text, pictures, time: rightNow() })
  else state.reports.unshift({ duty, text, pictures, time: rightNow() })
}

/** The text in the QR codes at the places of duty. */
function checkCode(code: string) {
  if (!code.includes('值班')) throw new Refusal('请扫描值班二维码（内容含“值班”二字）')
}

/**
 * The date goes out as midnight of the day, while start and end stay plain "hh:mm".
 */
const slotFields = ({ day, name, start, end }: Slot) => ({
  DutyDate: at(day, '00:00'),
  DutyDateName: name,
  StartTimePoint: start,
  EndTimePoint: end,
})

/**
 * `Week` counts from 0 for Sunday, unlike GetWithinWeekDateList, where Monday is 1. A day without
 * duties gives an empty list.
 */
const signList = (day: string) =>
  slotsOf(dayOf(day)).map((slot) => ({
    ...slotFields(slot),
    Week: readDate(slot.day)!.getDay(),
    IsPassTime: hasBegun(slot),
    SignUserList: slot.duties.map((duty) => ({
      DutyUserName: duty.who.UserName,
      DutyPlaceName: duty.place,
      SignTime: signsOf(duty).start ?? null,
      DutyUserDateLinkId: duty.id,
      SginFeedback: feedbackOn(duty)?.text ?? null,
    })),
  }))

/**
 * Takes any day of the month and returns all of its days.
 */
const daysOfMonth = (date: string) => {
  const month = formatDate('y-m', date)
  // Day 0 is the last day of the month before. Months in a Date count from 0, so "02" means March
  // here, and its day 0 is the end of February.
  const count = new Date(Number(month.slice(0, 4)), Number(month.slice(5)), 0).getDate()
  return Array.from({ length: count }, (_, i) => `${month}-${two(i + 1)}`)
}

/**
 * Gives undefined to someone without duty today. A duty that has not begun yet can also be
 * returned, see `currentDuty`.
 */
const nowOnDuty = (who: Person) => {
  const duty = currentDuty(who)
  return duty && { DutyUserId: who.UserId, DateLinkId: duty.id, ReportContent: reportOf(duty)?.text ?? '' }
}

/**
 * `type` separates reports written as officer (1) from those written as teacher (2). Only the
 * latest writing time is kept, hence the same value for creation and update.
 */
const ownReports = (who: Person, type: number, pageIndex: string) =>
  pageOf(
    state.reports.filter(({ duty }) => duty.who === who && duty.type === type),
    pageIndex,
  ).map((report) => ({
    Id: report.duty.id,
    UserName: who.UserName,
    PlaceName: report.duty.place,
    CreateTime: report.time,
    UpdateTime: report.time,
    ReportContent: report.text,
    ImgList: report.pictures,
    ReprotFeedback: report.answer ?? null,
    UpdateName: report.answeredBy ?? '',
  }))

const substitutionRow = (one: Substitution) => ({
  Id: one.Id,
  StartDate: at(one.from, '00:00'),
  EndDate: at(one.to, '00:00'),
  DaiBanTeacherName: one.substitute,
  ApplyTeacherName: one.applicant,
  Remark: one.reason,
  StatusType: one.status,
})

/**
 * Has no name for status 2, so that the users' own fallback applies: late for a sign-in, left
 * early for a sign-out.
 */
const statusNames = ['未签', '准时']

export const service: Handlers<DutyService> = {
  'DutyTeacher/GetMessageCount': (_, who) => state.feedback.filter((one) => one.duty.who === who && !one.read).length,
  'DutyTeacher/GetReadDaiBanInfo': (_, who) => {
    // Compared by name, since a substitution holds no user ids. Applications count here whatever
    // their status.
    const own = state.substitutions.filter(({ substitute }) => substitute === who.UserName)
    const HasReadCount = own.filter(({ read }) => read).length
    return { HasReadCount, UnReadCount: own.length - HasReadCount }
  },

  'DutyTeacher/GetMyMonthDuty': ({ dutyDate }, who) =>
    daysOfMonth(dutyDate).map((day) => ({
      DutyDate: at(day, '00:00'),
      State: dutiesOf(who, day).length ? 2 : 1,
      IsShowDutyIcon: true,
    })),
  'DutyTeacher/GetMyDutyByDate': ({ dutyDateTime }, who) =>
    dutiesOf(who, dayOf(dutyDateTime)).map((duty) => {
      // Times share one format, so comparing them as text follows the clock.
      const { start, end } = signsOf(duty)
      // 0 is not signed, 1 on time, 2 late. For a start at 07:20, signing at 07:20 gives 1 and at
      // 07:26 gives 2.
      const status = start && start > at(duty.slot.day, duty.slot.start) ? 2 : Number(Boolean(start))
      // The mirror image for the end: before 17:30 gives 2, from 17:30 on gives 1, no sign-out
      // gives 0.
      const later = end && end < at(duty.slot.day, duty.slot.end) ? 2 : Number(Boolean(end))
      return {
        ...slotFields(duty.slot),
        ClockStartTime: start ?? null,
        ClockEndTime: end ?? null,
        SignStatus: status,
        SignStatusName: statusNames[status] ?? '迟到',
        LaterSignStatus: later,
        LaterSignStatusName: statusNames[later] ?? '早退',
        DutyUserList: duty.slot.duties.map((one) => ({
          UserName: one.who === who ? '我' : one.who.UserName,
          DutyType: one.type,
          DutyPlaceName: one.place,
        })),
      }
    }),
  'DutyTeacher/GetDuDLInfoByCurDateTime': (_, who) => {
    const current = nowOnDuty(who)
    // `nowOnDuty` returns no slot, so the duty is fetched again to learn whether its period is
    // over.
    return current && { ...current, IsAfterWork: hasEnded(currentDuty(who)!.slot) }
  },
  'DutyTeacher/EditDutySign': ({ EncoderData, DateLinkId, ReportContent, ImgList }, who) => {
    checkCode(EncoderData)
    const duty = ownDuty(DateLinkId, who)
    // The copy carries an existing start along. Since a recorded entry hides the usual signs, a
    // sign-out stored alone would lose the sign-in.
    const signs = { ...signsOf(duty) }
    // The clock decides what a scan means. At noon duty, 11:35 signs in, 12:00 is refused, and
    // 13:25 signs out; a later scan moves the sign-out.
    if (hasEnded(duty.slot)) signs.end = rightNow()
    else if (signs.start) throw new Refusal('您已签到，请在值班结束后签退')
    else signs.start = rightNow()
    state.signs[duty.id] = signs
    // An absent text leaves the report alone. A text given here may replace an earlier report,
    // which AddDutyDateReport does not allow.
    if (ReportContent !== undefined) write(duty, ReportContent, ImgList ?? [])
  },
  'DutyTeacher/GetCurDayDutyReportInfo': ({ encoderData }, who) => {
    checkCode(encoderData)
    // Picture ids below are just positions in the report's list, starting at 0.
    const current = nowOnDuty(who)
    return (
      current && {
        DutyUserId: current.DutyUserId,
        DutyUserDateLinkId: current.DateLinkId,
        ReportContent: current.ReportContent,
        ImgList: (reportOf(currentDuty(who))?.pictures ?? []).map((ImgPath, ImgId) => ({ ImgId, ImgPath })),
      }
    )
  },

  'DutyAdmin/GetDutyDateList': ({ dutyDate, upOrDown }) => {
    // '-99' stays in the month of the given date; other values move through `besideMonth`.
    const CurrentDate = dayOf(upOrDown === '-99' ? dutyDate : besideMonth(dutyDate, upOrDown === '1' ? 1 : 0))
    return {
      StateList: daysOfMonth(CurrentDate).map((day) => ({ DutyDate: at(day, '00:00'), State: isDutyDay(day) ? 2 : 1 })),
      CurrentDate: at(CurrentDate, '00:00'),
      Today: at(dayOf(now()), '00:00'),
      IsShowDutyIcon: true,
    }
  },
  'DutyAdmin/GetSignList': ({ date }) => signList(date),
  'DutyAdmin/FanKui': ({ DutyUserDateLinkId, FeedbackContent }) => {
    const duty = dutyNamed(DutyUserDateLinkId)
    if (!duty) throw new Refusal('未找到该值班')
    if (feedbackOn(duty)) throw new Refusal('已反馈过，请勿重复反馈')
    // Stored as unread, which raises the message count of the person on duty.
    state.feedback.unshift({ duty, text: FeedbackContent, time: rightNow(), read: false })
  },
  'DutyTeacher/GetMessageList': ({ pageIndex }, who) => {
    const rows = pageOf(
      state.feedback.filter(({ duty }) => duty.who === who),
      pageIndex,
    )
    // Marks just the rows of this page, so messages on further pages still count as unread.
    for (const one of rows) one.read = true
    return rows.map(({ duty, text, time }) => ({ UpdateTime: time, SignFeeback: text, ...slotFields(duty.slot) }))
  },
  'DutyTeacher/GetWithinWeekDateList': ({ curWeekNum, month }) => {
    const today = dayOf(now())
    // A missing or empty month becomes 0 or NaN and falls back to the current one. Months count
    // from 1 here.
    const CurMonth = Number(month) || now().getMonth() + 1
    const Year = now().getFullYear()
    const days = daysOfMonth(`${Year}-${CurMonth}-1`)
    // Sunday is day 0, so the shift by 6 makes it the last day of a week: Sunday goes back 6 days,
    // Monday 0, Wednesday 2.
    const monday = (day: string) => dayBeside(day, -((readDate(day)!.getDay() + 6) % 7))
    // A Set keeps the order of insertion, so the Mondays stay in order. The first may lie in the
    // previous month.
    const weeks = [...new Set(days.map(monday))]
    // Starts at the week of today, or at the first week in another month, and adds the requested
    // offset. Today in the third week with offset -1 gives index 1, sent as week 2.
    const Week = Math.max(0, weeks.indexOf(monday(days.includes(today) ? today : days[0]!))) + Number(curWeekNum)
    const DateList = Array.from({ length: 7 }, (_, i) => dayBeside(weeks[Week]!, i))
    return {
      Year,
      CurMonth,
      MonthList: Array.from({ length: 12 }, (_, i) => i + 1),
      Week: Week + 1,
      CurMonthWeekTotal: weeks.length,
      DateList: DateList.map((day, i) => ({ Date: at(day, '00:00'), Week: i + 1, IsCurDate: day === today })),
    }
  },
  'DutyAdmin/GetAllSignList': ({ dutyDate }) => signList(dutyDate),

  'DutyTeacher/GetCurDayDutyInfo': (_, who) => nowOnDuty(who),
  'DutyTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'DutyTeacher/AddDutyDateReport': ({ DateLinkId, ReportContent, ImgList = [] }, who) => {
    const duty = ownDuty(DateLinkId, who)
    // Checked before `write`, which would otherwise replace the earlier report.
    if (reportOf(duty)) throw new Refusal('当前值班已提交过值班报告')
    write(duty, ReportContent, ImgList)
  },
  'DutyTeacher/GetDutyReportList': ({ pageIndex }, who) => ownReports(who, 2, pageIndex),
  'DutyAdmin/GetAdminDutyReportList': ({ pageIndex }, who) => ownReports(who, 1, pageIndex),
  'DutyAdmin/GetReprotList': ({ pageIndex }) =>
    pageOf(state.reports, pageIndex).map((report) => ({
      Id: report.duty.id,
      CreateUserName: report.duty.who.UserName,
      PlaceName: report.duty.place || '值班行政',
      CreateTime: report.time,
      ReportContent: report.text,
      ImgList: report.pictures,
      ReprotFeedback: report.answer ?? null,
      ReplayUserName: report.answeredBy ?? '',
    })),
  'DutyAdmin/ReportFeedback': ({ DutyUserDateLinkId, FeedbackContent }, who) => {
    const report = state.reports.find(({ duty }) => duty.id === DutyUserDateLinkId)
    if (!report) throw new Refusal('未找到该报告')
    // The first answer stands; neither its text nor its author can be changed by a second request.
    if (report.answer) throw new Refusal('该报告已回复')
    Object.assign(report, { answer: FeedbackContent, answeredBy: who.UserName })
  },

  'DutyTeacher/GetUserList': ({ userType }, who) =>
    officersAndTeachers(userType)
      .filter((one) => one !== who)
      .map(({ UserId, UserName }) => ({ UserId, UserName })),
  'DutyTeacher/ApplyDaiBan': ({ StartDate, EndDate, Remark, DaiBanTeacherId, DutyType }, who) => {
    const substitute = personById(DaiBanTeacherId)
    const [from, to] = [dayOf(StartDate), dayOf(EndDate)]
    // Days in "y-m-d" sort as text. One duty of the substitute on any day of the period is enough
    // to refuse.
    for (let day = from; day <= to; day = dayBeside(day, 1))
      if (dutiesOf(substitute, day).length) throw new Refusal(`${substitute.UserName}老师在代班期间也有值班`)
    // Pending for now: the rota stays as it is until ApproveApply.
    state.substitutions.unshift({
      Id: newId(),
      applicant: who.UserName,
      substitute: substitute.UserName,
      type: Number(DutyType),
      from,
      to,
      reason: Remark,
      status: 2,
      read: false,
    })
  },
  'DutyTeacher/GetDaiBanApplyList': ({ pageIndex, type }, who) => {
    const rows = pageOf(
      state.substitutions.filter((one) => (type === '1' ? one.applicant : one.substitute) === who.UserName),
      pageIndex,
    )
    // Only the substitute's view marks rows as read; applicants looking at their own list change
    // nothing.
    if (type === '2') for (const one of rows) one.read = true
    return rows.map(substitutionRow)
  },
  'DutyTeacher/GetApproveApplyList': ({ pageIndex, isRecord }) =>
    pageOf(
      state.substitutions.filter(({ status }) => (status !== 2) === (isRecord === 'true')),
      pageIndex,
    ).map(substitutionRow),
  'DutyTeacher/ApproveApply': ({ DaiBanApplyIdList, StatusType }) => {
    // Ids that were already decided are passed over. The request is refused only if no pending one
    // is left.
    const chosen = state.substitutions.filter(({ Id, status }) => status === 2 && DaiBanApplyIdList.includes(Id))
    if (!chosen.length) throw new Refusal('所选申请已审批')
    for (const one of chosen) {
      one.status = Number(StatusType)
      // Any other status is merely recorded, and the applicant keeps the duties.
      if (one.status === 1) standIn(one)
    }
  },
}
