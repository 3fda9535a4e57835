/*
 * Creates the client through which this module requests the calls in `CourseService`.
 */
import { createSui } from '../../frame/sui'
import type { CourseService } from './service'

export const sui = createSui<CourseService>('course')
