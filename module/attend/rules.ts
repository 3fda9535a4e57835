import { interval, intervalToMinutes } from '../../frame/date'
import { holdsId } from '../../frame/text'
import type { DayRule } from './service'

// What a day's rule means for whoever clocks in, and how lengths of time are written.

export const radiusOf = ({ Radius }: Pick<DayRule, 'Radius'>) => (Radius > 0 ? Radius : 300)

/** The edge of the radius is inside. */
export const isInside = (metres: number, rule: Pick<DayRule, 'Radius'>) =>
  Math.round(metres * 100) / 100 <= radiusOf(rule)

/** Whoever clocked out before the end of work may clock out again. */
export const mayClock = ({ EndDate }: Pick<DayRule, 'EndDate'>, clockedOut: string | null) =>
  !clockedOut || Number(interval(EndDate, clockedOut)) < 0

/** How late a clock-in was, as "1小时15分钟"; empty when it was in time. */
export function lateText(due: string, clocked: string | null) {
  const late = clocked ? intervalToMinutes(due, clocked) : 0
  if (!(late > 0)) return ''
  const [hours, minutes] = [Math.floor(late / 60), late % 60]
  return (hours ? `${hours}小时` : '') + (minutes ? `${minutes}分钟` : '')
}

/** Hours between two times of a day ("h:i"), to one digit after the point and not rounded. */
export function workingHours(start: string, end: string) {
  const [startHour, startMinute, endHour, endMinute] = `${start}:${end}`.split(':').map(Number) as number[]
  return ((endHour! - startHour!) * 10 + Math.trunc((endMinute! - startMinute!) / 6)) / 10
}

/** A length of leave as it may be typed; its sign is tested separately. */
export const isLength = (text: string) => /^-?\d+(\.\d+)?$/.test(text)

/** The list comes as codes or as one joined text. */
export const isListed = (codes: string | string[] | null, userCode: string) => holdsId(String(codes ?? ''), userCode)
