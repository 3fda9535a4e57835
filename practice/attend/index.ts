/*
 * Answers the attendance calls from one shared in-memory state of rules, requests and clock-ins.
 * Day records are not stored: each reading combines the clock-ins with the rule of the day and any
 * agreed leave, so a changed request or rule shows up at once in reports and counts. A request is
 * added with its chain of approvers, passes from one to the next in decide, and ends agreed or
 * refused; agreed leave can then be cancelled through an application and a second decision, while
 * an agreed make-up request writes clock-ins. Handlers that change something make their checks
 * first, so a refusal leaves the state as it was.
 */
import { addDays, formatDate, intervalToMinutes, readDate } from '../../frame/date'
import { sameId } from '../../frame/text'
import { attendTypes, makeUp, Role } from '../../module/attend/labels'
import { isInside } from '../../module/attend/rules'
import type { AttendService, AttendUser, DayRecord, RecordRow } from '../../module/attend/service'
import { dayText, daysOfMonth, markOf, ruleOn, settingOn, statesOf, type Clocked } from './days'
import { firstDay, leaderOf, pastRequests, pastSettings, usualDay, type Request, type Step } from './past'
import { byId, type Handlers, newId, now, pageOf, Refusal, rightNow, seeded } from '../school/core'
import { distance } from '../school/map/town'
import type { ToDos } from '../school/pages'
import { personByAccount, personById, staff, type Person, type Roles } from '../school/people'

export const roles: Roles = { staff: '002', admin: '001,002,003', leader: '002,003' }

// prettier-ignore
export const todos: ToDos = {
  admin: [
    [0, 'auditList', '唐嘉怡提交了事假申请（1天），请您审批'],
    [1, 'auditList', '田晓东提交了补卡申请，请您审批'],
    [1, 'auditList', '韩雪提交了病假申请（3天），请您审批'],
    [3, 'auditList', '冯子墨提交了外出培训申请（2天），请您审批'],
    [3, 'destroyList', '许文静申请销假，请您审核'],
    [6, 'auditList', '蒋正阳提交了婚假申请（10天），请您审批'],
    [8, 'auditList', '余梦瑶提交了事假申请（半天），请您审批'],
    [11, 'auditList', '沈佳宜提交了补卡申请，请您审批'],
  ],
  leader: [
    [0, 'auditList', '周敏提交了公出申请（1天），请您审批'],
  ],
}

/**
 * An entry in clocked, keyed by user id and day, replaces the usual day as a whole. The opening
 * day stays fixed while the clock moves on: before it, days without an entry can be filled with
 * usual clock-ins; from it on, only entries count.
 */
const state = seeded(() => ({
  /** Newest first, as are the requests. */
  settings: pastSettings(),
  requests: pastRequests(),
  /** What has been clocked since the school opened, by person and day. */
  clocked: {} as Record<string, Clocked>,
  opened: dayText(now()),
}))

/**
 * A person without any attendance roles is refused as well, since the optional access then gives
 * undefined.
 */
function need(who: Person, code: string) {
  if (!who.roles.attend?.includes(code)) throw new Refusal('您没有该操作的权限')
}

// Days

const today = () => dayText(now())
/** One account has no attendance rules. */
const settingFor = (who: Person, day: string) => (who.account === 'signer' ? undefined : settingOn(state.settings, day))

/** Finds the kind of agreed leave that covers a moment. */
const leaveAt = (who: Person) => (moment: string) =>
  state.requests.find(
    (one) =>
      one.UserId === who.UserId &&
      one.AttendType !== makeUp &&
      one.CurrentNode === 2 &&
      one.DestroyStatus !== 3 &&
      one.StartDate <= moment &&
      moment <= one.EndDate,
  )?.AttendType

function clockedOn(who: Person, day: string): Clocked {
  // Days compare as text because they are written year first. Leave at 08:00 rules out the usual
  // clock-ins for the whole day, even if it ends by noon.
  const usual = firstDay() <= day && day < state.opened && !leaveAt(who)(`${day}T08:00:00`)
  return state.clocked[`${who.UserId} ${day}`] ?? (usual ? usualDay(who, day) : { times: 0 })
}

