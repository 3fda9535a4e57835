import { interval, intervalToMinutes } from '../../frame/date'
import { hasId, IsNullOrEmpty } from '../../frame/text'
import type { DayRule } from './service'

export const radiusOf = ({ Radius }: Pick<DayRule, 'Radius'>) => (Radius > 0 ? Radius : 300)

/** Whether somebody this far from the office may clock in. The edge of the radius counts as inside. */
export const isInside = (metres: number, rule: Pick<DayRule, 'Radius'>) =>
  Math.round(metres * 100) / 100 <= radiusOf(rule)

/** Whether the clock is offered: until somebody has clocked out at the end of work or later. */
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

/** Whether a typed length of leave is a number. It may still be negative. */
export const isLength = (text: string) => /^-?\d+(\.\d+)?$/.test(text)

/** Whether a user's code is in a list, which may come as one text with separators. */
export const isListed = (codes: string | string[] | null, userCode: string) =>
  !IsNullOrEmpty(userCode) && hasId(Array.isArray(codes) ? codes : (codes ?? '').split(/[\s,;|、]/), userCode)
