/*
 * Tests the rules for stage dates on two levels: `spanFault` judges one stage after one of its
 * dates changed, and `datesNeeds`, read through `lacking`, judges all five stages together. The
 * second table starts from a valid plan and spoils one stage at a time.
 */
import { expect, test } from 'vitest'
import { lacking } from '../../frame/flow'
import type { Span } from './service'
import { datesNeeds, spanFault } from './stageDates'

test.each([
  [0, '', '2027-01-06 08:00', 'EndDate', '自评结束时间要大于自评开始时间'],
  [0, '2027-01-06 08:00', '', 'StartDate', undefined],
  [0, '2027-01-06 08:00', '2027-01-06 08:00', 'EndDate', undefined],
  [1, '2027-01-06 08:01', '2027-01-06 08:00', 'StartDate', '小组互评开始时间不能大于小组互评结束时间'],
  [3, '2027-01-06 08:01', '2027-01-06 08:00', 'EndDate', '投票表决结束时间要大于投票表决开始时间'],
] as const)('stage %i from "%s" to "%s", %s changed', (stage, StartDate, EndDate, changed, fault) => {
  expect(spanFault(stage, { StartDate, EndDate }, changed)).toBe(fault)
})

/**
 * Both days must be single digits, as the zero before them is fixed. Dates are compared as texts,
 * which needs this equal width.
 */
const day = (from: number, to: number) => ({ StartDate: `2027-01-0${from} 08:00`, EndDate: `2027-01-0${to} 18:00` })
const inOrder = [day(1, 2), day(3, 4), day(5, 6), day(7, 9), day(8, 9)]
/** As they are in order, but for one stage. */
const but = (stage: number, span: Partial<Span>) => inOrder.map((one, i) => (i === stage ? { ...one, ...span } : one))
test.each([
  // The signature may begin while the vote runs.
  [inOrder, undefined],
  [but(4, { EndDate: '' }), '请选择终审签字结束时间'],
  [but(0, { StartDate: '' }), '请选择自评开始时间'],
  [but(0, { EndDate: inOrder[1]!.StartDate }), '小组互评开始时间不能小于自我评价结束时间'],
  [but(2, day(5, 7)), '投票表决开始时间不能小于全校互评结束时间'],
])('stage dates %#', (dates, fault) => {
  expect(lacking(datesNeeds(dates))).toBe(fault)
})
