import type { State } from '../../frame/states'
import { wordOf } from '../../frame/text'

export const Role = { admin: '1', requester: '2' } as const

/** States of an order for the administrator. */
export const orderStates: Record<number, State> = {
  1: ['待受理', 'late'],
  2: ['配送中'],
  3: ['已签收', 'good'],
  4: ['已评价', 'past'],
  5: ['已取消', 'past'],
}

/** What the requester can do with an order, by its state. */
export const operateName = wordOf({ 1: '取消订单', 2: '确认收货', 3: '评价', 4: '已评价', 5: '已取消' })
