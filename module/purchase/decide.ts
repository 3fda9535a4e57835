import { submit } from '../../frame/flow'
import { sui } from './sui'

/** Agrees to a request (1), or refuses it (2) with a reason. */
export const decide = (PurchaseId: string, Status: 1 | 2, HandlRemark = '') =>
  submit({
    send: () => sui.request('PurchaseAudit/PurchaseApproval', { PurchaseId, Status, HandlRemark }, 'post'),
    done: '提交成功',
  })
