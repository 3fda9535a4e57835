import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'

type Id = number | string

/** The activity being announced. */
export const activity = createDraft(
  'activity',
  () => ({
    name: '',
    day: currentFormatDate('y/m/d'),
    /** "h:i" */
    start: '',
    end: '',
    place: '' as Id,
    speaker: '',
    host: '' as Id,
    type: '' as Id,
    /** Names of the chosen items, by field. */
    names: {} as Record<string, string>,
    members: [] as PickedUser[],
    content: '',
  }),
  { lasting: true },
)

const leftKey = 'research_activityinit'

interface LeftRecord {
  ResearchName: string
  ResearchPlaceId: Id
  HostId: Id
  Presenter: string
  ResearchTypeId: Id
  Content: string
  model: { StartDate: string }
  researchStartHm: string
  researchEndHm: string
  ResearchMemberList: PickedUser[]
}

/** A whole activity that another program has left for the form; it counts more than what was written here before. */
export function takeLeftActivity() {
  try {
    const left = JSON.parse(sessionStorage.getItem(leftKey) ?? '') as LeftRecord
    sessionStorage.removeItem(leftKey)
    return {
      name: left.ResearchName,
      day: left.model.StartDate,
      start: left.researchStartHm,
      end: left.researchEndHm,
      place: left.ResearchPlaceId,
      speaker: left.Presenter,
      host: left.HostId,
      type: left.ResearchTypeId,
      members: [...left.ResearchMemberList],
      content: left.Content,
    }
  } catch {
    return undefined
  }
}
