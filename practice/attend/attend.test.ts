/*
 * Runs the attendance handlers from end to end, mostly by calling them as a given person and
 * checking what later calls return. The small helpers build requests, list them and decide them,
 * so each test reads as a sequence of steps by teacher, section, leader and admin. The handlers
 * share one state and one clock, so the order of calls within a test matters. Day offsets are
 * counted from the clock as it stands, and a test that moves the clock must count again from
 * there.
 */
import { beforeEach, expect, test } from 'vitest'
import type { RequestRow } from '../../module/attend/service'
import { service as attend } from './index'
import { settingOn, statesOf } from './days'
import { pastSettings } from './past'
import { moment, setClock, startAnew } from '../school/core'
import { onEarth, school } from '../school/map/town'
import { findPages } from '../school/pages'
import { personByAccount } from '../school/people'

// Loads the pages, which give people their roles.
await findPages()

const [teacher, section, leader, admin] = ['teacher', 'section', 'leader', 'admin'].map(personByAccount) as [
  Person,
  Person,
  Person,
  Person,
]
type Person = ReturnType<typeof personByAccount>

// Tests add requests, rules and clock-ins and move the clock, so without this reset the outcome of
// one would depend on those before it.
beforeEach(startAnew)

/**
 * Gives the ids in the order of approval. The flag '1' asks for approvers; with another value the
 * handler would answer with the admin account alone.
 */
const proposed = (who: Person, attendType: string, countTime: string) =>
  (
    attend['AttendCommon/GetAttendUserList']({ attendType, countTime, attendFlag: '1' }, who) as { UserId: string }[]
  ).map((one) => one.UserId)

/**
 * The hours run from 08:00 on the first day to 17:00 on the last: one day gives 24 - 15 = 9.0, two
 * days give 33.0. Only the second is above 24 and so needs both approvers when the teacher asks.
 */
function askLeave(who = teacher, days = 2) {
  const request = {
    AttendType: '1',
    StartDate: moment(3, '08:00'),
    EndDate: moment(2 + days, '17:00'),
    LeaveTtime: `${days * 24 - 15}.0`,
    Remark: '家中有事',
    CcUserIds: [admin.UserId],
    ImgList: ['UpLoad/1.jpg'],
  }
  // The proposal for the section account begins with that account itself, and AddAttend refuses a
  // request that its own sender would approve.
  const HandlerUserIds = proposed(who, '1', request.LeaveTtime).filter((id) => id !== who.UserId)
  attend['AttendTeacher/AddAttend']({ ...request, HandlerUserIds }, who)
  return String(records(who)[0]!.Id)
}
/**
 * Rows come newest first, which is why askLeave can take the first one as the request it has just
 * made. Make-up requests, kind 8, are left out.
 */
const records = (who: Person) =>
  attend['AttendTeacher/GetAttendRecordList']({ pageIndex: '0', existAttendType: '8' }, who) as (RequestRow & {
    CurrentNode: number
    DestroyStatus: number
  })[]
/**
 * Looks only in the teacher's own leave, so it fails for an id that belongs to anyone else.
 */
const stateOf = (id: string) => {
  const { CurrentNode, DestroyStatus } = records(teacher).find((one) => one.Id === id)!
  return { CurrentNode, DestroyStatus }
}
/**
 * Kind '1' lists what the person must decide now, '3' what was copied to them, and '2' what they
 * have already decided.
 */
const waitsFor = (who: Person, id: string, attendType = '1') =>
  (attend['AttendAdmin/GetAddAttendanceList']({ pageIndex: '0', attendType }, who) as RequestRow[]).some(
    (one) => one.Id === id,
  )
const decide = (who: Person, AuditStatus: string, ...AttendRecordIdList: string[]) =>
  attend['AttendAdmin/AuditAttend']({ AttendRecordIdList, AuditStatus, Remark: '' }, who)

// The cases sit on the edges of the approval rule: 24.1 hours is just over the limit, kind 2 needs
// both approvers at any length, section is its own leader, and for leader the two approvers are
// the same person and appear once.
test.each([
  ['teacher', '1', '9.0', ['section']],
  ['teacher', '1', '24.1', ['section', 'leader']],
  ['teacher', '2', '9.0', ['section', 'leader']],
  ['section', '1', '9.0', ['section', 'leader']],
  ['leader', '1', '9.0', ['leader']],
])('%s asks for kind %s and %s hours: %j approve', (account, kind, hours, approvers) => {
  expect(proposed(personByAccount(account), kind, hours)).toEqual(approvers.map((one) => personByAccount(one).UserId))
})

