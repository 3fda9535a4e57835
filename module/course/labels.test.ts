/*
 * Checks the text that a pupil sees for an offered course; each case overrides fields of one
 * selectable course.
 */
import { expect, test } from 'vitest'
import { offerState } from './labels'
import type { OfferedCourse } from './service'

const open = { IsSelect: false, SelectCount: 3, TotalNum: 20, IsStart: 1, SCTime: '9月1日开始' } as OfferedCourse

// The fourth case is both full and not begun: 20 >= 20 is tested before `IsStart`, so 已满员 wins.
test.each([
  ['选课', {}],
  ['选课', { SelectCount: '9', IsStart: '1' }],
  ['已报名', { IsSelect: true, SelectCount: 20 }],
  ['已满员', { SelectCount: 20, IsStart: 0 }],
  ['9月1日开始', { IsStart: 0 }],
])('the state of an offered course is %s', (text, of) =>
  expect(offerState({ ...open, ...(of as object) })?.[0]).toBe(text),
)
