import type { One } from '../../frame/answer'
import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { CurrentDuty, ScannedDuty } from './service'

/** A duty report. */
export const report = createDraft('report', () => ({
  text: '',
  photos: [] as string[],
  duty: undefined as CurrentDuty | null | undefined,
}))

/** What the user changed in the report of a sign-out. The stored report holds the rest. */
export const signOut = createDraft(
  'signOut',
  () => ({}) as { text?: string; photos?: string[]; duty?: ScannedDuty | null },
)

/**
 * Loads the duty of a report. The service returns the current one. A report that the user has begun keeps its duty, or it
 * would be stored with the next one.
 */
export async function dutyOf<Duty>(
  draft: { text?: string; photos?: string[]; duty?: Duty | null },
  load: () => One<Duty>,
): One<Duty> {
  if (draft.duty && (draft.text || draft.photos?.length)) return { IsPass: true, Desc: '', ReturnObject: draft.duty }
  const answer = await load()
  if (answer && answer.IsPass) draft.duty = answer.ReturnObject
  return answer
}

/** A request to a colleague to take over duties. */
export const substitution = createDraft('substitution', () => {
  const today = getNewDay(startOfDay(), 0)
  return {
    start: today,
    end: today,
    substitute: '' as number | string,
    names: {} as Record<string, string>,
    reason: '',
  }
})
