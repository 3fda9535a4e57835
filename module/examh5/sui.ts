import { createSui } from '../../frame/sui'
import type { TeachingQualityService } from './service'

export const sui = createSui<TeachingQualityService>('examh5')
