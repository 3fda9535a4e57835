import type { Router } from 'vue-router'
import { submit } from '../../frame/flow'
import { sameId } from '../../frame/text'
import type { OwnOrder } from './service'
import { sui } from './sui'

const operations: Record<number, { Type: number; ask: string; done: string }> = {
  1: { Type: 0, ask: '您确定取消订单？', done: '取消成功!' },
  2: { Type: 1, ask: '确认收货？', done: '收货成功!' },
}

/** Does what the requester can do with an order in its state. Returns true when the order has changed. */
export async function operate({ Id: OrderId, OrderType }: OwnOrder, router: Router) {
  if (sameId(OrderType, 3)) void router.push({ name: 'ordercomment', query: { OrderId } })
  const operation = operations[OrderType]
  if (!operation) return false
  const { Type, ...words } = operation
  const sent = await submit({
    ...words,
    send: () => sui.request('GoodsUseTeacher/OperateOrder', { OrderId, Type }, 'post'),
  })
  return Boolean(sent)
}
