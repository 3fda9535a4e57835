/*
 * Creates the research module's service client, its requests typed by ResearchService.
 */
import { createSui } from '../../frame/sui'
import type { ResearchService } from './service'

export const sui = createSui<ResearchService>('research')
