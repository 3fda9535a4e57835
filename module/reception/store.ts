import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import { newPlan } from './plan'

/** The plan being written. */
export const plan = createDraft('plan', newPlan, { lasting: true })

/** The grades being given: by plan, then by staff type. */
export const grading = createDraft('grading', () => ({
  plan: undefined as PickItem | null | undefined,
  levels: {} as Record<string, Record<string, number>>,
}))
