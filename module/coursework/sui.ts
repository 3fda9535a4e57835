/*
 * Gives this module one `sui` client, with requests typed by `CourseWorkService`.
 */
import { createSui } from '../../frame/sui'
import type { CourseWorkService } from './service'

export const sui = createSui<CourseWorkService>('coursework')
