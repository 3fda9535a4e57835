import type { WeekSlot } from '../date'
import { sameId } from '../text'

/** Why a slot can't be added to the others, if it can't. Slots that touch overlap by a minute. */
export function refuseSlot(slots: WeekSlot[], { WeekDay, StartTime, EndTime }: WeekSlot) {
  if (StartTime > EndTime) return '开始时间不能大于结束时间'
  const shared = slots.some(
    (slot) => sameId(slot.WeekDay, WeekDay) && slot.StartTime <= EndTime && slot.EndTime >= StartTime,
  )
  return shared ? '已包含该时间段范围' : undefined
}
