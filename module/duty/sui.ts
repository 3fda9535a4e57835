/*
 * Gives this module one `sui` client, with requests typed by `DutyService`.
 */
import { createSui } from '../../frame/sui'
import type { DutyService } from './service'

export const sui = createSui<DutyService>('duty')
