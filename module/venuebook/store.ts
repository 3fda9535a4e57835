import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { VenueSlot } from './service'

export interface ApplicationDraft {
  use?: number
  names: Record<string, string>
  reason: string
}
const blank = (): ApplicationDraft => ({ use: undefined, names: {}, reason: '' })

/**
 * The picked slots with their day and venue, and the application for them. The text stays when the user has to go back
 * and pick other slots.
 */
export const picks = createDraft('picks', () => ({
  date: currentFormatDate('y/m/d h:i:s'),
  /** Of the strip of days. */
  page: 0,
  venue: '',
  slots: [] as VenueSlot['Id'][],
  ...blank(),
}))

/** An application for one of today's slots. */
export const application = createDraft('application', blank)
