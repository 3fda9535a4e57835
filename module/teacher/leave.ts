import { formatDate } from '../../frame/date'
import { filled } from '../../frame/text'
import type { LeaveRequest } from '../lunch/service'

/** The lines of a leave request's card. */
export const leaveLines = ({ StartDate, EndDate, ReMark }: LeaveRequest) =>
  [
    ['请假时间：', filled`${formatDate('m月d日', StartDate)} - ${formatDate('m月d日', EndDate)}`],
    ['请假原因：', ReMark ? { html: ReMark } : '无'],
  ] as const
