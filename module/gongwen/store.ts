import { reactive } from 'vue'
import type { PickedUser } from '../../frame/people'

/** Whom the person picker offers: 1 undertakers for an instruction, 2 sub-undertakers for a sub-assignment. */
export type PickFlag = '1' | '2'

/** An instruction or a sub-assignment while it is written. */
interface Draft {
  selUserList: PickedUser[]
  approvalContent: string
}

const drafts = reactive<Record<string, Draft>>({})

/** Waits whole while the person picker is open. What was written for one document never turns up on another. */
export function draftOf(flag: PickFlag, id: string) {
  const key = `${flag} ${id}`
  drafts[key] ??= { selUserList: [], approvalContent: '' }
  return drafts[key]
}

/** After it was sent. */
export const ClearData = (flag: PickFlag, id: string) => delete drafts[`${flag} ${id}`]
