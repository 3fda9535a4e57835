/*
 * Hands the request to `submit` and runs the caller's `reload` only when a truthy result comes
 * back.
 */
import { submit } from '../../frame/flow'
import { sui } from './sui'

/** Accepts an order that waits. */
export async function dealOrder(OrderId: string, ask: string, reload: () => void) {
  const sent = await submit({
    ask,
    send: () => sui.request('GoodsManage/DealOrder', { OrderId }, 'post'),
    done: '成功受理',
  })
  if (sent) reload()
}
