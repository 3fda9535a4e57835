import type { State } from '../../frame/states'
import { wordOf } from '../../frame/text'

/** How an order stands, for whoever handles it. */
export const orderStates: Record<number, State> = {
  1: ['待受理', 'late'],
  2: ['配送中'],
  3: ['已签收', 'good'],
  4: ['已评价', 'past'],
  5: ['已取消', 'past'],
}

/** What the requester can do with it. */
export const operateName = wordOf({ 1: '取消订单', 2: '确认收货', 3: '评价', 4: '已评价', 5: '已取消' })
