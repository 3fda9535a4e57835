import { createDrafts } from '../../frame/events/drafts'
import type { EventDraft, EventDrafts } from '../../frame/events/types'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import { IsNullOrEmpty } from '../../frame/text'

/** A whole activity that another program has left for the form. */
const leftKey = 'research_activityinit'

interface LeftRecord {
  ResearchName: string
  ResearchPlaceList: { Id: number | string; ClassPlaceName: string }[]
  ResearchPlaceId: number | string
  ResearchPlaceName: string
  HostId: string
  HostName: string
  Presenter: string
  ResearchTypeId: number | string
  ResearchTypeName: string
  Content: string
  model: { StartDate: string }
  researchStartHm: string
  researchEndHm: string
  ResearchMemberList: PickedUser[]
}

const choice = (value: number | string, text: string): PickItem | undefined =>
  IsNullOrEmpty(value) ? undefined : { value: String(value), text }

function leftDraft(): EventDraft | undefined {
  try {
    const left = JSON.parse(sessionStorage.getItem(leftKey) ?? '') as LeftRecord
    return {
      name: left.ResearchName,
      day: left.model.StartDate,
      start: left.researchStartHm,
      end: left.researchEndHm,
      places: left.ResearchPlaceList.map(({ Id, ClassPlaceName }) => ({ value: String(Id), text: ClassPlaceName })),
      place: choice(left.ResearchPlaceId, left.ResearchPlaceName),
      speaker: left.Presenter,
      host: choice(left.HostId, left.HostName),
      type: choice(left.ResearchTypeId, left.ResearchTypeName),
      members: [...left.ResearchMemberList],
      content: left.Content,
    }
  } catch {
    return undefined
  }
}

const kept = createDrafts()

/** The activity being written, while its form is left for the person picker. */
export const drafts: EventDrafts = {
  ...kept,
  open: () => {
    const left = leftDraft()
    if (left) kept.park(left)
    return kept.open()
  },
  park: (draft) => {
    sessionStorage.removeItem(leftKey)
    kept.park(draft)
  },
  sent: (draft) => {
    sessionStorage.removeItem(leftKey)
    kept.sent(draft)
  },
}
