import { has } from '../../frame/page'
import type { PickItem } from '../../frame/pick'
import { sui } from './sui'

/** The classes of a term that the user may see: administrators all, head teachers their own. */
export const classesOf = (term: PickItem) =>
  sui.request('CourseAdmin/TeachClassList', { termId: term.value, isHeadTeacher: !has('001')() }, 'get')
