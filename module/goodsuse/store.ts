import { shallowRef } from 'vue'
import type { ChosenGoods } from './service'

/** On its way from the cart, or from goods taken at once, to the order. */
export const chosenGoods = shallowRef<ChosenGoods[]>([])
