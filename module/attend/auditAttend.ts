/*
 * Posts one decision for a whole list of requests. `submit` gets the call as a function, so
 * nothing is sent before it runs that.
 */
import { submit } from '../../frame/flow'
import type { Id } from '../../frame/text'
import { sui } from './sui'

interface Decision {
  AttendRecordIdList: Id[]
  /** 2 agrees, 3 refuses. */
  AuditStatus: 2 | 3
  Remark?: string
}

/** Sends an approver's decision. */
export const auditAttend = (decision: Decision, done = '操作成功') =>
  submit({ send: () => sui.post('AttendAdmin/AuditAttend', decision), done })
