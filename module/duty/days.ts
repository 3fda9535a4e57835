import { formatDate, readDate } from '../../frame/date'
import { filled } from '../../frame/text'
import type { DutySlot } from './service'

/** The same day of the month before (0) or after (1), or the last one of a shorter month. */
export function besideMonth(date: string, to: 0 | 1) {
  const day = readDate(date)!
  const last = new Date(day.getFullYear(), day.getMonth() + (to ? 2 : 0), 0)
  return `${last.getFullYear()}/${last.getMonth() + 1}/${Math.min(day.getDate(), last.getDate())}`
}

export const isOver = ({ DutyDate, EndTimePoint }: DutySlot) =>
  readDate(`${formatDate('y-m-d', DutyDate)} ${EndTimePoint}`)! < new Date()

export const spanOf = ({ StartTimePoint, EndTimePoint }: Pick<DutySlot, 'StartTimePoint' | 'EndTimePoint'>) =>
  filled`${StartTimePoint}-${EndTimePoint}`
