import type { WeekSlot } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'
import type { ClubChoice } from './clubs'
import type { GradedMember } from './service'

/** The fields that both forms for a new club have. */
const blankClub = () => ({
  name: '',
  type: '' as Id,
  /** Names of the chosen items, for the form only. */
  names: {} as Record<string, string>,
  /** The second one is optional. */
  tutors: ['', ''] as [Id, Id],
  slots: [] as WeekSlot[],
  about: '',
  logo: undefined as File | undefined,
})
export type ClubDraft = ReturnType<typeof blankClub>

/** A school club, opened by a tutor. */
export const opening = createDraft('opening', () => ({ ...blankClub(), place: '' as Id, size: '50' }))

/** A student club, registered by its president. */
export const registration = createDraft('registration', () => ({ ...blankClub(), core: [] as PickedUser[] }))

/** Invitations to a club. Grades and classes only narrow the list of pupils. */
export const recruitment = createDraft('recruitment', () => ({
  club: undefined as ClubChoice | null | undefined,
  grades: [] as PickItem[],
  classes: [] as PickItem[],
  pupils: [] as PickedUser[],
}))

/** A post of a club, for its members or the whole school. */
export const post = createDraft('post', () => ({
  club: undefined as ClubChoice | null | undefined,
  title: '',
  kind: 0,
  about: '',
  inside: 0 as 0 | 1,
  picture: undefined as File | undefined,
}))

/** Grades of a club's members that were not sent yet, by the member's id. */
export const grading = createDraft(
  'grading',
  () => ({ given: {} as Record<string, Pick<GradedMember, 'UserId' | 'AssessType' | 'IsActive'>> }),
  { lasting: 'always' },
)

/** What the administrator fills in to approve a club. */
export const approval = createDraft('approval', () => ({ place: '' as Id, placeName: '', size: '' }))

/** Changed percentages of excellent members, by type: 1 school clubs, 2 student clubs. */
export const shares = createDraft('shares', () => ({}) as Record<string, string>)

/** The ids of several items in one field. */
export const joined = (chosen: PickItem[]) => chosen.map(({ value }) => value).join()
