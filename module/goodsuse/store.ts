import { shallowRef } from 'vue'
import { createDraft } from '../../frame/draft'
import type { ChosenGoods } from './service'

/** On its way from the cart, or from goods taken at once, to the order. */
export const chosenGoods = shallowRef<ChosenGoods[]>([])

export const newGoods = createDraft('newGoods', () => ({
  GoodsName: '',
  GoodsNum: '1',
  GoodTypeId: '',
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  LimitCollar: '1',
  remark: '',
}))
