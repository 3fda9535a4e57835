import { formatDate } from '../../frame/date'
import { filled } from '../../frame/text'
import type { Substitution } from '../lunch/service'

/** The lines of a substitution's card. */
export const substituteLines = ({ StartDate, EndDate, UserName, ReMark }: Substitution) =>
  [
    ['代班人：', UserName],
    ['申请时间：', filled`${formatDate('m月d日', StartDate)} - ${formatDate('m月d日', EndDate)}`],
    ['代班事由：', ReMark ? { html: ReMark } : '无'],
  ] as const
