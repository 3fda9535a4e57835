import type { One } from '../../frame/answer'
import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import { isUnanswered } from '../../frame/unanswered'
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
 * would be stored with the next one. After a try without an answer the service is asked all the same, and `choose` returns
 * the duty that the form then has.
 */
export async function dutyOf<Duty>(
  draft: { text?: string; photos?: string[]; duty?: Duty | null },
  load: () => One<Duty>,
  choose: (present: Duty | null, kept: Duty) => Duty | null,
): One<Duty> {
  const kept = draft.text || draft.photos?.length ? draft.duty : undefined
  if (kept && !isUnanswered()) return { IsPass: true, Desc: '', ReturnObject: kept }
  const answer = await load()
  if (!answer || !answer.IsPass) return answer
  draft.duty = kept ? choose(answer.ReturnObject, kept) : answer.ReturnObject
  return { ...answer, ReturnObject: draft.duty }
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
