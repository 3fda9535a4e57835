/*
 * Keeps the draft of the activity being announced and can take over one that was left in session
 * storage. `takeLeftActivity` translates the foreign field names into the draft's and fills gaps
 * from `blankActivity`.
 */
import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import { type Id, IsNullOrEmpty } from '../../frame/text'

/**
 * A function, so that the arrays, the `names` object and today's date are made anew at each call
 * and not shared between drafts.
 */
const blankActivity = () => ({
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
})

/** The activity being announced. */
export const activity = createDraft('activity', blankActivity, { lasting: true })

/**
 * Has to equal the key under which the other program stores its record.
 */
const leftKey = 'research_activityinit'

/**
 * Any field may be missing or null, because the record is written elsewhere and the cast after
 * `JSON.parse` checks nothing at run time.
 */
type Left<T> = { [field in keyof T]?: T[field] | null }
type LeftRecord = Left<{
  ResearchName: string
  ResearchPlaceId: Id
  ResearchPlaceName: string
  HostId: Id
  HostName: string
  Presenter: string
  ResearchTypeId: Id
  ResearchTypeName: string
  Content: string
  model: { StartDate: string }
  researchStartHm: string
  researchEndHm: string
  ResearchMemberList: PickedUser[]
}>

/** A whole activity that another program has left for the form. It replaces what was written here before. */
export function takeLeftActivity(): Partial<ReturnType<typeof blankActivity>> | undefined {
  try {
    const left = JSON.parse(sessionStorage.getItem(leftKey) ?? '') as LeftRecord
    // A record is taken once: after this, a second call finds nothing and answers undefined.
    sessionStorage.removeItem(leftKey)
    const fields = {
      name: left.ResearchName,
      day: left.model?.StartDate,
      start: left.researchStartHm,
      end: left.researchEndHm,
      place: left.ResearchPlaceId,
      speaker: left.Presenter,
      host: left.HostId,
      type: left.ResearchTypeId,
      names: { place: left.ResearchPlaceName, host: left.HostName, type: left.ResearchTypeName },
      members: left.ResearchMemberList,
      content: left.Content,
    }
    // Empty values are dropped so that they can't overwrite defaults: a record without `model`
    // leaves `day` at today's date.
    const given = Object.entries(fields).filter(([, value]) => !IsNullOrEmpty(value))
    return { ...blankActivity(), ...Object.fromEntries(given) }
  } catch {
    return undefined
  }
}
