import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { CurrentDuty, ScannedDuty } from './service'

/** A duty report. */
export const report = createDraft('report', () => ({
  text: '',
  photos: [] as string[],
  duty: undefined as CurrentDuty | null | undefined,
}))

/** What the user changed in the report of a sign-out, and the duty of its scan. The stored report holds the rest. */
export const signOut = createDraft(
  'signOut',
  () => ({}) as { text?: string; photos?: string[]; duty?: ScannedDuty | null },
)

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