/** The record of a day, unless it is off, in the future or today without a clock-in. */
function recordOf(who: Person, day: string, index: number): DayRecord | undefined {
  const setting = settingFor(who, day)
  const clocked = clockedOn(who, day)
  // Today appears only after a first clock-in; a past day appears even with none, so that its
  // missing clock-ins show.
  if (!setting || day < firstDay() || day > today() || (day === today() && !clocked.times)) return undefined
  const { StartDate, EndDate } = ruleOn(day, setting)
  // Stays 0 unless both clock-ins exist. The hours below are cut to one decimal: 08:05 to 17:01 is
  // 536 minutes, 536 / 6 is cut to 89, which gives 8.9.
  const minutes = clocked.am && clocked.pm ? intervalToMinutes(clocked.am, clocked.pm) : 0
  return {
    index,
    KQStartDate: StartDate,
    KQEndDate: EndDate,
    StartDate: clocked.am ?? null,
    EndDate: clocked.pm ?? null,
    ...statesOf(day, setting, clocked, leaveAt(who), today()),
    ClockFrequency: clocked.times,
    LeaveTtime: Math.floor(minutes / 6) / 10,
  }
}

/**
 * The index is given before days without a record are dropped, so it still tells the position in
 * the days passed in. The monthly report relies on this.
 */
const recordsOf = (who: Person, days: string[]) =>
  days.map((day, i) => recordOf(who, day, i)).filter((one) => one !== undefined)

// Requests

/** The step whose approver decides now or decided last. */
const currentStep = ({ steps }: Request) => steps.find((one) => one.CurrentNode === 0) ?? steps[steps.length - 1]!
/**
 * Once a request is decided, currentStep falls back to its last step, so the check on the
 * request's own state is what keeps the last approver from deciding again.
 */
const isTurnOf = (who: Person, one: Request) => one.CurrentNode === 1 && currentStep(one).UserId === who.UserId

const requestOf = (id: string) => byId(state.requests, id, '该申请不存在')

/** Agreed leave may be cancelled until it is over. */
const destroyStatusOf = ({ CurrentNode, AttendType, EndDate, DestroyStatus }: Request) =>
  DestroyStatus ?? (CurrentNode === 2 && AttendType !== makeUp && EndDate > rightNow() ? 1 : 0)

/**
 * The cancellation state is worked out on each reading: 1 depends on the clock and turns back to 0
 * when the leave ends, unless a state has been stored.
 */
const rowOf = (one: Request): RecordRow => ({
  Id: one.Id,
  UserName: personById(one.UserId).UserName,
  AttendType: one.AttendType,
  StartDate: one.StartDate,
  EndDate: one.EndDate,
  Remark: one.Remark,
  CurrentHandlerName: personById(currentStep(one).UserId).UserName,
  CurrentNode: one.CurrentNode,
  DestroyStatus: destroyStatusOf(one),
})

/**
 * Filters before it cuts the page, so pages count only the wanted requests and keep the newest
 * first.
 */
function rowsWhere(pageIndex: string, wanted: (one: Request) => boolean) {
  return pageOf(state.requests.filter(wanted), pageIndex).map(rowOf)
}

/**
 * Expects a request whose turn the caller has checked. A step is 1 while it waits, 0 when it is
 * its turn, and 2 or 3 once agreed or refused. Two approvers go from 0,1 to 2,0 and then 2,2, and
 * only then does the request itself become 2. A refusal by the first gives 3,1, is cut to 3, and
 * ends the request as 3.
 */
