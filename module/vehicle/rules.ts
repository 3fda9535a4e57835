import { readDate } from '../../frame/date'

/** How a departure moves: "提前1小时30分钟". */
export function shiftText(minutes: number) {
  const amount = Math.abs(minutes)
  const hours = amount >= 60 ? `${Math.floor(amount / 60)}小时` : ''
  return `${minutes < 0 ? '延时' : '提前'}${hours}${amount % 60}分钟`
}

/** An agreed trip can be cancelled until an hour before it leaves, one that waits for its decision at any time. */
export function canCancel({ ApplyStatus, DepartureTime }: { ApplyStatus: number; DepartureTime: string }, now: Date) {
  const hours = (Number(readDate(DepartureTime)) - Number(now)) / 3600000
  return ApplyStatus === 0 || (ApplyStatus === 1 && Math.round(hours * 100) > 100)
}
