/*
 * Checks `refuseSlot` against two stored Monday slots: gaps, touching ends, overlaps, another
 * weekday and reversed times.
 */
import { expect, test } from 'vitest'
import { refuseSlot } from './weekSlots'

/**
 * Weekdays are texts here but numbers in the cases, so the refusals also prove that both forms
 * match.
 */
const slots = [
  { WeekDay: '1', StartTime: '08:00', EndTime: '09:00' },
  { WeekDay: '1', StartTime: '10:00', EndTime: '11:00' },
]

test.each([
  [1, '09:30', '09:45', undefined],
  [1, '09:00', '09:30', '已包含该时间段范围'],
  [1, '09:30', '10:00', '已包含该时间段范围'],
  [1, '10:15', '10:30', '已包含该时间段范围'],
  [1, '07:00', '12:00', '已包含该时间段范围'],
  [2, '08:00', '09:00', undefined],
  [2, '10:00', '10:00', undefined],
  [2, '10:01', '10:00', '开始时间不能大于结束时间'],
])('weekday %d from %s to %s: %s', (WeekDay, StartTime, EndTime, refusal) => {
  expect(refuseSlot(slots, { WeekDay, StartTime, EndTime })).toBe(refusal)
})
