import { createDrafts } from '../../frame/events/drafts'

/** The meeting being written, while its form is left for the person picker. */
export const drafts = createDrafts()
