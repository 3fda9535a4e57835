import { createDraft } from '../../frame/draft'
import type { VenueSlot } from './service'

/** The slots that have been picked, all of one venue; the application form waits for them. */
export const picks = createDraft('picks', () => ({ venue: '', slots: [] as VenueSlot['Id'][] }))

/** What for, and why. */
export const application = createDraft('application', () => ({
  use: undefined as number | undefined,
  names: {} as Record<string, string>,
  reason: '',
}))