function decide(one: Request, CurrentNode: 2 | 3, Remark: string) {
  // Must be read before the change, because the step is found by its 0.
  const step = currentStep(one)
  Object.assign(step, { CurrentNode, Remark, CreateTime: rightNow() })
  const next = one.steps[one.steps.indexOf(step) + 1]
  // Passes the turn on and stops here, so the request stays pending.
  if (CurrentNode === 2 && next) return void (next.CurrentNode = 0)
  // Steps that never got their turn are dropped, which makes the one who decided the last step;
  // currentStep then names that person as the handler.
  one.steps = one.steps.filter((each) => each.CurrentNode >= 2)
  one.CurrentNode = CurrentNode
  if (CurrentNode === 2 && one.AttendType === makeUp) fillIn(one)
}

/** An agreed make-up request puts the missing clock-ins where they belong. */
function fillIn({ UserId, StartDate, EndDate }: Request) {
  // The request lands on the day of its start. Clock-ins that exist are kept and only gaps are
  // filled, so a usual afternoon survives when the morning is added. The number of times stays the
  // same, as nobody clocked in.
  const day = dayText(StartDate)
  const { am, pm, times } = clockedOn(personById(UserId), day)
  state.clocked[`${UserId} ${day}`] = { am: am ?? StartDate, pm: pm ?? EndDate, times }
}

/** Marriage, maternity and funeral leave, and leave of more than a day, also need the head of school. */
function approversFor(who: Person, kind: string, hours: string) {
  // The asker can come first in the result, when they are their own leader, and has to be taken
  // out before AddAttend accepts the list.
  const [first, head] = [leaderOf(who), personByAccount('leader')]
  // Exactly 24 hours still needs one approver, 24.1 needs two. People who are their own leader get
  // the head added at any length, so that someone else is there to decide.
  const both = ['2', '3', '5'].includes(kind) || Number(hours) > 24 || first.UserId === who.UserId
  // Compares the person objects themselves, so both lookups must return the same object for the
  // same person; otherwise the head would be listed twice.
  return both && first !== head ? [first, head] : [first]
}

const userOf = ({ UserId, UserName, Administrative }: Person): AttendUser => ({ UserId, UserName, Administrative })

/**
 * A missing list counts as empty and passes. Whether it may be empty is up to the caller:
 * AddAttend demands an approver but no copies.
 */
function knownIds(ids: string[] | undefined) {
  const all = ids ?? []
  if (!all.every((id) => staff().some((one) => one.UserId === id))) throw new Refusal('所选人员不存在')
  return all
}