test('leave goes through both approvers, is copied, and may then be cancelled', () => {
  const id = askLeave()
  expect([waitsFor(section, id), waitsFor(leader, id), waitsFor(admin, id, '3')]).toEqual([true, false, true])
  // The second step is still waiting, so the leader cannot decide ahead of the section.
  expect(() => decide(leader, '2', id)).toThrow('不在您的审批环节')

  decide(section, '2', id)
  expect([waitsFor(section, id), waitsFor(section, id, '2'), waitsFor(leader, id)]).toEqual([false, true, true])
  // One agreement out of two leaves the request pending, and pending leave cannot be cancelled
  // yet.
  expect(stateOf(id)).toEqual({ CurrentNode: 1, DestroyStatus: 0 })

  decide(leader, '2', id)
  // State 2 is agreed. The leave lies in the future, so its cancellation state becomes 1, which
  // allows an application.
  expect(stateOf(id)).toEqual({ CurrentNode: 2, DestroyStatus: 1 })
  expect(() => decide(leader, '3', id)).toThrow()
})

test('a refusal ends a request before its later approvers', () => {
  const id = askLeave()
  decide(section, '3', id)
  expect(waitsFor(leader, id)).toBe(false)
  expect(stateOf(id)).toEqual({ CurrentNode: 3, DestroyStatus: 0 })
  const detail = attend['AttendAdmin/GetAuditAttendDetailsById']({ attendRecordId: id }, teacher)
  // The leader's undecided step has been dropped, so the flow holds just the refusal. The array
  // must match in length too, so a leftover step would fail here.
  expect(detail).toMatchObject({ CurrentNode: 3, IsCurrentHandler: false, AttendFlowList: [{ CurrentNode: 3 }] })
})

test('several requests are decided at once, or none of them', () => {
  const own = [askLeave(teacher, 1), askLeave(teacher, 1)]
  // Sent by the section account, this one waits for the leader, so a batch decided by section that
  // includes it must fail as a whole.
  const other = askLeave(section, 1)
  expect(() => decide(section, '2', ...own, other)).toThrow()
  expect(own.map(stateOf)).toEqual(own.map(() => ({ CurrentNode: 1, DestroyStatus: 0 })))
  decide(section, '2', ...own)
  expect(own.map(stateOf)).toEqual(own.map(() => ({ CurrentNode: 2, DestroyStatus: 1 })))
  expect(() => decide(section, '2')).toThrow('请选择审批数据')
})

test.each([
  ['3', 3, 4],
  ['4', 4, 5],
])('a cancellation decided with %s: state %d, and the day counts as %d', (Status, DestroyStatus, AmStatus) => {
  const id = askLeave(teacher, 1)
  decide(section, '2', id)
  attend['AttendTeacher/ApplyDestroy']({ id }, teacher)
  // The first application moved the state from 1 to 2, so a second one is refused.
  expect(() => attend['AttendTeacher/ApplyDestroy']({ id }, teacher)).toThrow()
  expect(() => attend['AttendAdmin/HandleDestroy']({ IdList: [id], Status }, section)).toThrow('没有该操作的权限')
  attend['AttendAdmin/HandleDestroy']({ IdList: [id], Status }, admin)
  expect(stateOf(id).DestroyStatus).toBe(DestroyStatus)

  // The leave was for day 3. With the clock on day 4, an offset of -1 points to that day, now
  // past: without leave it counts as missing (4), with leave still standing as leave (5).
  setClock(moment(4, '09:00'))
  expect(attend['AttendTeacher/GetAttendRecordDetail']({ attendDate: moment(-1) }, teacher)).toMatchObject({ AmStatus })
})

const report = (reportDate: string, upOrDown: string) =>
  attend['AttendAdmin/GetAttendReportList']({ reportDate, upOrDown }, teacher) as {
    StateList: { State: number; StateDate: string }[]
    AttendReportInfoList: { index: number; AmStatus: number; PmStatus: number }[]
  }

test('last month holds every mark and state', () => {
  const { StateList, AttendReportInfoList } = report(moment(0), '0')
  expect(new Set(StateList.map((one) => one.State))).toEqual(new Set([0, 1, 2, 4]))
  const states = new Set(AttendReportInfoList.flatMap((one) => [one.AmStatus, one.PmStatus]))
  // Collects the codes that do not occur, so a failure names the missing ones.
  expect([1, 2, 3, 4, 6, 7, 10].filter((one) => !states.has(one))).toEqual([])
})

