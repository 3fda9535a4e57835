/*
 * Checks `besideMonth` at short months, at both year ends and for a date that lacks its day.
 */
import { expect, it } from 'vitest'
import { besideMonth } from './days'

it.each([
  ['2027-01-31T00:00:00', 1, '2027/2/28'],
  ['2027/3/31', 0, '2027/2/28'],
  ['2027-12-05', 1, '2028/1/5'],
  ['2027-01-05', 0, '2026/12/5'],
  ['2027-08', 1, '2027/9/1'],
] as const)('%s turned to %i is %s', (date, to, turned) => {
  expect(besideMonth(date, to)).toBe(turned)
})