export const service: Handlers<AttendService> = {
  'AttendTeacher/GetAttendDetailByUserId': (_, who) => {
    // Without a rule today the model is null, while clock-ins are still given.
    const setting = settingFor(who, today())
    const { am, pm } = clockedOn(who, today())
    return {
      UserName: who.UserName,
      DepartName: who.DepartName,
      AmSignInDate: am ?? null,
      PmSignInDate: pm ?? null,
      AttendDateModel: setting ? ruleOn(today(), setting) : null,
    }
  },

  // The first clock-in before the end of work counts for the morning, every other one for the afternoon.
  'AttendAdmin/ClockIn': ({ Longitude, Latitude }, who) => {
    const setting = settingFor(who, today())
    if (!setting) throw new Refusal('今天暂无考勤')
    const office = { lng: setting.Longitude, lat: setting.Latitude }
    if (!isInside(distance({ lng: Number(Longitude), lat: Number(Latitude) }, office), setting))
      throw new Refusal('当前位置不在考勤范围内')
    const { am, pm, times } = clockedOn(who, today())
    // At or after the end of work the first clock-in goes to the afternoon and the morning stays
    // missing: someone who first clocks in at 17:01, with work until 17:00, has only an afternoon
    // time.
    const morning = !am && rightNow() < ruleOn(today(), setting).EndDate
    // A later clock-in overwrites the afternoon, so the last one of the day counts. The count
    // grows with each and makes today's record visible.
    state.clocked[`${who.UserId} ${today()}`] = {
      am: morning ? rightNow() : am,
      pm: morning ? pm : rightNow(),
      times: times + 1,
    }
  },

  'AttendAdmin/GetAttendReportList': ({ reportDate, upOrDown }, who) => {
    // An unreadable date falls back to the current month.
    const asked = readDate(reportDate) ?? now()
    // Starting from day 1 keeps short months right: 31 March less one month would otherwise roll
    // over into March again. Month -1 becomes December of the year before, and another direction
    // than '0' or '1' stays in the month.
    const month = new Date(asked.getFullYear(), asked.getMonth() + ({ '0': -1, '1': 1 }[upOrDown] ?? 0), 1)
    const days = daysOfMonth(month)
    const AttendReportInfoList = recordsOf(who, days)
    return {
      CurrentDate: dayText(month),
      Today: today(),
      StateList: days.map((StateDate, i) => {
        // Looked up by index, since the list has gaps for days off and days to come; those get
        // mark 0.
        const record = AttendReportInfoList.find((one) => one.index === i)
        return { StateDate, State: record ? markOf(record) : 0 }
      }),
      AttendReportInfoList,
    }
  },

  // Last month and this one.
  'AttendTeacher/GetAttendStaticsByUserId': (_, who) => {
    // One day before the first of this month lies in the last month, whatever its length. Days
    // after today are cut off so that they do not count as rest days.
    const days = [addDays(`${today().slice(0, 8)}01`, -1), now()].flatMap(daysOfMonth).filter((day) => day <= today())
    const records = recordsOf(who, days)
    // Mornings and afternoons count separately: a day with both clock-ins missing adds 2 to the
    // missing ones.
    const states = records.flatMap((one) => [one.AmStatus, one.PmStatus])
    const count = (code: number) => states.filter((one) => one === code).length
    return {
      UserId: who.UserId,
      UserName: who.UserName,
      AttendNum: records.filter((one) => one.ClockFrequency).length,
      RestNum: days.filter((day) => !settingFor(who, day)).length,
      LaterNum: count(2),
      LeaveEarlyNum: count(3),
      MissingCardNum: count(4),
      AbsenteeismNum: count(6),
      OutWorkNum: count(7),
    }
  },

  'AttendAdmin/GetLastSettingData': (_, who) => {
    need(who, Role.ruleAdministrator)
    // The rule added last, even if it is not in force yet. Rules are only ever added here, so the
    // first place stays filled as long as the seeded list is not empty.
    const { AddressTitle, Address, Longitude, Latitude, Radius } = state.settings[0]!
    return { AddressTitle, Address, Longitude, Latitude, Radius }
  },

  'AttendAdmin/AttendSet': (fields, who) => {
    need(who, Role.ruleAdministrator)
    const [from, to] = [dayText(fields.StartDate), dayText(fields.EndDate)]
    // Records are worked out from the rules on each reading, so a rule for today or earlier would
    // change the states of days already clocked.
    if (from <= today()) throw new Refusal('只能设置明天及以后的考勤')
    if (from > to) throw new Refusal('开始日期不能大于结束日期')
    // Goes to the front because settingOn takes the first match. Older rules stay and still apply
    // on dates and weekdays that this one does not cover.
    state.settings.unshift({
      from,
      to,
      start: fields.StartTime,
      end: fields.EndTime,
      weekdays: fields.AttendDateList.map(Number),
      LeaveTtime: Number(fields.LeaveTtime),
      ClockFirst: Number(fields.ClockFirst),
      ClockLeaveEarly: Number(fields.ClockLeaveEarly),
      Longitude: Number(fields.Longitude),
      Latitude: Number(fields.Latitude),
      Radius: Number(fields.Radius),
      Address: fields.Address,
      AddressTitle: fields.AddressTitle,
    })
  },

  'AttendAdmin/GetAttendDataLogList': ({ pageIndex }, who) => {
    need(who, Role.ruleAdministrator)
    return pageOf(state.settings, pageIndex).map((one) => ({
      StartDate: `${one.from}T${one.start}:00`,
      EndDate: `${one.to}T${one.end}:00`,
      LeaveTtime: one.LeaveTtime,
      CheckWeekStr: one.weekdays.join(),
      ClockFirst: one.ClockFirst,
      ClockLeaveEarly: one.ClockLeaveEarly,
      Radius: one.Radius,
      AddressTitle: one.AddressTitle,
    }))
  },

  'AttendCommon/GetAttendTypeList': ({ exsitType }) =>
    Object.entries(attendTypes)
      .filter(([code]) => code !== exsitType)
      .map(([code, Desction]) => ({ EnumValue: Number(code), Desction })),

  // 欧阳若曦 chooses all approvers herself.
  'AttendCommon/GetExsitUserList': () => 'T509',

  'AttendCommon/GetAttendUserList': ({ attendType, countTime, attendFlag }, who) =>
    (attendFlag === '1' ? approversFor(who, attendType, countTime) : [personByAccount('admin')]).map(userOf),

  'AttendCommon/GetDepartLeaderList': (_, who) => [userOf(leaderOf(who))],

  'AttendCommon/GetDepartUserList': () =>
    [...new Set(staff().map((one) => one.DepartName))].map((DepartName) => {
      const UserList = staff()
        .filter((one) => one.DepartName === DepartName)
        .map(userOf)
      return { DepartName, UserCount: UserList.length, UserList }
    }),

  'AttendCommon/GetUserList': ({ searchKey }) =>
    staff()
      .filter((one) => one.UserName.includes(searchKey.trim()))
      .map((one) => ({ ...userOf(one), DepartName: one.DepartName })),

  'AttendCommon/UpLoadImage': ({ ImageUrl }) => ImageUrl,

  'AttendTeacher/AddAttend': (fields, who) => {
    const [start, end] = [readDate(fields.StartDate), readDate(fields.EndDate)]
    const approvers = knownIds(fields.HandlerUserIds)
    if (!(fields.AttendType in attendTypes)) throw new Refusal('请选择请假类型')
    // Unreadable dates and equal times are refused with the same message as a wrong order.
    if (!start || !end || start >= end) throw new Refusal('开始时间不能大于结束时间')
    if (!approvers.length) throw new Refusal('请选择审核人员')
    if (approvers.includes(who.UserId)) throw new Refusal('不能由本人审批自己的申请')
    // Dates are written in one fixed format because leaveAt and destroyStatusOf compare them as
    // text. The first approver starts with the turn (0), the others wait (1). Copies are checked
    // while the object is built, before it is added, so an unknown id leaves no half-made request.
    state.requests.unshift({
      Id: newId(),
      UserId: who.UserId,
      AttendType: Number(fields.AttendType),
      StartDate: formatDate('y-m-dTh:i:s', start),
      EndDate: formatDate('y-m-dTh:i:s', end),
      LeaveTtime: fields.LeaveTtime,
      Remark: fields.Remark,
      ImgPath: fields.ImgList ?? [],
      CreateTime: rightNow(),
      CurrentNode: 1,
      steps: approvers.map((UserId, i): Step => ({
        UserId,
        CurrentNode: i ? 1 : 0,
        CreateTime: rightNow(),
        Remark: '',
      })),
      copies: knownIds(fields.CcUserIds),
    })
  },

  // A missing clock-in has the time of the rule.
  'AttendTeacher/GetAttendRecordDetail': ({ attendDate }, who) => {
    // The index is not part of the answer, so 0 will do. A day without a record gives undefined.
    const record = recordOf(who, dayText(attendDate), 0)
    return (
      record && {
        AmSignInDate: record.StartDate ?? record.KQStartDate,
        PmSignInDate: record.EndDate ?? record.KQEndDate,
        AmStatus: record.AmStatus,
        PmStatus: record.PmStatus,
      }
    )
  },

  'AttendTeacher/GetAttendRecordList': ({ pageIndex, attendType, existAttendType }, who) =>
    rowsWhere(
      pageIndex,
      (one) =>
        one.UserId === who.UserId &&
        (!attendType || sameId(one.AttendType, attendType)) &&
        !sameId(one.AttendType, existAttendType),
    ),

  'AttendTeacher/ApplyDestroy': ({ id }, who) => {
    const one = requestOf(id)
    // State 1 already implies agreed leave that is not over and has no earlier application, so
    // this one test covers all those cases.
    if (one.UserId !== who.UserId || destroyStatusOf(one) !== 1) throw new Refusal('该申请不能销假')
    // The leave still covers its days while the application waits; only state 3 ends that.
    one.DestroyStatus = 2
  },

  'AttendAdmin/GetAddAttendanceList': ({ pageIndex, attendType }, who) =>
    rowsWhere(pageIndex, (one) => {
      // The last case also lists requests that the person has agreed to but that now wait for a
      // later approver.
      if (attendType === '1') return isTurnOf(who, one)
      if (attendType === '3') return one.copies.includes(who.UserId)
      return one.steps.some((step) => step.UserId === who.UserId && step.CurrentNode >= 2)
    }),

  'AttendAdmin/GetAuditAttendDetailsById': ({ attendRecordId }, who) => {
    const one = requestOf(attendRecordId)
    const involved = [one.UserId, ...one.copies, ...one.steps.map((step) => step.UserId)]
    // The sender, those copied and the approvers still in the chain may look without a role;
    // others need that of the cancellation reviewer.
    if (!involved.includes(who.UserId)) need(who, Role.cancellationReviewer)
    const { UserName, DepartName } = personById(one.UserId)
    return {
      UserName,
      DepartName,
      CreateTime: one.CreateTime,
      StartDate: one.StartDate,
      EndDate: one.EndDate,
      LeaveTtime: one.LeaveTtime,
      Remark: one.Remark,
      ImgPath: one.ImgPath,
      CurrentNode: one.CurrentNode,
      IsCurrentHandler: currentStep(one).UserId === who.UserId,
      AttendFlowList: one.steps.map((step) => ({
        HandlerUserId: step.UserId,
        HandlerUserName: personById(step.UserId).UserName,
        CurrentNode: step.CurrentNode,
        CreateTime: step.CreateTime,
      })),
    }
  },

  'AttendAdmin/AuditAttend': ({ AttendRecordIdList, AuditStatus, Remark }, who) => {
    const chosen = AttendRecordIdList.map(requestOf)
    if (!chosen.length) throw new Refusal('请选择审批数据')
    // The whole batch is checked before the first decision, so one request that is not this
    // person's turn leaves the others undecided too.
    if (!chosen.every((one) => isTurnOf(who, one))) throw new Refusal('所选申请已不在您的审批环节，请刷新后重试')
    // A status other than '2' counts as a refusal.
    for (const one of chosen) decide(one, AuditStatus === '2' ? 2 : 3, Remark ?? '')
  },

  'AttendAdmin/GetAttendDestroyList': ({ pageIndex, destroyStatus }, who) => {
    need(who, Role.cancellationReviewer)
    // Filters by the stored state, so leave that merely could be cancelled, which has none, is
    // left out. '0' asks for applications in whatever state.
    return rowsWhere(pageIndex, ({ DestroyStatus }) =>
      destroyStatus === '0' ? DestroyStatus !== undefined : sameId(DestroyStatus, destroyStatus),
    )
  },

  'AttendAdmin/HandleDestroy': ({ IdList, Status }, who) => {
    need(who, Role.cancellationReviewer)
    const chosen = (IdList ?? []).map(requestOf)
    if (!chosen.length) throw new Refusal('请选择销假数据')
    // As with approvals, one application already handled stops the batch before anything changes.
    if (!chosen.every((one) => one.DestroyStatus === 2)) throw new Refusal('所选销假申请已处理，请刷新后重试')
    // 3 agrees, and the leave no longer covers its days. Another status becomes 4: the leave
    // stands, and the stored state prevents a new application.
    for (const one of chosen) one.DestroyStatus = Status === '3' ? 3 : 4
  },
}
