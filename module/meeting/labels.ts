import type { AttendanceProps } from '../../frame/events/types'
import type { State } from '../../frame/show/RecordCard.vue'

const statusNames = new Map([
  [1, '未阅读'],
  [2, '参加'],
  [3, '请假'],
])
export const getStatusName = (status: number) => statusNames.get(status) ?? ''
/** What lists say of an answer; one that is still open says nothing. */
export const answerText = (status: number) => (status === 1 ? '' : getStatusName(status))
export const answerState = (status: number): State => [answerText(status), status === 2 ? 'good' : 'past']

/** What attendance codes say here; research numbers theirs differently. Leave is never recorded by hand. */
export const attendCodes: Pick<AttendanceProps, 'groups' | 'tabs'> = {
  groups: [
    { code: '1', name: '请假', tone: 'good' },
    { code: '3', name: '迟到', tone: 'late' },
    { code: '2', name: '缺勤', tone: 'past' },
    { code: '0', name: '出勤' },
  ],
  tabs: ['0', '2', '3'],
}
