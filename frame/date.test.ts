/*
 * Pins down the date helpers by tables of input and expected text, mostly at the edges: ends of
 * months, leap years, swapped order, and missing or unreadable values.
 */
import { expect, test } from 'vitest'
import {
  calculateDiffTime,
  currentFormatDate,
  dayToCome,
  formatDate,
  getNewDay,
  interval,
  intervalToMinutes,
  weekSlot,
} from './date'

// The part after the dot is minutes, not a fraction: 1505 minutes are 25 hours and 5 minutes, so
// "25.5". Seconds are dropped. A missing date gives an empty text, but NaN as minutes, which
// `toBe` accepts as equal to NaN.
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

// 2028 is a leap year, so seven days before 1 March is 23 February, while in 2027 it is the 22nd.
test.each([
  ['2027/12/30', 7, '2028/01/06'],
  ['2028/3/1', -7, '2028/02/23'],
  ['2027/3/1', -7, '2027/02/22'],
  ['2028/2/28', 1, '2028/02/29'],
])('%s moved by %d days is %s', (day, days, moved) => {
  expect(getNewDay(day, days)).toBe(moved)
})

// 30 February would roll over into March; `readDate` notices the changed month and rejects it,
// hence NaN. Missing values, also the text "null", give an empty string instead.
test.each([
  ['y-m-d', '2027-01-02T08:30:00.123', '2027-01-02'],
  ['y-m-d', '2027/1/2', '2027-01-02'],
  ['', '2027-01-02 08:30:05', '2027-01-02 08:30:05'],
  ['y年m月d日', '2027-11-02', '2027年11月02日'],
  ['m-d h:i', '2027-01-02T08:30:00', '01-02 08:30'],
  ['y/m/d 0:0:0', '2027-01-02T08:30:00', '2027/01/02 0:0:0'],
  ['y-y', '2027-01-02', '2027-y'],
  ['y/m/d', '0001-01-01T00:00:00', '1/01/01'],
  ['y/m/d', '2027-02-30', 'NaN/NaN/NaN'],
  ['y/m/d', '明天', 'NaN/NaN/NaN'],
  ['y/m/d', '', ''],
  ['y/m/d', 'null', ''],
  ['y/m/d', undefined, ''],
])('%j of %j is %j', (pattern, value, text) => expect(formatDate(pattern, value)).toBe(text))

// Dates are formatted, so 9:30 gains a zero; times of day are just cut to five characters.
test.each([
  [{ WeekDay: 3, StartTime: '2027-03-03T08:00:00', EndTime: '2027/3/3 9:30' }, '每周三08:00-09:30'],
  [{ WeekDay: '7', StartTime: '14:05', EndTime: '15:00:00' }, '每周日14:05-15:00'],
])('a weekly time %# is told as %s', (slot, text) => expect(weekSlot(slot)).toBe(text))

test('the distance between two moments is the same in either order', () => {
  const [a, b] = [new Date(2027, 0, 2, 8), new Date(2027, 0, 2, 10, 5, 9)]
  expect(calculateDiffTime(a, b)).toEqual([2, 5, 9])
  expect(calculateDiffTime(b, a)).toEqual([2, 5, 9])
})

// A day still to come is returned as it was written, dashes included; the pattern applies only
// when today replaces it.
test('a form that starts with the day of the last event never starts in the past', () => {
  expect(dayToCome('2019/05/06')).toBe(currentFormatDate('y/m/d'))
  expect(dayToCome('2999-05-06')).toBe('2999-05-06')
})
