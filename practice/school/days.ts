import { addDays, formatDate } from '../../frame/date'
import { now } from './core'

// Days as a school counts them: nobody meets, visits or asks for anything at a weekend.

const isFree = (day: Date) => day.getDay() % 6 === 0

/** A moment so many school days from today, before it when negative; 0 is today, whatever day that is. */
export function schoolDay(count: number, time = '00:00') {
  const step = Math.sign(count)
  let day = now()
  for (let left = Math.abs(count); left > 0; left -= isFree(day) ? 0 : 1) day = addDays(day, step)
  return `${formatDate('y-m-d', day)}T${time}:00`
}
