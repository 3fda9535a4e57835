import { has } from '../../frame/page'
import type { PickItem } from '../../frame/pick'
import { Role } from './labels'
import { sui } from './sui'

/** Classes of a term that the user may see: all for administrators, their own for head teachers. */
export const classesOf = (term: PickItem) =>
  sui.request('CourseAdmin/TeachClassList', { termId: term.value, isHeadTeacher: !has(Role.admin) }, 'get')
