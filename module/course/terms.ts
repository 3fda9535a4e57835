import { rowsAs } from '../../frame/answer'
import type { CourseService } from './service'
import { sui } from './sui'

/** Terms as items of a picker, the present one first. */
export const terms = (fields: CourseService['CommonCourse/GetTermList']['get'] = {}) =>
  rowsAs(sui.request('CommonCourse/GetTermList', fields, 'get'), ({ Id, TermName }) => ({ value: Id, text: TermName }))
