/*
 * Creates this module's request client, typed by the calls in `CompetitionService`.
 */
import { createSui } from '../../frame/sui'
import type { CompetitionService } from './service'

export const sui = createSui<CompetitionService>('competition')
