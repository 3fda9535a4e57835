import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'

/** An application for lunch care. Without dates of its own it is for the whole term. */
export const application = createDraft('application', () => ({ StartDate: '', EndDate: '', IsMove: false }))

/** A pupil's leave from lunch care. */
export const leave = createDraft('leave', () => {
  const today = currentFormatDate('y-m-d')
  return { start: today, end: today, reason: undefined as string | undefined }
})
