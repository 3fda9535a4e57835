/*
 * Tests the date and span pickers without displaying them. Opening one fills the shared `picking`,
 * from which the tests read columns or call `refuse` and `answer` directly. The clock is fixed
 * because default values and year limits come from the current time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pickDate, picking, pickSpan, shownItems, type DateOptions, type PickItem } from './pick'

const now = new Date(2027, 0, 31, 10, 5)
beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => void vi.useRealTimers())

/** The open wheel turned to these values: what it shows, and the first and last item of each column. */
function wheel(turned = picking.value!.chosen) {
  // The columns must be built for the turned values first, since the days offered depend on year
  // and month.
  const columns = picking.value!.columns(turned)
  return {
    shown: shownItems(columns, turned).map((item) => item?.value),
    ends: columns.map(({ items }) => `${items[0]?.value}-${items.at(-1)?.value}`),
  }
}

// Limits bind a column only while those before it sit on the limit: from 2027-01-31 10:05, the
// hours start at 10 and the minutes at 05.
test.each<[string, DateOptions, string, string]>([
  ['no limits', {}, '2027 01 31', '1970-2037 01-12 01-31'],
  ['a chosen day', { value: '2024/2/9' }, '2024 02 09', '1970-2037 01-12 01-29'],
  ['from tomorrow', { min: new Date(2027, 1, 1) }, '2027 02 01', '2027-2037 02-12 01-28'],
  ['up to today', { value: '2030-12-31', max: new Date(2027, 0, 31) }, '2027 01 31', '1970-2027 01-01 01-31'],
  ['a moment from now', { kind: 'datetime', min: now }, '2027 01 31 10 05', '2027-2037 01-12 31-31 10-23 05-59'],
  ['a time of day', { kind: 'time', value: '08:30' }, '08 30', '00-23 00-59'],
  ['a time from now', { kind: 'time', value: '2027-01-31 08:30', min: now }, '10 05', '10-23 05-59'],
  ['a month', { kind: 'month', value: '2026-11' }, '2026 11', '1970-2037 01-12'],
])('a date wheel with %s', (_, options, shown, ends) => {
  // Not awaited, as nobody answers; `picking` is already set when the call returns.
  void pickDate(options)
  expect(wheel()).toEqual({ shown: shown.split(' '), ends: ends.split(' ') })
})

// For February 2024 the column ends at 29, so 31 is cut to 29.
test('a day that the new month lacks moves to its last', () => {
  void pickDate({ value: '2024-01-31' })
  expect(wheel(['2024', '02', '31']).shown).toEqual(['2024', '02', '29'])
  expect(wheel(['2023', '02', '31']).shown).toEqual(['2023', '02', '28'])
})

// A text is the expected refusal, an array the accepted span.
test.each([
  ['time', '10 30 - 09 45', '开始时间不能大于结束时间'],
  ['time', '09 00 - 09 00', '开始时间不能等于结束时间'],
  ['time', '10 30 - 10 31', ['10:30', '10:31']],
  ['month', '2026 05 - 2025 12', '开始时间不能大于结束时间'],
  ['month', '2026 05 - 2026 05', ['2026-05', '2026-05']],
] as const)('a span of %s: %s', async (kind, turned, expected) => {
  const span = pickSpan(kind)
  const picked: PickItem[] = turned.split(' ').map((text) => ({ value: text, text }))
  const refusal = picking.value!.refuse!(picked)
  // Answers even after a refusal, so that the promise settles and `picking` is emptied.
  picking.value!.answer(picked)
  expect(refusal ?? (await span)).toEqual(expected)
})
