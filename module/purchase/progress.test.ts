/*
 * Checks how a purchase request's steps are told: the time text of a single step against a fixed
 * clock, then the rows built for a whole request, both with and without an approver.
 */
import { expect, test } from 'vitest'
import { progressOf, waitTime } from './progress'
import type { FlowStep, PurchaseRequest } from './service'

/**
 * Months count from 0, so 2 is March. This is 2 hours 5 minutes after the `CreateTime` that `step`
 * fills in.
 */
const now = new Date(2027, 2, 5, 12, 5, 30)
const step = (fields: Partial<FlowStep>): FlowStep => ({
  No: 2,
  CreateUserId: '7',
  CreateUserName: '陈国栋',
  CurrentNode: 1,
  CreateTime: '2027-03-05T10:00:30',
  HandlRemark: '',
  ...fields,
})

// Zero parts are dropped from the text, so a wait of 30 seconds leaves only the prefix. The first
// step and decided steps show a date instead.
test.each([
  [{}, '已等待2小时5分钟'],
  [{ CreateTime: '2027-03-05T09:05:30' }, '已等待3小时'],
  [{ CreateTime: '2027-03-05T11:20:30' }, '已等待45分钟'],
  [{ CreateTime: '2027-03-05T12:05:00' }, '已等待'],
  [{ No: 1 }, '2027.03.05 10:00'],
  [{ No: -1 }, ''],
  [{ CurrentNode: 0 }, ''],
  [{ CurrentNode: 2 }, '2027.03.05 10:00'],
  [{ CurrentNode: 2, CreateTime: '0001-01-01 00:00:00' }, ''],
])('a step %o tells its time as "%s"', (fields, text) => {
  expect(waitTime(step(fields), now)).toBe(text)
})

test('pending steps show only for whom it is the turn, and approvers find themselves', () => {
  const request = {
    CreateUserId: '3',
    CreateUserName: '唐嘉怡',
    CreateTime: '2027-03-05T08:00:00',
    CurrentHandler: '7',
    AttnStatus: 0,
    FlowList: [
      step({ No: 1, CreateUserId: '5', CreateUserName: '宋玉兰', CurrentNode: 3, HandlRemark: '太贵' }),
      step({ CurrentNode: 0 }),
      step({ No: 3, CreateUserId: '9', CurrentNode: 0 }),
    ],
  } as PurchaseRequest
  // Times are left out of the comparison, because `progressOf` measures waiting against the real
  // clock when an approver is given.
  const told = (approver?: string) => progressOf(request, approver).map(({ name, state }) => `${name} ${state[0]}`)
  expect(told()).toEqual(['唐嘉怡 发起申请', '宋玉兰 不同意', '陈国栋 待审批'])
  expect(told('7')).toEqual(['唐嘉怡 发起申请', '宋玉兰 不同意', '我 审批中'])
  expect(progressOf(request)[1]!.remark).toBe('不同意原因：太贵')
})
