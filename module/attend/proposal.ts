/*
 * Works out who should approve a request and who gets a copy of it. `propose` asks for three lists
 * at once, turns their rows into picked users and returns them with the key from `proposalOf`,
 * which records the kind and length they belong to.
 */
import { reasonOf, toast } from '../../frame/flow'
import { readKey } from '../../frame/keys'
import type { PickedUser } from '../../frame/people'
import { distinctList, sameId, type Id } from '../../frame/text'
import type { AttendUser } from './service'
import { sui } from './sui'

export const asPicked = ({ UserId, UserName, Administrative }: AttendUser): PickedUser => ({
  UserId,
  UserName,
  Level: Administrative,
})

/**
 * Kind 4 with a length of "1.30" gives "4 1.30".
 */
export const proposalOf = (attendType: Id, countTime: string) => `${attendType} ${countTime}`

/** Proposes approvers and people to copy for a request of this kind and length. A refused list is empty. */
export async function propose(attendType: Id, countTime: string) {
  const listed = (attendFlag: 1 | 2, length: string) =>
    sui.request('AttendCommon/GetAttendUserList', { attendType, countTime: length, attendFlag }, 'get')
  // The order of the calls must match the names taken from `answers` below.
  const answers = await Promise.all([
    listed(1, countTime),
    listed(2, '0'),
    sui.request('AttendCommon/GetDepartLeaderList', {}, 'get'),
  ])
  const [approvers, copies, leaders] = answers.map((answer) => {
    if (answer && !answer.IsPass) toast(reasonOf(answer))
    return ((answer && answer.IsPass && answer.ReturnList) || []).map(asPicked)
  })
  // Takes out the signed-in user. If nobody else was proposed, the list is empty and `isBenRen` is
  // true.
  const others = approvers!.filter((one) => !sameId(one.UserId, readKey('Sys_UserId')))
  const people = {
    HandlerUserIds: others,
    CcUserIds: distinctList([...copies!, ...leaders!], 'UserId'),
    isBenRen: others.length < approvers!.length,
    proposedFor: proposalOf(attendType, countTime),
  }
  // One lost answer makes the whole result false, while a refused one has only shown its reason
  // and left its list empty.
  return answers.every(Boolean) && { IsPass: true, Desc: '', people }
}
