/*
 * Pins the wording of moved departures and the time limit for cancelling a booking.
 */
import { expect, test } from 'vitest'
import { canCancel, shiftText } from './rules'

test.each([
  [90, '提前1小时30分钟'],
  [60, '提前1小时0分钟'],
  [0, '提前0分钟'],
  [-45, '延时45分钟'],
  [-150, '延时2小时30分钟'],
])('a departure moved by %i minutes reads %s', (minutes, text) => expect(shiftText(minutes)).toBe(text))

// The clock stands at 08:00 on 5 January 2027, as months count from 0. Departure at 09:00 is
// exactly one hour away and already too late.
test.each([
  [0, '2027-01-05T07:00:00', true],
  [1, '2027-01-05T09:30:00', true],
  [1, '2027-01-05T09:00:00', false],
  [1, '2027-01-04T09:30:00', false],
  [1, '待定', false],
  [2, '2027-01-06T09:30:00', false],
  [3, '2027-01-06T09:30:00', false],
])('state %i with departure %s can be cancelled: %s', (ApplyStatus, DepartureTime, can) =>
  expect(canCancel({ ApplyStatus, DepartureTime }, new Date(2027, 0, 5, 8))).toBe(can),
)
