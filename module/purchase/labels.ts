import type { State } from '../../frame/states'
import { rmoney, sameId, wordOf } from '../../frame/text'
import type { PurchaseRequest } from './service'

/** Codes in the role value; one person may have several. */
export const Role = { staff: '001', approver: '002', handler: '003' } as const

export const yuan = (fee: number | string | null) => `￥${rmoney(Number(fee) || 0)}`

export const kindName = wordOf({ 1: '领用', 2: '入库' }, '未知')

/** States of a request for the person who made it. */
export const requestStates: Record<number, State> = {
  1: ['审批中'],
  2: ['审批通过', 'good'],
  3: ['审批不通过', 'bad'],
}

/** States of a decided request for its approver. */
export const decidedStates: Record<number, State> = {
  2: ['已同意', 'good'],
  3: ['不同意', 'bad'],
  4: ['已审批', 'past'],
}

/** How a request ended. Each screen has its own word for one that is bought. */
export function outcomeOf({ AttnStatus, CurrentNode }: PurchaseRequest, bought: string) {
  if (sameId(AttnStatus, 2)) return bought
  return sameId(CurrentNode, 2) ? '审核通过' : '审核不通过'
}
