import { formatDate } from '../../frame/date'
import type { State } from '../../frame/states'
import type { Activity, Leave, VolunteerRecord } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = {
  parent: '001',
  noticePublisher: '003',
  noticeApprover: '004',
  inviter: '005',
  enquiryResponder: '006',
  volunteerApprover: '007',
  leaveApprover: '008',
} as const

/** States of a notice or news item as its author (`own`) or its approver sees them: what waits for the reader is late. */
export const noticeStates = (own: boolean): Record<number, State> => ({
  1: own ? ['待审批'] : ['待审批', 'late'],
  2: ['已发布', 'good'],
  3: ['不同意', 'bad'],
  4: own ? ['再行修改', 'late'] : ['再行修改'],
})

/** A family's answer to an invitation. */
export const answerStates: Record<number, State> = { 1: ['待回复', 'late'], 2: ['同意', 'good'], 3: ['不同意', 'bad'] }

export const leaveStates: Record<number, State> = { 1: ['待审批'], 2: ['同意', 'good'], 3: ['不同意', 'bad'] }

/** Every unknown code counts as refused. */
export const volunteerState = (status: number): State => leaveStates[status] ?? leaveStates[3]!

/** Only the numbers 1 and 2 are known; a text such as "1" is not. */
export const sexTypeName = (code: unknown) => (code === 1 ? '女' : code === 2 ? '男' : '未知')

/** A landline number with or without area code, or any text that contains a mobile number. */
export const isPhone = (text: string) => /^(\d{3,4}-)?\d{7,8}$|1\d{10}/.test(text)

const span = (...ends: string[]) => ends.filter(Boolean).join('-')

/** The end has its date only when the activity ends on another day. */
export function activityTime({ StartTime, EndTime }: Pick<Activity, 'StartTime' | 'EndTime'>) {
  const start = formatDate('y-m-d h:i', StartTime)
  const end = formatDate('y-m-d h:i', EndTime)
  return start.slice(0, 10) === end.slice(0, 10) ? span(start, end.slice(11)) : `${start} 至 ${end}`
}

/** The zero-width space lets a narrow line break between the two dates. */
export const leaveLines = ({ StartDate, EndDate, AttendRangeName, ReMark }: Leave) =>
  [
    ['申请时间：', span(formatDate('m月d日', StartDate), formatDate('m月d日', EndDate)).replace('-', '-\u200B')],
    ['请假类型：', AttendRangeName],
    ['请假原因：', ReMark],
  ] as const

/** A volunteer's application as staff see it. */
export const volunteerLines = ({ Career, Specialty, Phone, StartTime, EndTime, Remark }: VolunteerRecord) =>
  [
    ['职业：', Career],
    ['特长：', Specialty],
    ['电话：', Phone],
    ['时间：', span(formatDate('y.m.d', StartTime), formatDate('y.m.d', EndTime))],
    ['备注：', Remark ? { html: Remark } : '暂无'],
  ] as const
