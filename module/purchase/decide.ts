import { submit } from '../../frame/flow'
import { sui } from './sui'

/** Agrees to a request, or refuses it with a reason. */
export const decide = (PurchaseId: string, Status: 1 | 2, HandlRemark = '') =>
  submit({
    send: () => sui.request('PurchaseAudit/PurchaseApproval', { PurchaseId, Status, HandlRemark }, 'post'),
    done: '提交成功',
  })
