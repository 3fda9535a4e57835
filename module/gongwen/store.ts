import { reactive, watch } from 'vue'
import { readKey } from '../../frame/keys'
import type { PickedUser } from '../../frame/people'
import type { UndertakeReport } from './service'

/**
 * What somebody has written about one document and not sent yet. Kept for the session, as the person picker takes
 * the screen's place and an opened file that of the whole page. It never turns up on another document.
 */
function draftOf<T extends object>(kind: string, id: string, empty: T) {
  const key = `GWSys_Draft ${readKey('Sys_UserId')} ${kind} ${id}`
  const draft = reactive({ ...empty, ...(JSON.parse(sessionStorage.getItem(key) ?? '{}') as Partial<T>) })
  watch(draft, () => sessionStorage.setItem(key, JSON.stringify(draft)), { flush: 'sync' })
  return { draft, ClearData: () => sessionStorage.removeItem(key) }
}

/** Whom the person picker offers: 1 undertakers for an instruction, 2 sub-undertakers for a sub-assignment. */
export type PickFlag = '1' | '2'

export const assignmentOf = (flag: PickFlag, id: string) =>
  draftOf(flag, id, { selUserList: [] as PickedUser[], approvalContent: '' })

export const reviewOf = (id: string) =>
  draftOf('review', id, { ticked: [] as UndertakeReport['UndertakertId'][], reason: '' })
