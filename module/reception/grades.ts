import { rowsAs } from '../../frame/answer'
import type { Id } from '../../frame/text'
import { sui } from './sui'

/** The plans that staff are graded for: the user's own, or those that the user takes part in. */
export const plansOf = (fields: { isMyJoin?: boolean }) => () =>
  rowsAs(sui.request('ReceptionCommon/GetMyReceptionList', fields, 'get'), (row) => ({
    value: row.Id,
    text: row.ProjectName,
  }))

export const staffGrades = ({ value }: { value: Id }) =>
  sui.request('ReceptionCommon/GetReceptionLevelList', { receptionMainId: value, pageIndex: 0 }, 'get')
