/*
 * Binds the shared request client to the 'public5' calls typed by `PublicClassService`.
 */
import { createSui } from '../../frame/sui'
import type { PublicClassService } from './service'

export const sui = createSui<PublicClassService>('public5')
