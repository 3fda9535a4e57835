import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { VenueSlot } from './service'

/** The picked slots with their day and venue. The application form sends them. */
export const picks = createDraft('picks', () => ({
  date: currentFormatDate('y/m/d h:i:s'),
  /** Of the strip of days. */
  page: 0,
  venue: '',
  slots: [] as VenueSlot['Id'][],
}))

export const application = createDraft('application', () => ({
  use: undefined as number | undefined,
  names: {} as Record<string, string>,
  reason: '',
}))
