import { expect, test } from 'vitest'
import {
  getAttendTypeName,
  getDetailState,
  getKQStatusColor,
  getKQStatusName,
  getMakeUpPosition,
  getMSName,
  getUserPosition,
  getWeek,
  weekName,
} from './labels'
import { isInside, isLength, isListed, lateText, mayClock, workingHours } from './rules'

test.each<[label: (code: number) => string, words: [code: number, word: string][]]>([
  [
    getAttendTypeName,
    [
      [0, '暂无'],
      [1, '事假'],
      [8, '补卡'],
      [11, '校内会议、培训'],
      [12, '暂无'],
    ],
  ],
  [
    getKQStatusName,
    [
      [0, '暂无'],
      [1, '正常'],
      [4, '缺卡'],
      [5, '请假'],
      [7, '外勤'],
      [8, '请假'],
      [16, '请假'],
      [17, '暂无'],
    ],
  ],
  [
    getKQStatusColor,
    [
      [0, 'brand'],
      [1, 'brand'],
      [2, 'late'],
      [4, 'bad'],
      [5, 'past'],
      [6, 'late'],
      [7, 'brand'],
      [8, 'past'],
    ],
  ],
  [
    getMSName,
    [
      [1, '请假'],
      [7, '申请'],
      [8, '补卡'],
      [9, '申请'],
      [10, '请假'],
    ],
  ],
  [
    getUserPosition,
    [
      [1, '校长'],
      [4, '组长'],
      [5, '科长'],
      [7, ''],
    ],
  ],
  [
    getMakeUpPosition,
    [
      [1, '校长'],
      [4, '年级组长'],
      [5, '学科组长'],
      [0, ''],
    ],
  ],
  [
    weekName,
    [
      [0, ''],
      [1, '一'],
      [7, '日'],
      [8, ''],
    ],
  ],
  [
    (node) => getDetailState(node, true),
    [
      [0, '审批中'],
      [1, '等待我审批'],
      [2, '我已审核通过'],
      [4, ''],
    ],
  ],
  [
    (node) => getDetailState(node, false),
    [
      [0, '审批中'],
      [1, '审批中'],
      [3, '审核不通过'],
      [4, ''],
    ],
  ],
])('codes and their words %#', (label, words) => {
  expect(words.map(([code]) => [code, label(code)])).toEqual(words)
})

test('a date has its weekday', () => {
  expect(['2027-03-07', '2027-03-08', '2027-03-13'].map(getWeek)).toEqual(['星期日', '星期一', '星期六'])
})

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

test.each([
  [null, true],
  ['2027-03-08T16:59:00', true],
  ['2027-03-08T16:59:30', false],
  ['2027-03-08T17:00:00', false],
])('clocked out at %s, may clock again: %s', (PmSignInDate, may) => {
  const rule = { StartDate: '2027-03-08T08:00:00', EndDate: '2027-03-08T17:00:00', LeaveTtime: 8 }
  const AttendDateModel = { ...rule, Longitude: 0, Latitude: 0, Radius: 300 }
  expect(mayClock({ PmSignInDate, AttendDateModel })).toBe(may)
  expect(mayClock({ PmSignInDate, AttendDateModel: null })).toBe(false)
})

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

test.each([
  ['08:00', '17:30', 9.5],
  ['08:30', '17:00', 8.5],
  ['08:20', '17:00', 8.7],
  ['08:00', '17:45', 9.7],
  ['08:55', '09:00', 0.1],
])('from %s to %s are %d hours', (start, end, hours) => {
  expect(workingHours(start, end)).toBe(hours)
})

test('lengths of leave', () => {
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

test('a user code counts as a whole, in a list as in a text', () => {
  expect([isListed('123,45', '12'), isListed('123,12', '12'), isListed(['123'], '12'), isListed(['12'], '12')]).toEqual(
    [false, true, false, true],
  )
  expect(isListed(null, '')).toBe(false)
})
