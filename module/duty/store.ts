import { getNewDay, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'

/** What whoever is on duty reports, with photos. */
export const report = createDraft('report', () => ({ ReportContent: '', ImgList: [] as string[] }))

/** A request to a colleague to stand in. */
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
