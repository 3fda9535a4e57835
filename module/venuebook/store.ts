import { createDraft } from '../../frame/draft'
import type { VenueSlot } from './service'

/** The slots that have been picked, all of one venue; the application form waits for them. */
export const picks = createDraft(() => ({ venue: '', slots: [] as VenueSlot['Id'][] }))

/** What for, and why. */
export const application = createDraft(() => ({ use: undefined as number | undefined, reason: '' }))
