import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'

/** What whoever is on duty at noon writes: to the head teacher, about an incident, and for a colleague's help. */
export const message = createDraft('message', () => ({ message: '' }))
export const incident = createDraft('incident', () => ({ incident: '', photo: undefined as File | undefined }))
export const substitution = createDraft('substitution', () => {
  const today = currentFormatDate('y-m-d')
  return { start: today, end: today, deputy: undefined as PickItem | undefined, why: undefined as string | undefined }
})
