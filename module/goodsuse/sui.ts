/*
 * Creates the module's request client, with its calls typed by `GoodsUseService`.
 */
import { createSui } from '../../frame/sui'
import type { GoodsUseService } from './service'

export const sui = createSui<GoodsUseService>('goodsuse')
