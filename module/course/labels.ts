import { formatDate, weekName } from '../../frame/date'
import type { State } from '../../frame/states'
import { filled, sameId } from '../../frame/text'
import type { Course, CourseRow, OfferedCourse, Slot } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { admin: '001', pupil: '002', teacher: '003', headTeacher: '004' } as const

export const materials = ['改编', '创编', '选编'].map((text, i) => ({ value: i + 1, text }))

/** States of decided applications. */
export const applyStates: Record<number, State> = { 1: ['同意', 'good'], 2: ['不同意', 'bad'] }

/** Attendance codes in the order of the tabs of a roll call. */
export const attendances = [
  { code: 0, name: '出勤', tone: 'good' },
  { code: 4, name: '缺勤', tone: 'bad' },
  { code: 2, name: '迟到', tone: 'late' },
  { code: 3, name: '早退', tone: 'late' },
  { code: 1, name: '请假', tone: 'past' },
] as const
/** State of a pupil in a lesson. A code that is a text is unknown. */
export function attendState(type: number, name?: string): State {
  const found = attendances.find(({ code }) => code === type)
  return [name ?? found?.name ?? '未知', found?.tone ?? 'past']
}

export const isFull = ({ SelectCount, TotalNum }: OfferedCourse) => Number(SelectCount) >= Number(TotalNum)

/** What the list of offered courses tells a pupil about one of them. */
export function offerState(course: OfferedCourse): State | undefined {
  const { IsSelect, IsStart, SCTime } = course
  if (IsSelect) return ['已报名', 'good']
  if (isFull(course)) return ['已满员', 'past']
  if (sameId(IsStart, 0)) return [SCTime, 'past']
  return sameId(IsStart, 1) ? ['选课', 'late'] : undefined
}

const slotName = ({ Week, ClassLevel }: Slot) => `周${weekName(Week)}第${ClassLevel}节课`
export const days = ({ StartDate, EndDate }: Pick<CourseRow, 'StartDate' | 'EndDate'>) =>
  filled`${formatDate('y-m-d', StartDate)}~${formatDate('y-m-d', EndDate)}`

/** Lines of a course in lists. */
export const courseLines = (row: CourseRow, { place = false, fee = false, count = '招生人数：' } = {}) => [
  ['招生对象：', row.GradeNames?.join('、')] as const,
  ['上课时间：', `${days(row)}\n${(row.CourseDateList ?? []).map(slotName).join('、')}`] as const,
  ...(place ? [['上课地点：', row.CoursePlace] as const] : []),
  ...(fee ? [['课程费用：', row.NeedMoney] as const] : []),
  [count, filled`${row.TotalNum}人`] as const,
  ['总课时：', row.ClassHour] as const,
]

export const choice = ({ Id, CourseName }: Course) => ({ value: Id, text: CourseName })
