import { createSui } from '../../frame/sui'
import type { LunchService } from './service'

/** Both lunch pages ask the same service. */
export const sui = createSui<LunchService>('teacher')
