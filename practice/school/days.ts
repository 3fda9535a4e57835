import { addDays, formatDate } from '../../frame/date'
import { moment, now, rightNow } from './core'

// Dates for seed data that avoid weekends.

const isFree = (day: Date) => day.getDay() % 6 === 0

/** A time on the n-th school day from today; negative counts back. 0 is today, even at a weekend. */
export function schoolDay(count: number, time = '00:00') {
  const step = Math.sign(count)
  let day = now()
  for (let left = Math.abs(count); left > 0; left -= isFree(day) ? 0 : 1) day = addDays(day, step)
  return `${formatDate('y-m-d', day)}T${time}:00`
}

/** A time in the past, counted back from the last completed school day. */
export function daysBack(count: number, time = '00:00') {
  const isOver = !isFree(now()) && now().getHours() > 17
  return schoolDay(isOver ? -count : -count - 1, time)
}

/** A time today, but never later than now. */
export function earlierToday(time: string) {
  const at = moment(0, time)
  return at < rightNow() ? at : rightNow()
}
