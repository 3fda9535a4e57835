/*
 * Creates the asset module's client, whose calls are typed by `AssetService`.
 */
import { createSui } from '../../frame/sui'
import type { AssetService } from './service'

export const sui = createSui<AssetService>('asset')