test('an agreed make-up request fills the missing clock-in', () => {
  const { StateList, AttendReportInfoList } = report(moment(0), '0')
  const { index } = AttendReportInfoList.find((one) => one.AmStatus === 4 && one.PmStatus === 1)!
  // The index is the day's position in the whole month. The list of records skips days without
  // one, so its own positions would not fit StateList.
  const attendDate = StateList[index]!.StateDate
  // The missing morning comes back as the start of work, so sending these times in the request
  // makes the filled clock-in punctual.
  const day = attend['AttendTeacher/GetAttendRecordDetail']({ attendDate }, teacher) as {
    AmSignInDate: string
    PmSignInDate: string
  }
  attend['AttendTeacher/AddAttend'](
    {
      AttendType: '8',
      StartDate: day.AmSignInDate,
      EndDate: day.PmSignInDate,
      LeaveTtime: '9.4',
      Remark: '忘记打卡',
      HandlerUserIds: proposed(teacher, '8', '0'),
      CcUserIds: [],
      ImgList: ['UpLoad/1.jpg'],
    },
    teacher,
  )
  const made = attend['AttendTeacher/GetAttendRecordList']({ pageIndex: '1', attendType: '8' }, teacher) as RequestRow[]
  decide(section, '2', String(made[0]!.Id))
  expect(report(moment(0), '0').AttendReportInfoList.find((one) => one.index === index)).toMatchObject({
    AmStatus: 1,
    PmStatus: 1,
  })
})

// Lateness is counted in whole minutes: 08:00:59 is still 0 and on time, 08:01 is 1 and late,
// 09:00 is 60 and the last late minute, 09:01 is 61 and gives 6. The afternoon mirrors this.
test.each([
  ['08:00:59', '17:00:00', 1, 1],
  ['08:01:00', '16:59:00', 2, 3],
  ['09:00:00', '16:00:00', 2, 3],
  ['09:01:00', '15:59:00', 6, 6],
  [undefined, undefined, 4, 4],
])('from %s to %s where work is from 08:00 to 17:00', (am, pm, AmStatus, PmStatus) => {
  const today = moment(0).slice(0, 10)
  const at = (time?: string) => time && `${today}T${time}`
  const setting = settingOn(pastSettings(), today)!
  // As text, '9999' is later than the tested day, so a missing clock-in counts as 4 and not as
  // still open.
  expect(statesOf(today, setting, { am: at(am), pm: at(pm), times: 2 }, () => undefined, '9999')).toEqual({
    AmStatus,
    PmStatus,
  })
})

const clockIn = ({ lng, lat } = school) =>
  attend['AttendAdmin/ClockIn'](
    { Longitude: String(lng), Latitude: String(lat), Address: '', AddressTitle: '' },
    teacher,
  )
const day = () => attend['AttendTeacher/GetAttendRecordDetail']({ attendDate: moment(0) }, teacher)

test('a day of clocking in late, leaving early and leaving again', () => {
  setClock(moment(0, '08:05'))
  // The point is 301 from the school, just past the radius of 300. The refused attempt stores
  // nothing, so the next clock-in is still the morning one.
  expect(() => clockIn(onEarth(0, 301))).toThrow('不在考勤范围内')
  clockIn()
  setClock(moment(0, '16:30'))
  clockIn()
  expect(day()).toMatchObject({ AmStatus: 2, PmStatus: 3 })
  // A further clock-in replaces the afternoon time, which turns the early leave into a normal end.
  setClock(moment(0, '17:01'))
  clockIn()
  expect(day()).toMatchObject({ AmStatus: 2, PmStatus: 1, PmSignInDate: moment(0, '17:01') })
})

test('a rule holds from its day on, on its weekdays', () => {
  const rule = {
    StartDate: moment(1),
    EndDate: moment(7),
    StartTime: '07:30',
    EndTime: '16:00',
    IsAttend: 'true',
    AttendDateList: [String(new Date(moment(1)).getDay() || 7)],
    LeaveTtime: '8',
    ClockFirst: '30',
    ClockLeaveEarly: '30',
    Longitude: '120.2',
    Latitude: '30.3',
    Radius: '50',
    Address: '滨河路42号',
    AddressTitle: '滨河体育馆',
  }
  expect(() => attend['AttendAdmin/AttendSet'](rule, teacher)).toThrow('没有该操作的权限')
  attend['AttendAdmin/AttendSet'](rule, admin)
  const radii = [0, 1, 2].map((days) => {
    // Each pass after the first moves the clock one more day. The new rule covers only the weekday
    // of the first day, so on the next one the older rule with radius 300 applies again.
    setClock(moment(days ? 1 : 0, '09:00'))
    return (attend['AttendTeacher/GetAttendDetailByUserId']({}, teacher) as { AttendDateModel: { Radius: number } })
      .AttendDateModel.Radius
  })
  expect(radii).toEqual([300, 50, 300])
})
