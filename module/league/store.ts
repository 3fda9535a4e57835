import type { WeekSlot } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { ClubChoice } from './clubs'
import type { Id } from './service'

/** What every new club is told by. */
const blankClub = () => ({
  name: '',
  type: '' as Id,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  /** The second one is optional. */
  tutors: ['', ''] as [Id, Id],
  slots: [] as WeekSlot[],
  about: '',
  logo: undefined as File | undefined,
})
export type ClubDraft = ReturnType<typeof blankClub>

/** A club of the school, opened by a tutor. */
export const opening = createDraft('opening', () => ({ ...blankClub(), place: '' as Id, size: '50' }))

/** A club of pupils, registered by its president. */
export const registration = createDraft('registration', () => ({ ...blankClub(), core: [] as PickedUser[] }))

/** Who is to be invited into a club: grades and classes only narrow the pupils. */
export const recruitment = createDraft('recruitment', () => ({
  club: undefined as ClubChoice | null | undefined,
  grades: [] as PickItem[],
  classes: [] as PickItem[],
  pupils: [] as PickedUser[],
}))

/** News of a club, for its members or the whole school. */
export const post = createDraft('post', () => ({
  club: undefined as ClubChoice | null | undefined,
  title: '',
  kind: 0,
  about: '',
  inside: 0 as 0 | 1,
  picture: undefined as File | undefined,
}))

/** Ids of what was chosen, as the service takes several. */
export const joined = (chosen: PickItem[]) => chosen.map(({ value }) => value).join()
