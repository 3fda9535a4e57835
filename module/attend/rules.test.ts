/*
 * Pins down the labels and rules of attendance by tables of inputs and expected results, mostly at
 * the edges where a result flips. The functions under test take all they need as arguments, so no
 * request or stored state has to be prepared.
 */
import { expect, test } from 'vitest'
import {
  getAttendTypeName,
  getDetailState,
  getKQState,
  getKQStatusName,
  getMakeUpPosition,
  getMSName,
  getWeek,
} from './labels'
import { isInside, isLength, isListed, lateText, mayClock, workingHours } from './rules'

// Each row joins the labels of its codes with spaces, so one text checks them all. Codes just
// outside a table are included to show the fallback word. A state without a tone is written as
// "blue" here.
test.each<[label: (code: number) => unknown, codes: number[], words: string]>([
  [getAttendTypeName, [0, 1, 8, 11, 12], '暂无 事假 补卡 校内会议、培训 暂无'],
  [getKQStatusName, [0, 1, 4, 5, 7, 8, 16, 17], '暂无 正常 缺卡 请假 外勤 请假 请假 暂无'],
  [(code) => getKQState(code)[1] ?? 'blue', [0, 1, 2, 3, 4, 5, 6, 7, 8], 'blue blue late bad bad past late blue past'],
  [getMSName, [1, 7, 8, 9, 10], '请假 申请 补卡 申请 请假'],
  [getMakeUpPosition, [1, 4, 5, 6], '校长 年级组长 学科组长 教师'],
  [(node) => getDetailState(node, true), [0, 1, 2, 3], '审批中 等待我审批 我已审核通过 我审核不通过'],
  [(node) => getDetailState(node, false), [0, 1, 2, 3], '审批中 审批中 审核通过 审核不通过'],
])('labels of codes %#', (label, codes, words) => {
  expect(codes.map(label).join(' ')).toBe(words)
})

test('names of weekdays', () => {
  // The first date is a Sunday, for which `getDay` gives 0 and `getWeek` has to use 7.
  expect(['2027-03-07', '2027-03-08', '2027-03-13'].map(getWeek)).toEqual(['星期日', '星期一', '星期六'])
})

// Distances are rounded to centimetres first: 300.004 becomes 300 and is inside, 300.006 becomes
// 300.01 and is not. A radius of 0 or below falls back to 300.
test.each([
  [299.994, 300, true],
  [300.004, 300, true],
  [300.006, 300, false],
  [50.1, 50, false],
  [300, 0, true],
  [301, -1, false],
])('%d m from an office of %d m radius: inside %s', (metres, Radius, inside) => {
  expect(isInside(metres, { Radius })).toBe(inside)
})

// Leaving 30 seconds early already counts as the end of work; a full minute early doesn't.
test.each([
  [null, true],
  ['2027-03-08T16:59:00', true],
  ['2027-03-08T16:59:30', false],
  ['2027-03-08T17:00:00', false],
])('clocked out at %s, may clock again: %s', (clockedOut, may) => {
  expect(mayClock({ EndDate: '2027-03-08T17:00:00' }, clockedOut)).toBe(may)
})

// Only whole minutes count, so 59 seconds are not late, and 75 minutes and 30 seconds read as 1
// hour 15.
test.each([
  [null, ''],
  ['07:50:00', ''],
  ['08:00:59', ''],
  ['08:05:00', '5分钟'],
  ['09:00:00', '1小时'],
  ['09:15:30', '1小时15分钟'],
])('clocked in at %s for 08:00 is late by "%s"', (time, text) => {
  expect(lateText('2027-03-08T08:00:00', time && `2027-03-08T${time}`)).toBe(text)
})

// Minutes are cut to tenths of an hour towards zero: 08:20 to 17:00 is 90 tenths minus 3, thus
// 8.7.
test.each([
  ['08:00', '17:30', 9.5],
  ['08:30', '17:00', 8.5],
  ['08:20', '17:00', 8.7],
  ['08:00', '17:45', 9.7],
  ['08:55', '09:00', 0.1],
])('from %s to %s are %d hours', (start, end, hours) => {
  expect(workingHours(start, end)).toBe(hours)
})

test('a length of leave must be a number', () => {
  expect(['1.30', '-2', '0', '', '1.', 'abc', '1 '].map(isLength)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
  ])
})

// Codes match whole, so "12" is not found in "123", and an empty code is in no list.
test.each([
  ['123,45', '12', false],
  ['123,T_01', 'T_01', true],
  ['T_01', 'T', false],
  ['T01; T02、T03|T04', 'T02', true],
  ['T01; T02、T03|T04', 'T04', true],
  [['123'], '12', false],
  [['T_01'], 'T_01', true],
  ['', '', false],
  [null, '12', false],
])('the list %j has the user code "%s": %s', (codes, userCode, listed) => {
  expect(isListed(codes, userCode)).toBe(listed)
})
