import { expect, test } from 'vitest'
import { getNewDay, interval, intervalToMinutes } from './date'

test.each([
  ['2027/03/01 08:00:00', '2027/03/01 08:00:00', '0.0', 0],
  ['2027/03/01 08:00:00', '2027/03/01 08:00:45', '0.0', 0],
  ['2027/03/01 08:00:00', '2027/03/01 09:30:59', '1.30', 90],
  ['2027-03-01 08:00', '2027-03-02 09:05', '25.5', 1505],
  ['2027/02/27 23:00:00', '2027/03/02 02:07:00', '51.7', 3067],
  ['2027/03/01 09:30:00', '2027/03/01 08:00:00', '-1.30', -90],
  ['2027-03-01T17:00:00', '2027-03-01T16:30:00', '-0.30', -30],
  ['', '2027/03/01 08:00:00', '', Number.NaN],
])('from %s to %s it is %s, or %d minutes', (start, end, hours, minutes) => {
  expect(interval(start, end)).toBe(hours)
  expect(intervalToMinutes(start, end)).toBe(minutes)
})

test.each([
  ['2027/12/30', 7, '2028/01/06'],
  ['2028/3/1', -7, '2028/02/23'],
  ['2027/3/1', -7, '2027/02/22'],
  ['2028/2/28', 1, '2028/02/29'],
])('%s moved by %d days is %s', (day, days, moved) => {
  expect(getNewDay(day, days)).toBe(moved)
})
