import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'
import { noAnswers } from './questionnaire'
import { noDates } from './stageDates'
import type { GroupLeader, User } from './service'

/** The new assessment that is being set up. */
export const setup = createDraft(
  'setup',
  () => ({
    title: '',
    template: undefined as PickItem | null | undefined,
    year: undefined as PickItem | null | undefined,
    /** Ids, in the order chosen. */
    groups: [] as string[],
    admins: [] as string[],
    leaders: [] as GroupLeader[],
    dates: noDates(),
  }),
  { lasting: true },
)

/** What the screens for stage dates and group leaders hold until the user confirms it there. */
export const pendingDates = createDraft('pendingDates', () => ({ spans: noDates() }))
export const pendingLeaders = createDraft('pendingLeaders', () => ({ links: [] as GroupLeader[] }))

/** The questionnaire of one assessment, about oneself or about somebody else. */
export const questionnaire = createDraft('questionnaire', noAnswers, { lasting: 'always' })
/** The fields of the read-only view can be changed too, but that is never sent. */
export const viewed = createDraft('viewed', noAnswers)

export interface Claim {
  award: Id
  /** Index of the chosen level. */
  option: number
  /** Paths of the proofs. */
  photos: string[]
}
/** Claimed awards. The last choice is at the end. */
export const claims = createDraft('claims', () => ({ list: [] as Claim[] }))

/** The opinion on somebody who has been scored. Until the user edits it, the saved one is shown. */
export const opinion = createDraft('opinion', () => ({ text: undefined as string | undefined }))

/** A choice for each person of a ballot. The last choice is at the end. */
export const ballot = createDraft('ballot', () => ({
  choices: [] as (Pick<User, 'UserId'> & { choice: string | number | boolean })[],
}))

export const feedback = createDraft('feedback', () => ({ remark: '' }))

/** Comments on administrators, by their ids. */
export const comments = createDraft('comments', () => ({}) as Record<string, string>)

/** The final signature: the leader's opinion, and levels that differ from the saved ones, by user id. */
export const finalReview = createDraft('finalReview', () => ({ opinion: '', levels: {} as Record<string, string> }))
