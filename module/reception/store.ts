import { createDraft } from '../../frame/draft'
import { newPlan } from './plan'

/** The plan being written. */
export const plan = createDraft('plan', newPlan, { lasting: true })
