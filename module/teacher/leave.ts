import { formatDate } from '../../frame/date'
import type { LeaveRequest } from '../lunch/service'

/** What the cards of pupils' leave say. */
export const leaveLines = ({ StartDate, EndDate, ReMark }: LeaveRequest) =>
  [
    ['请假时间：', `${formatDate('m月d日', StartDate)} - ${formatDate('m月d日', EndDate)}`],
    ['请假原因：', ReMark ? { html: ReMark } : '无'],
  ] as const
