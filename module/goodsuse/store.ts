import { createDraft } from '../../frame/draft'
import type { Id } from '../../frame/text'
import { wayHere } from '../../frame/visits'
import type { Address, ChosenGoods, Quantity } from './service'

/** Quantities that the user has changed in the cart, by the line's id. */
export const cartQuantities = createDraft('cartQuantities', (): Record<string, Quantity> => ({}))
/** New stocks of short goods, by the goods' id. */
export const newStocks = createDraft('newStocks', (): Record<string, Quantity> => ({}))

/**
 * The order that is being confirmed. It belongs to the screen where its goods were chosen: the remark and the address stay
 * when the user has to go back there, for example because the stock has run low.
 */
export const order = createDraft('order', () => ({
  goods: [] as ChosenGoods[],
  /** Undefined while the order goes to the default address. */
  address: undefined as Address | undefined,
  remark: '',
}))
/** Whether the user came to this screen from the order confirmation. */
export const isConfirming = () => wayHere().some(({ name }) => name === 'orderconfirmation')

export const addressDraft = createDraft('address', () => ({
  UserName: '',
  Tel: '',
  AddressInfo: '',
  IsDefault: false,
}))

export const rating = createDraft('rating', () => ({ comment: '', stars: 0 }))

export const newGoods = createDraft('newGoods', () => ({
  GoodsName: '',
  GoodsNum: '1',
  GoodTypeId: '' as Id,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  LimitCollar: '1',
  remark: '',
}))
