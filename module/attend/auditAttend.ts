import { submit } from '../../frame/flow'
import type { Id } from './service'
import { sui } from './sui'

/** Sends an approver's decision on these requests: 2 agrees, 3 refuses. */
export const auditAttend = (AttendRecordIdList: Id[], AuditStatus: 2 | 3, Remark?: string, done = '操作成功') =>
  submit({ send: () => sui.post('AttendAdmin/AuditAttend', { AttendRecordIdList, AuditStatus, Remark }), done })
