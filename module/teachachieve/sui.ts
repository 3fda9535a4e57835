/*
 * Gives the module its service client, typed by the calls that `TeachAchieveService` declares.
 */
import { createSui } from '../../frame/sui'
import type { TeachAchieveService } from './service'

export const sui = createSui<TeachAchieveService>('teachachieve')
