import { submit } from '../../frame/flow'
import type { Id } from '../../frame/text'
import { sui } from './sui'

interface Decision {
  AttendRecordIdList: Id[]
  /** 2 agrees, 3 refuses. */
  AuditStatus: 2 | 3
  Remark?: string
}

/** Sends an approver's decision. `refused` runs when the service refuses it. */
export const auditAttend = (decision: Decision, { done = '操作成功', refused = () => {} } = {}) =>
  submit({ send: () => sui.post('AttendAdmin/AuditAttend', decision), done, refused })
