import { createSui } from '../../frame/sui'
import type { LunchService } from './service'

/** The pages `teacher` and `student` have the same service. */
export const sui = createSui<LunchService>('teacher')
