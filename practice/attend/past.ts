/*
 * Builds the made-up history of the attendance pages: rules by month, clock-in times for a past
 * day, and leave requests with their approval steps. The dates are offsets from now(), so the data
 * moves along with the calendar. Requests start as short tuples in lines() and manyLines();
 * pastRequests resolves the names in them to users, reads the flow text into steps and sorts the
 * result newest first. Clock-in times come from a fixed table, picked by working day and user, so
 * the same person and day give the same answer on each call.
 */
import { addDays, interval, readDate } from '../../frame/date'
import { dayText, type Clocked, type Setting } from './days'
import { moment, newId, now } from '../school/core'
import { schoolDay } from '../school/days'
import { places, school } from '../school/map/town'
import { personByAccount, staff, type Person } from '../school/people'

// Seed data: rules, clock-ins and requests of the past.

export interface Step {
  /**
   * The approver, not the person who asks.
   */
  UserId: string
  /** 0 waits for this approver, 1 comes later, 2 agreed, 3 refused. */
  CurrentNode: number
  /**
   * Seeded on the day of the request itself: 11:40 for the first step and 15:20 for later ones,
   * even while a step still waits.
   */
  CreateTime: string
  Remark: string
}
export interface Request {
  Id: string
  UserId: string
  AttendType: number
  StartDate: string
  EndDate: string
  /**
   * Computed by interval from StartDate and EndDate, so it has to be renewed if either changes.
   */
  LeaveTtime: string
  Remark: string
  ImgPath: string[]
  CreateTime: string
  /** 1 in approval, 2 agreed, 3 refused. */
  CurrentNode: number
  /**
   * In approval order. The seed takes the state of the whole request from the last step.
   */
  steps: Step[]
  copies: string[]
  /** 2 cancellation asked, 3 agreed, 4 refused. */
  DestroyStatus?: number
}

/**
 * First day of the month that lies this many months back. The Date constructor carries months
 * below 0 or above 11 into the neighbouring year, and a negative argument gives a coming month,
 * which pastSettings uses to find where the present month ends.
 */
const monthsAgo = (months: number) => {
  const today = now()
  return new Date(today.getFullYear(), today.getMonth() - months, 1)
}
/** Attendance records begin here. */
export const firstDay = () => dayText(monthsAgo(3))

/** A rule for each month of the last year, and one for today and the weeks to come, whatever the weekday. */
export function pastSettings(): Setting[] {
  const { title: AddressTitle, address: Address } = places[0]!
  const office = { AddressTitle, Address, Longitude: school.lng, Latitude: school.lat, Radius: 300 }
  // Weekdays count from 1 for Monday to 7 for Sunday. Passing undefined for the times selects the
  // default 08:00 to 17:00.
  const setting = (from: Date, to: Date, weekdays: number[], [start, end] = ['08:00', '17:00']): Setting => ({
    ...office,
    from: dayText(from),
    to: dayText(to),
    start: start!,
    end: end!,
    weekdays,
    LeaveTtime: 8,
    ClockFirst: 60,
    ClockLeaveEarly: 60,
  })
  // Each rule runs from the first of its month to the day before the next month begins. With ago =
  // 0 that end is monthsAgo(-1) minus one day, the last day of the present month. Months 4 to 12
  // back get the hours 08:10 to 16:40, so history shows a change of working hours.
  const months = Array.from({ length: 13 }, (_, ago) =>
    setting(monthsAgo(ago), addDays(monthsAgo(ago - 1), -1), [1, 2, 3, 4, 5], ago > 3 ? ['08:10', '16:40'] : undefined),
  )
  // The rule for today overlaps the one of the present month and stands ahead of it. Keep this
  // order if a lookup takes the first match.
  return [setting(now(), addDays(now(), 27), [1, 2, 3, 4, 5, 6, 7]), ...months]
}

/**
 * Arrival and leaving time per entry; a missing half is a missed clock-in and a lone "-" a day
 * without any. There are twenty entries because even a February of 28 days has twenty weekdays, so
 * each full month runs through the whole table.
 */
const usualTimes =
  `07:48-17:06 07:52-17:12 08:07-17:05 07:45-17:20 07:55-16:38 07:51-17:08 -17:04 07:49-17:15 07:57-17:02
  07:46- 07:53-17:09 09:24-17:30 07:50-17:07 07:44-17:25 07:58-17:03 07:47-17:11 07:54-17:18 - 07:56-17:06 07:50-17:10`
    .split(/\s+/)
    .map((one) => one.split('-'))

/** Which working day of its month a day is, from 0. */
function workingDay(day: string) {
  const date = readDate(day)!
  const before = Array.from({ length: date.getDate() - 1 }, (_, i) => addDays(date, -1 - i))
  // getDay() is 0 on Sunday and 6 on Saturday, so the remainder by 6 is zero just at weekends. In
  // a month that starts on a Monday, the 8th has five weekdays before it and gets 5; Saturday the
  // 6th gets 5 too.
  return before.filter((one) => one.getDay() % 6).length
}

