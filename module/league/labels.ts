import type { State } from '../../frame/states'
import { wordOf } from '../../frame/text'

export const approvalName = wordOf({ 1: '待审核', 2: '审核通过', 3: '社团解散', 4: '审核不通过' }, '未知状态')
/** Short marks of core members and the president, for badges. */
export const officeMark = wordOf({ 2: '管', 3: '社' })
export const postKinds: Record<number, string> = { 1: '活动展示', 2: '活动通知', 3: '招募告示' }
export const attendName = wordOf({ 1: '请假', 2: '迟到', 3: '早退', 4: '缺勤', 5: '病假' }, '出勤')
export const gradeName = wordOf({ 1: 'A', 2: 'B', 3: 'C', 4: 'D' }, '无')

/** Colours of a club's approval state. */
export const approvalTone: Record<number, State[1]> = { 1: 'late', 2: 'good', 3: 'past', 4: 'bad' }
