/*
 * Builds the request client for `meeting`, typed by the paths in `MeetingService`.
 */
import { createSui } from '../../frame/sui'
import type { MeetingService } from './service'

export const sui = createSui<MeetingService>('meeting')
