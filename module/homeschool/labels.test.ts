/*
 * Checks the phone pattern, the wording of an activity's time and the names for the sex codes.
 */
import { expect, test } from 'vitest'
import { activityTime, isPhone, sexTypeName } from './labels'

// A mobile number may stand anywhere in the text, but a landline number must fill it, so
// "88001234（晚上）" fails.
test.each([
  ['0571-8800123', true],
  ['88001234', true],
  ['13800001111', true],
  ['13800001111（孩子妈妈）', true],
  ['88001', false],
  ['88001234（晚上）', false],
  ['', false],
])('%s is a phone number: %s', (text, expected) => expect(isPhone(text)).toBe(expected))

test('the end of an activity has its date only when it is on another day', () => {
  const StartTime = '2027-03-05T14:00:00'
  expect(activityTime({ StartTime, EndTime: '2027-03-05T16:30:00' })).toBe('2027-03-05 14:00-16:30')
  expect(activityTime({ StartTime, EndTime: '2027-03-07T11:00:00' })).toBe('2027-03-05 14:00 至 2027-03-07 11:00')
})

test('only the numbers 1 and 2 have a name for the sex', () => {
  expect([1, 2, '2', 0, null].map(sexTypeName)).toEqual(['女', '男', '未知', '未知', '未知'])
})
