import { ref } from 'vue'
import type { One } from '../../frame/answer'
import { useThing } from '../../frame/asked'
import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import { sameId, type Id } from '../../frame/text'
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
 * Loads the duty of a report. The service returns the present one, but a report that the user has begun keeps its own, or
 * it would be stored with the next duty. `isEarlier` tells that this has happened. `moveOn` uses the report for the present
 * duty.
 */
export function useDuty<Duty>(
  draft: { text?: string; photos?: string[]; duty?: Duty | null },
  load: () => One<Duty>,
  idOf: (duty: Duty) => Id,
) {
  const isEarlier = ref(false)
  async function choose(): One<Duty> {
    // What is typed while the answer is on its way is meant for the present duty.
    const isBegun = Boolean(draft.text || draft.photos?.length)
    const answer = await load()
    if (!answer || !answer.IsPass) return answer
    const present = answer.ReturnObject
    const kept = isBegun ? draft.duty : undefined
    isEarlier.value = present && kept ? !sameId(idOf(present), idOf(kept)) : false
    draft.duty = isEarlier.value || !present ? (kept ?? null) : present
    return { ...answer, ReturnObject: draft.duty }
  }
  const asked = useThing(choose, { wait: '请稍候...' })
  function moveOn() {
    draft.duty = undefined
    void asked.anew()
  }
  return { asked, duty: asked.thing, isEarlier, moveOn }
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