/** Clock-in times of a past day. Every attendance state occurs at least once a month. */
export function usualDay(who: Person, day: string): Clocked {
  // Adding the user id shifts the table per person, so colleagues differ on the same day. User 3
  // on the first working day takes entry 3, 07:45 to 17:20. The id must be numeric, or the index
  // is NaN.
  const [am, pm] = usualTimes[(workingDay(day) + Number(who.UserId)) % usualTimes.length]!
  const at = (time: string | undefined) => (time ? `${day}T${time}:00` : undefined)
  return { am: at(am), pm: at(pm), times: Number(Boolean(am)) + Number(Boolean(pm)) }
}

/** Offset in days from today to the n-th working day of last month. */
function lastMonth(place: number) {
  // Any 28 days in a row hold twenty weekdays, so places 0 to 19 stay inside last month, however
  // short it was.
  const days = Array.from({ length: 31 }, (_, i) => addDays(monthsAgo(1), i)).filter((one) => one.getDay() % 6)
  // Both sides are midnights; rounding absorbs the hour that a clock change adds or removes. The
  // result is negative, so "-lastMonth(2) + 1" is the day before the leave.
  return Math.round((Number(days[place]) - Number(readDate(dayText(now())))) / 86400000)
}

/**
 * Compact form of a request, expanded by pastRequests. Fields in "more" are spread last and
 * replace the defaults there, such as the empty ImgPath.
 */
type Line = [
  who: string,
  kind: number,
  start: string,
  end: string,
  reason: string,
  daysAgo: number,
  /** Approvers in their order, with "+" for agreed and "-" for refused. */
  flow: string,
  more?: Partial<Pick<Request, 'ImgPath' | 'DestroyStatus'>>,
]

/** From one school day to another, as offsets from today. */
const days = (from: number, to: number): [string, string] => [schoolDay(from, '08:00'), schoolDay(to, '17:00')]
const day = (count: number) => days(count, count)
/** A single day, as an offset in calendar days. */
const dated = (count: number): [string, string] => [moment(count, '08:00'), moment(count, '17:00')]
const certificate = { ImgPath: ['attend/certificate.svg'] }
const invitation = { ImgPath: ['attend/invitation.svg'] }

/**
 * A function, because lastMonth reads now() and the offsets must be worked out at the time of the
 * call. DestroyStatus appears just on lines whose approvers have all agreed, since a cancellation
 * presupposes granted leave.
 */
const lines = (): Line[] => [
  ['唐嘉怡', 1, ...day(1), '家中老人住院手术，需要陪护一天', 1, '周敏'],
  ['唐嘉怡', 4, ...days(2, 4), '已预约膝关节微创手术，医生建议休息三天', 1, '宋玉兰+ 陈国栋', certificate],
  ['唐嘉怡', 7, ...day(6), '赴区教育局参加课程改革研讨会', 1, '宋玉兰+', invitation],
  ['唐嘉怡', 1, ...day(9), '参加孩子的家长会', 2, '宋玉兰+'],
  ['唐嘉怡', 1, ...days(12, 13), '回老家办理户口迁移手续，往返需要两天', 3, '宋玉兰+ 陈国栋+', { DestroyStatus: 2 }],
  ['唐嘉怡', 9, ...days(16, 18), '陪孩子参加外地艺术考试', 5, '宋玉兰+ 陈国栋-'],
  ['唐嘉怡', 1, ...day(20), '驾驶证换证', 6, '宋玉兰+', { DestroyStatus: 3 }],
  ['唐嘉怡', 11, ...day(22), '参加校本教材编写培训', 7, '宋玉兰+', { DestroyStatus: 4 }],
  ['唐嘉怡', 4, ...dated(lastMonth(2)), '牙痛，已预约口腔医院', -lastMonth(2) + 1, '宋玉兰+', certificate],
  ['唐嘉怡', 7, ...dated(lastMonth(6)), '带学生参加市级朗诵比赛', -lastMonth(6) + 2, '宋玉兰+', invitation],

  ['田晓东', 8, ...dated(lastMonth(16)), '手机没电，未能打卡', 1, '周敏', invitation],
  ['韩雪', 4, ...days(1, 3), '腰椎间盘突出复发，需要理疗', 1, '周敏', certificate],
  ['冯子墨', 7, ...days(3, 4), '参加省级骨干教师外出培训', 3, '周敏', invitation],
  ['曹雨桐', 1, schoolDay(1, '13:30'), schoolDay(1, '17:00'), '下午带孩子打疫苗', 1, '宋玉兰'],
  ['彭思远', 11, ...day(3), '参加校内心理健康教育培训', 1, '宋玉兰'],
  ['曾淑芬', 8, ...dated(lastMonth(15)), '在校门口维持秩序，错过了打卡时间', 2, '宋玉兰', invitation],
  ['许文静', 1, ...day(4), '搬家', 3, '宋玉兰+', { DestroyStatus: 2 }],
  ['蒋正阳', 2, ...days(14, 23), '结婚', 6, '周敏'],
  ['余梦瑶', 1, schoolDay(2, '13:00'), schoolDay(2, '17:00'), '下午到银行办理业务', 8, '周敏'],
  ['沈佳宜', 8, ...dated(lastMonth(14)), '早上带学生晨练，忘记打卡', 11, '周敏', invitation],
  ['周敏', 7, ...day(2), '参加全区教务主任会议', 1, '陈国栋', invitation],
  [
    '欧阳若曦',
    10,
    ...days(1, 10),
    '每天下午提前一小时离校，给未满周岁的孩子哺乳，已与同年级老师商量好调课安排',
    2,
    '宋玉兰+ 陈国栋',
  ],
]

