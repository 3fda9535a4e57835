import { addDays, formatDate, intervalToMinutes, readDate } from '../../frame/date'
import type { DayRule } from '../../module/attend/service'

// Applies attendance rules to days and clock-ins.

/** An attendance rule. Dates are "y-m-d", times "h:i". */
export interface Setting {
  from: string
  to: string
  start: string
  end: string
  /** 1 Monday to 7 Sunday. */
  weekdays: number[]
  LeaveTtime: number
  /** Minutes after the start of work that still count as late, before the end of work that still count as early leave. */
  ClockFirst: number
  ClockLeaveEarly: number
  Longitude: number
  Latitude: number
  Radius: number
  Address: string
  AddressTitle: string
}

/** A person's clock-ins of one day. */
export interface Clocked {
  am?: string
  pm?: string
  times: number
}

export const dayText = (date: string | Date) => formatDate('y-m-d', date)

/** The newest rule that holds on a day. */
export const settingOn = (settings: Setting[], day: string) =>
  settings.find(({ from, to, weekdays }) => from <= day && day <= to && weekdays.includes(readDate(day)!.getDay() || 7))

export const ruleOn = (day: string, setting: Setting): DayRule => ({
  StartDate: `${day}T${setting.start}:00`,
  EndDate: `${day}T${setting.end}:00`,
  LeaveTtime: setting.LeaveTtime,
  Longitude: setting.Longitude,
  Latitude: setting.Latitude,
  Radius: setting.Radius,
})

/** State of a half-day that is covered by leave, by kind of leave: 7 field work, others leave. */
const leaveStates: Record<number, number> = { 1: 5, 2: 8, 3: 9, 4: 10, 5: 11, 6: 12, 7: 7, 9: 13, 10: 14, 11: 7 }

const stateOf = (minutes: number, allowed: number, state: number) => (minutes <= 0 ? 1 : minutes <= allowed ? state : 6)

/** States of a day's two clock-ins. `leaveAt` gives the kind of leave that covers a moment. */
export function statesOf(
  day: string,
  setting: Setting,
  { am, pm }: Clocked,
  leaveAt: (moment: string) => number | undefined,
  today: string,
) {
  const { StartDate, EndDate } = ruleOn(day, setting)
  const missing = day < today ? 4 : 0
  const clocked = [
    am ? stateOf(intervalToMinutes(StartDate, am), setting.ClockFirst, 2) : missing,
    pm ? stateOf(intervalToMinutes(pm, EndDate), setting.ClockLeaveEarly, 3) : missing,
  ]
  const [AmStatus, PmStatus] = [StartDate, EndDate].map((due, i) => leaveStates[leaveAt(due) ?? 0] ?? clocked[i]!)
  return { AmStatus: AmStatus!, PmStatus: PmStatus! }
}

/** A day's mark in the calendar. */
export function markOf({ AmStatus, PmStatus }: { AmStatus: number; PmStatus: number }) {
  const states = [AmStatus, PmStatus]
  if (states.some((one) => [2, 3, 4, 6].includes(one))) return 2
  if (states.some((one) => one === 5 || one > 7)) return 4
  return states.some((one) => one === 1 || one === 7) ? 1 : 0
}

/** Every day of the month that a date lies in. */
export function daysOfMonth(date: Date) {
  const first = new Date(date.getFullYear(), date.getMonth(), 1)
  return Array.from({ length: 31 }, (_, i) => addDays(first, i))
    .filter((day) => day.getMonth() === first.getMonth())
    .map(dayText)
}
