/*
 * Creates the module's request object, with paths and data typed by ActivityService.
 */
import { createSui } from '../../frame/sui'
import type { ActivityService } from './service'

export const sui = createSui<ActivityService>('outactivity')
