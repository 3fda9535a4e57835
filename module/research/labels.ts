import type { AttendanceProps } from '../../frame/events/types'

/** What attendance codes say here; meetings number theirs differently. */
export const attendCodes: Pick<AttendanceProps, 'groups' | 'tabs'> = {
  groups: [
    { code: '1', name: '请假', tone: 'good' },
    { code: '3', name: '缺勤', tone: 'past' },
    { code: '0', name: '出勤' },
  ],
  tabs: ['0', '3', '1'],
}
