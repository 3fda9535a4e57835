import { addDays, formatDate } from '../../frame/date'
import { moment, now, rightNow } from './core'

// Days as a school counts them: nobody meets, visits or asks for anything at a weekend.

const isFree = (day: Date) => day.getDay() % 6 === 0

/** A moment so many school days from today, before it when negative; 0 is today, whatever day that is. */
export function schoolDay(count: number, time = '00:00') {
  const step = Math.sign(count)
  let day = now()
  for (let left = Math.abs(count); left > 0; left -= isFree(day) ? 0 : 1) day = addDays(day, step)
  return `${formatDate('y-m-d', day)}T${time}:00`
}

/** A moment that has passed, counted back from the last school day that is over. */
export function daysBack(count: number, time = '00:00') {
  const isOver = !isFree(now()) && now().getHours() > 17
  return schoolDay(isOver ? -count : -count - 1, time)
}

/** A moment of today that has come: before its time, the present one. */
export function earlierToday(time: string) {
  const at = moment(0, time)
  return at < rightNow() ? at : rightNow()
}
