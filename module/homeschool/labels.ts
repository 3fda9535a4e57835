import { formatDate } from '../../frame/date'
import type { State } from '../../frame/states'
import type { Activity, Leave, VolunteerRecord } from './service'

/** It is the approver's turn to decide, and the author's to mend. */
export const noticeStates = (own: boolean): Record<number, State> => ({
  1: own ? ['待审批'] : ['待审批', 'late'],
  2: ['已发布', 'good'],
  3: ['不同意', 'bad'],
  4: own ? ['再行修改', 'late'] : ['再行修改'],
})

/** How a family has answered an invitation. */
export const answerStates: Record<number, State> = { 1: ['待回复', 'late'], 2: ['同意', 'good'], 3: ['不同意', 'bad'] }

export const leaveStates: Record<number, State> = { 1: ['待审批'], 2: ['同意', 'good'], 3: ['不同意', 'bad'] }

/** Whatever is neither waiting nor agreed counts as refused. */
export const volunteerState = (status: number): State => leaveStates[status] ?? leaveStates[3]!

/** The service sends a number; a text means something else. */
export const sexTypeName = (code: unknown) => (code === 1 ? '女' : code === 2 ? '男' : '未知')

/** A landline with or without its area code, or a mobile number, around which there may be a remark. */
export const isPhone = (text: string) => /^(\d{3,4}-)?\d{7,8}$|1\d{10}/.test(text)

/** The end has a date only when the activity goes on for days. */
export function activityTime({ StartTime, EndTime }: Pick<Activity, 'StartTime' | 'EndTime'>) {
  const start = formatDate('y-m-d h:i', StartTime)
  const end = formatDate('y-m-d h:i', EndTime)
  return start.slice(0, 10) === end.slice(0, 10) ? `${start}-${end.slice(11)}` : `${start} 至 ${end}`
}

export const leaveLines = ({ StartDate, EndDate, AttendRangeName, ReMark }: Leave) =>
  [
    ['申请时间：', [StartDate, EndDate].map((day) => formatDate('m月d日', day)).join('-')],
    ['请假类型：', AttendRangeName],
    ['请假原因：', ReMark],
  ] as const

/** An application as staff see it. */
export const volunteerLines = ({ Career, Specialty, Phone, StartTime, EndTime, Remark }: VolunteerRecord) =>
  [
    ['职业：', Career],
    ['特长：', Specialty],
    ['电话：', Phone],
    ['时间：', [StartTime, EndTime].map((time) => formatDate('y.m.d', time)).join('-')],
    ['备注：', Remark ? { html: Remark } : '暂无'],
  ] as const
