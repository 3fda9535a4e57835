import type { State } from '../../frame/states'
import { rmoney, wordOf } from '../../frame/text'
import type { PurchaseRequest } from './service'

export const yuan = (fee: number | string | null) => `￥${rmoney(Number(fee) || 0)}`

export const kindName = wordOf({ 1: '领用', 2: '入库' }, '未知')

/** How far a request is, for whoever asked. */
export const requestStates: Record<number, State> = {
  1: ['审批中'],
  2: ['审批通过', 'good'],
  3: ['审批不通过', 'bad'],
}

/** The same for an approver, once it has been decided. */
export const decidedStates: Record<number, State> = {
  2: ['已同意', 'good'],
  3: ['不同意', 'bad'],
  4: ['已审批', 'past'],
}

/** How a request ended, which two screens tell in words of their own once it is bought. */
export function outcomeOf({ AttnStatus, CurrentNode }: PurchaseRequest, bought: string) {
  if (AttnStatus === 2) return bought
  return CurrentNode === 2 ? '审核通过' : '审核不通过'
}
