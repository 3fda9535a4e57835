/*
 * Creates the module's request client, with its calls typed by `GongwenService`.
 */
import { createSui } from '../../frame/sui'
import type { GongwenService } from './service'

export const sui = createSui<GongwenService>('gongwen')
