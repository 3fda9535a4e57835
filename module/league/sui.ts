/*
 * Builds the request client for `league`, typed by the paths in `LeagueService`.
 */
import { createSui } from '../../frame/sui'
import type { LeagueService } from './service'

export const sui = createSui<LeagueService>('league')
