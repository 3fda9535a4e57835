import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'

/** What whoever is on duty reports, with photos. */
export const report = createDraft(() => ({ ReportContent: '', ImgList: [] as string[] }))

/** A request to a colleague to stand in. */
export const substitution = createDraft(() => {
  const today = getNewDay(startOfDay(), 0)
  return { start: today, end: today, substitute: '' as number | string, reason: '' }
})
