import { readDate, weekName } from '../../frame/date'
import { getUserPosition } from '../../frame/form/people'
import type { State } from '../../frame/states'
import { sameId, wordOf, type Id } from '../../frame/text'
import type { RecordRow } from './service'

/** Codes in the stored role value for more than clocking in and asking for leave. */
export const Role = { ruleAdministrator: '001', cancellationReviewer: '003' } as const

/** The kind of a request that makes up for a missing clock-in. All other kinds are leave. */
export const makeUp = 8

export const attendTypes: Record<number, string> = {
  1: '事假',
  2: '婚假',
  3: '产假',
  4: '病假',
  5: '丧假',
  6: '护理假',
  7: '因公外出',
  [makeUp]: '补卡',
  9: '陪考假',
  10: '哺乳假',
  11: '校内会议、培训',
}
export const getAttendTypeName = wordOf(attendTypes, '暂无')

/** What a kind of request is called before "时间：" and "原因：". */
export const getMSName = wordOf({ 7: '申请', 8: '补卡', 9: '申请' }, '请假')

/** States of a clock-in that stand for a kind of leave. */
const onLeave = [5, 8, 9, 10, 11, 12, 13, 14, 15, 16]
export const missingCard = 4
export const getKQStatusName = wordOf(
  {
    1: '正常',
    2: '迟到',
    3: '早退',
    [missingCard]: '缺卡',
    6: '旷工',
    7: '外勤',
    ...Object.fromEntries(onLeave.map((code) => [code, '请假'])),
  },
  '暂无',
)

const clockTones: Record<number, State[1]> = { 2: 'late', 3: 'bad', [missingCard]: 'bad', 5: 'past', 6: 'late' }
export const getKQState = (status?: Id | null): State => [
  getKQStatusName(status),
  Number(status) > 7 ? 'past' : clockTones[status as number],
]

export const getWeek = (date: string | Date) => `星期${weekName(readDate(date)?.getDay() || 7)}`

const makeUpPositions: Record<number, string> = { 4: '年级组长', 5: '学科组长' }
/** Positions as the make-up form names them. */
export const getMakeUpPosition = (level: number) => makeUpPositions[level] ?? getUserPosition(level)

const destroyStates: Record<number, State> = {
  2: ['销假审核中'],
  3: ['销假通过', 'good'],
  4: ['销假不通过', 'bad'],
}
/** State of a cancellation. Only agreed leave has one. */
export const getDestroyState = ({ CurrentNode, DestroyStatus }: Pick<RecordRow, 'CurrentNode' | 'DestroyStatus'>) =>
  sameId(CurrentNode, 2) ? destroyStates[DestroyStatus] : undefined

/** State of one approver's step. */
export const getStepState = wordOf({ 0: '审批中', 1: '审批中', 2: '审核通过', 3: '审核不通过' })

const ownTurn = wordOf({ 0: '审批中', 1: '等待我审批', 2: '我已审核通过', 3: '我审核不通过' })
/** State of a request as its detail tells it to the viewer. */
export const getDetailState = (node: number | undefined, isCurrentHandler: boolean) =>
  (isCurrentHandler ? ownTurn : getStepState)(node)
