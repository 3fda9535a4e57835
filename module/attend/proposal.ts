import { toast, wait } from '../../frame/flow'
import { readKey } from '../../frame/keys'
import type { ResponseEnvelope } from '../../frame/sui'
import { distinctList, sameId } from '../../frame/text'
import type { AttendUser } from './service'
import { pickedUsers, type AttendRecord } from './store'
import { sui } from './sui'

/** Nobody when the service refuses, nothing when it was not reached. */
async function peopleOf(asked: Promise<ResponseEnvelope<{ row: AttendUser }> | false>) {
  const answer = await asked
  if (answer && !answer.IsPass) toast(answer.Desc)
  return answer && pickedUsers((answer.IsPass && answer.ReturnList) || [])
}

let newest: Promise<void> = Promise.resolve()

/** Fills in who decides on a request of this length and who gets a copy, in place of all who were there. */
export function initUser(record: AttendRecord, countTime: string) {
  const listed = (attendFlag: 1 | 2, length: string) =>
    sui.request('AttendCommon/GetAttendUserList', { attendType: record.typeId, countTime: length, attendFlag }, 'get')

  async function propose() {
    const [approvers, copies, leaders] = await Promise.all(
      [listed(1, countTime), listed(2, '0'), sui.request('AttendCommon/GetDepartLeaderList', {}, 'get')].map(peopleOf),
    )
    if (own !== newest) return
    if (approvers) {
      record.HandlerUserIds = approvers.filter((one) => !sameId(one.UserId, readKey('Sys_UserId')))
      record.isBenRen = record.HandlerUserIds.length < approvers.length
    }
    record.CcUserIds = distinctList([...(copies || record.CcUserIds), ...(leaders || [])], 'UserId')
  }
  const own = propose()
  newest = own
  return own
}

/** Covers the screen until the newest proposal is filled in. */
export async function settled() {
  const done = wait('请稍候...')
  await newest
  done()
}
