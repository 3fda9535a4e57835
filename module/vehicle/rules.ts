import { readDate } from '../../frame/date'
import { sameId } from '../../frame/text'

/** By how much a departure moves: "提前1小时30分钟". Minutes below 0 mean later. */
export function shiftText(minutes: number) {
  const amount = Math.abs(minutes)
  const hours = amount >= 60 ? `${Math.floor(amount / 60)}小时` : ''
  return `${minutes < 0 ? '延时' : '提前'}${hours}${amount % 60}分钟`
}

/** An agreed booking can be cancelled until an hour before departure, an undecided one at any time. */
export function canCancel({ ApplyStatus, DepartureTime }: { ApplyStatus: number; DepartureTime: string }, now: Date) {
  const hours = (Number(readDate(DepartureTime)) - Number(now)) / 3600000
  return sameId(ApplyStatus, 0) || (sameId(ApplyStatus, 1) && Math.round(hours * 100) > 100)
}
