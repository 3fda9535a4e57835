/*
 * Checks the text helpers with tables of inputs and results, mostly at their edges: missing
 * values, ids as number or text, and characters that need escaping.
 */
import { expect, test } from 'vitest'
import {
  cutOutNumber,
  distinctList,
  filled,
  holdsId,
  isFloat,
  isMobile,
  IsNullOrEmpty,
  looseList,
  numeral,
  rmoney,
} from './text'

test.each([
  ['IsNullOrEmpty', IsNullOrEmpty, [undefined, null, '', 'undefined', 'null'], [0, false, ' ']],
  ['isMobile', isMobile, ['13800138000', '13800138***'], ['12800138000', '1380013800', '138001380001', '13800138**0']],
  ['isFloat', isFloat, ['12', '12.5', '12.50', '.5'], ['12.505', '12.', '-1', '']],
] as [string, (value: unknown) => boolean, unknown[], unknown[]][])('%s', (_, check, yes, no) => {
  // Collects the values judged wrongly, so a failure names them.
  expect(yes.filter((value) => !check(value))).toEqual([])
  expect(no.filter(check)).toEqual([])
})

// The minus sign counts as a word boundary, so -123 doesn't become "-,123".
test.each([
  [1234, '1,234.00'],
  [123, '123.00'],
  ['1234567.891', '1,234,567.89'],
  [-123, '-123.00'],
  ['免费', 'NaN'],
])('the amount %j is written %j', (amount, text) => expect(rmoney(amount)).toBe(text))

// Only a text whose values are all missing becomes empty; 0 counts as a value. Backslashes inside
// a value stay as they are.
test.each([
  [filled`地点：${'操场'}`, '地点：操场'],
  [filled`地点：${null}`, ''],
  [filled`${'null'}(${'病假'})`, '(病假)'],
  [filled`${'周敏'}(${undefined})`, '周敏()'],
  [filled`${0}人`, '0人'],
  [filled`${'C:\\n'}\n${1}`, 'C:\\n\n1'],
])('a text with missing values reads %j', (text, read) => expect(text).toBe(read))

// "|12|3|" splits into empty pieces at its ends, so holdsId rejects an empty id before searching.
test.each([
  ['12,123', 12, true],
  ['|12|3|', '3', true],
  ['12,123', 2, false],
  ['12,123', '', false],
  [null, 12, false],
])('%j holds the id %j: %j', (joined, id, held) => expect(holdsId(joined, id)).toBe(held))

test('records are listed inside a text, with whatever was typed into them', () => {
  expect(looseList([{ Id: 7, ReMark: '“好” "a\\b"' }, { Id: '8' }])).toBe(
    '[{Id:"7",ReMark:"“好” \\"a\\\\b\\""},{Id:"8"}]',
  )
  expect(looseList([])).toBe('[]')
})

test('numerals go from one to twelve', () => {
  expect([0, 1, 10, 12, 13].map(numeral).join(' ')).toBe('? 一 十 十二 ?')
})

test('one digit after the point is cut off, not rounded', () => {
  // 2.56 becomes the text "2.5", but 3 has no point and stays a number.
  expect([2.56, 3].map(cutOutNumber)).toEqual(['2.5', 3])
})

test('a list without repeats keeps the first of each', () => {
  // Items are compared as texts, so '3' repeats 3 and the number, which came first, stays.
  expect(distinctList([3, '3', 1, 3])).toEqual([3, 1])
  expect(distinctList([{ id: 1 }, { id: '1' }, { id: 2 }], 'id')).toEqual([{ id: 1 }, { id: 2 }])
})
