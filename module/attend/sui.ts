/*
 * Creates the attendance module's client, whose calls are typed by `AttendService`.
 */
import { createSui } from '../../frame/sui'
import type { AttendService } from './service'

export const sui = createSui<AttendService>('attend')