/**
 * The length is added to the first day, so 0 is a single day and 2 covers three.
 */
const reasons: [kind: number, length: number, reason: string][] = [
  [1, 0, '新房交付，需要到场验收'],
  [4, 2, '已预约门诊手术，医生建议休息三天'],
  [7, 0, '到兄弟学校听课'],
  [6, 3, '家人手术住院，需要陪护'],
  [11, 0, '参加校内班主任培训'],
  [1, 1, '参加亲友婚礼'],
]
/** How far a colleague's request has come; with the state of its cancellation. */
const flows: [flow: string, DestroyStatus?: number][] = [
  ['leader+ 陈国栋'],
  ['leader+ 陈国栋+', 2],
  ['leader'],
  ['leader+ 陈国栋'],
  ['leader+ 陈国栋-'],
  ['leader+ 陈国栋+', 3],
  ['leader+ 陈国栋+', 2],
]

/** Fills more than one page: requests of colleagues, and the teacher's own of the last year. */
function manyLines(): Line[] {
  const colleagues = staff().filter((one) => one.Administrative === 6 && one.account !== 'teacher')
  // Six reasons and seven flows share no factor, so the same pair returns only after 42
  // colleagues. For i = 10 this takes reason 4, flow 3, a start at offset 2 and a request made 3
  // days ago.
  const others = colleagues.map((who, i): Line => {
    const [kind, length, reason] = reasons[i % reasons.length]!
    const [flow, DestroyStatus] = flows[i % flows.length]!
    const from = 1 + (i % 9)
    return [who.UserName, kind, ...days(from, from + length), reason, 1 + Math.floor(i / 4), flow, { DestroyStatus }]
  })
  const earlier = reasons.flatMap(([kind, length, reason], i): Line[] => {
    // Start offsets run from -90 down to -150 in steps of 12. For i = 0 the leave starts at -90
    // and was asked 92 days ago. Rows 0 and 4 are refused in the first two lines below, because i
    // % 4 is zero there.
    const from = -90 - i * 12
    const forgotten = ['忘记打卡', '手机故障，无法定位'][i % 2]!
    return [
      ['唐嘉怡', kind, ...days(from, from + length), reason, 2 - from, i % 4 ? '宋玉兰+' : '宋玉兰-'],
      ['唐嘉怡', 8, ...day(from - 5), forgotten, 4 - from, i % 4 ? '宋玉兰+' : '宋玉兰-', invitation],
      ['唐嘉怡', 8, ...day(from - 9), '带队参加区级比赛，直接从家中出发', 8 - from, '宋玉兰+', invitation],
    ]
  })
  return [...others, ...earlier]
}

/**
 * The first person in staff() with the same Depart counts as the leader, so the order of that list
 * matters. A leader gets themselves.
 */
export const leaderOf = (who: Person) => staff().find((one) => one.Depart === who.Depart)!

export function pastRequests(): Request[] {
  const named = (name: string) => staff().find((one) => one.UserName === name)!
  const requests = [...lines(), ...manyLines()].map(
    ([name, kind, start, end, reason, daysAgo, flow, more], i): Request => {
      const who = named(name)
      // Minutes run from 59 down to 10, so they keep two digits and the times sort correctly as
      // text. Within a day, later lines are earlier.
      const CreateTime = moment(-daysAgo, `07:${59 - (i % 50)}`)
      const decided = flow.split(' ').map((one) => {
        const approver = one.replace(/[+-]$/, '')
        return {
          UserId: (approver === 'leader' ? leaderOf(who) : named(approver)).UserId,
          CurrentNode: one.endsWith('+') ? 2 : one.endsWith('-') ? 3 : 0,
          Remark: '',
        }
      })
      // The last step decides: "+" gives 2, "-" gives 3, and a waiting one gives 0, which becomes
      // 1 below. A flow of one agreed and one open approver is thus still in approval. A refusal
      // must therefore end its flow.
      const last = decided[decided.length - 1]!.CurrentNode
      return {
        Id: newId(),
        UserId: who.UserId,
        AttendType: kind,
        StartDate: start,
        EndDate: end,
        LeaveTtime: interval(start, end),
        Remark: reason,
        ImgPath: [],
        CreateTime,
        CurrentNode: last || 1,
        steps: decided.map((step, place) => ({ ...step, CreateTime: moment(-daysAgo, place ? '15:20' : '11:40') })),
        copies: [personByAccount('admin').UserId],
        ...more,
      }
    },
  )
  // Ids are handed out before this sort, so they follow the order of the tables and not the time
  // of the requests.
  requests.sort((a, b) => b.CreateTime.localeCompare(a.CreateTime))
  return requests
}
