import { rowsAs } from '../../frame/answer'
import { sui } from './sui'

/** The terms to choose from, the current one first. */
export const terms = () =>
  rowsAs(sui.request('BusinessFileTeacher/TermList', {}, 'get'), ({ Id, TermName }) => ({ value: Id, text: TermName }))
