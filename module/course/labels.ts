import { formatDate, weekName } from '../../frame/date'
import type { State } from '../../frame/states'
import type { Course, CourseRow, OfferedCourse, Slot } from './service'

export const materials = ['改编', '创编', '选编'].map((text, i) => ({ value: i + 1, text }))

/** How an application was decided; others still wait. */
export const applyStates: Record<number, State> = { 1: ['同意', 'good'], 2: ['不同意', 'bad'] }

/** How a pupil attended, in the order in which teachers go through it. */
export const attendances = [
  { code: 0, name: '出勤', tone: 'good' },
  { code: 4, name: '缺勤', tone: 'bad' },
  { code: 2, name: '迟到', tone: 'late' },
  { code: 3, name: '早退', tone: 'late' },
  { code: 1, name: '请假', tone: 'past' },
] as const
export function attendState(type: number, name?: string): State {
  const found = attendances.find(({ code }) => code === type)
  return [name ?? found?.name ?? '未知', found?.tone ?? 'past']
}

/** Where a pupil stands with a course that is offered. */
export function offerState({ IsSelect, SelectCount, TotalNum, IsStart, SCTime }: OfferedCourse): State | undefined {
  if (IsSelect) return ['已报名', 'good']
  if (SelectCount >= TotalNum) return ['已满员', 'past']
  if (IsStart === 0) return [SCTime, 'past']
  return IsStart === 1 ? ['选课', 'late'] : undefined
}

const slotName = ({ Week, ClassLevel }: Slot) => `周${weekName(Week)}第${ClassLevel}节课`
export const days = ({ StartDate, EndDate }: Pick<CourseRow, 'StartDate' | 'EndDate'>) =>
  [StartDate, EndDate].map((day) => formatDate('y-m-d', day)).join('~')

/** What lists tell of a course; place and fee only once they matter. */
export const courseLines = (row: CourseRow, { place = false, fee = false, count = '招生人数：' } = {}) => [
  ['招生对象：', row.GradeNames.join('、')] as const,
  ['上课时间：', `${days(row)}\n${row.CourseDateList.map(slotName).join('、')}`] as const,
  ...(place ? [['上课地点：', row.CoursePlace] as const] : []),
  ...(fee ? [['课程费用：', row.NeedMoney] as const] : []),
  [count, `${row.TotalNum}人`] as const,
  ['总课时：', row.ClassHour] as const,
]

export const choice = ({ Id, CourseName }: Course) => ({ value: Id, text: CourseName })
