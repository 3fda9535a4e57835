import { IsNullOrEmpty, wordOf } from './text'

/** At least two digits. */
export const two = (n: number) => String(n).padStart(2, '0')

/**
 * Reads "2027-01-02", "2027/1/2 8:30", "2027-01-02T08:30:00.123" and the like as local time.
 * The browser's own parser is not used, because browsers read these forms differently.
 */
export function readDate(value: string | number | Date | null | undefined): Date | undefined {
  if (IsNullOrEmpty(value)) return undefined
  if (value instanceof Date || typeof value === 'number') {
    const date = new Date(value)
    return Number.isNaN(date.getTime()) ? undefined : date
  }
  const found = /^\s*(\d{4})[-/.年](\d{1,2})(?:[-/.月](\d{1,2})日?)?(?:[T\s]+(\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/.exec(
    value,
  )
  if (!found) return undefined
  const [year, month, day, hour, minute, second] = found.slice(1).map((part) => Number(part ?? 0)) as number[]
  const date = new Date(2000, 0, 1, hour, minute, second)
  // Dates that were never set have the year 1, which the constructor would read as 1901.
  date.setFullYear(year!, month! - 1, found[3] === undefined ? 1 : day)
  return date.getMonth() === month! - 1 ? date : undefined
}

/** Formats a date by a pattern of y, m, d, h, i and s. Only the first of each letter is replaced. */
export function formatDate(pattern: string, value: string | number | Date | null | undefined) {
  if (IsNullOrEmpty(value)) return ''
  const date = readDate(value)
  const parts: Record<string, string> = date
    ? {
        y: String(date.getFullYear()),
        m: two(date.getMonth() + 1),
        d: two(date.getDate()),
        h: two(date.getHours()),
        i: two(date.getMinutes()),
        s: two(date.getSeconds()),
      }
    : { y: 'NaN', m: 'NaN', d: 'NaN', h: 'NaN', i: 'NaN', s: 'NaN' }
  const done = new Set<string>()
  return (pattern || 'y-m-d h:i:s').replace(/[ymdhis]/g, (letter) => {
    if (done.has(letter)) return letter
    done.add(letter)
    return parts[letter]!
  })
}

/** "08:30-10:00", from dates or times of day. */
export const timeSpan = (start?: string, end?: string) =>
  [start, end].map((time) => (/^\d+:/.test(time ?? '') ? time!.slice(0, 5) : formatDate('h:i', time))).join('-')

/** Weekdays by their number, 1 Monday to 7 Sunday. */
export const weekName = wordOf({ 1: '一', 2: '二', 3: '三', 4: '四', 5: '五', 6: '六', 7: '日' })

/** A weekly time slot. */
export interface WeekSlot {
  /** 1 Monday to 7 Sunday. */
  WeekDay: number | string
  /** Dates with time, or times of day such as "08:30". */
  StartTime: string
  EndTime: string
}

/** "每周三08:30-10:00", on some screens with a space after the weekday. */
export const weekSlot = ({ WeekDay, StartTime, EndTime }: WeekSlot, blank: '' | ' ' = '') =>
  `每周${weekName(WeekDay)}${blank}${timeSpan(StartTime, EndTime)}`

export const currentFormatDate = (pattern: string) => formatDate(pattern, new Date())

export function addDays(value: string | Date, days: number) {
  const date = new Date(readDate(value) ?? Number.NaN)
  date.setDate(date.getDate() + days)
  return date
}

export function startOfDay(value: string | Date = new Date()) {
  const date = new Date(readDate(value) ?? Number.NaN)
  date.setHours(0, 0, 0, 0)
  return date
}

/** The same day, or today when it is over. */
export const dayToCome = (day: string, pattern = 'y/m/d') =>
  startOfDay(day) < startOfDay() ? currentFormatDate(pattern) : day

/** Hours, minutes and seconds between two dates, in either order. */
export function calculateDiffTime(a: Date | number, b: Date | number): [number, number, number] {
  const seconds = Math.floor(Math.abs(Number(a) - Number(b)) / 1000)
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
}

/**
 * Time between two dates as "hours.minutes": "25.5" is 25 hours and 5 minutes, "-0.30" is half an hour, with the end
 * before the start. Empty if a date is missing.
 */
export function interval(start: string | Date, end: string | Date) {
  const [from, to] = [readDate(start), readDate(end)]
  if (!from || !to) return ''
  const [hours, minutes] = calculateDiffTime(from, to)
  return `${to < from ? '-' : ''}${hours}.${minutes}`
}

/** Whole minutes from start to end; negative if the end is before the start. */
export const intervalToMinutes = (start: string | Date, end: string | Date) =>
  Math.floor((Number(readDate(end)) - Number(readDate(start))) / 60000)

/** Adds days to a date. Returns "y/m/d". */
export const getNewDay = (day: string | Date, days: number) => formatDate('y/m/d', addDays(day, days))
