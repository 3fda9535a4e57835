import { rowsAs } from '../../frame/answer'
import { sui } from './sui'

/** The user's assessments as items of a picker. `status`: -1 all, 1 running, 2 published. */
export const checks = (status: -1 | 1 | 2 = -1) =>
  rowsAs(sui.request('AnnualGroup/GetAllAnnualCheckList', { status }, 'get'), ({ Id, CheckTitle }) => ({
    value: Id,
    text: CheckTitle,
  }))
