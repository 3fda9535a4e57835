import { rowsAs } from '../../frame/answer'
import { sui } from './sui'

/** The user's assessments to choose from: all of them, the running or the published ones. */
export const checks = (status: -1 | 1 | 2 = -1) =>
  rowsAs(sui.request('AnnualGroup/GetAllAnnualCheckList', { status }, 'get'), ({ Id, CheckTitle }) => ({
    value: Id,
    text: CheckTitle,
  }))
