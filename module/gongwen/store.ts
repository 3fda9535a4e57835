import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { UndertakeReport } from './service'

/** Who is to carry a document out, with a word on how. */
export const assignment = createDraft(() => ({ people: [] as PickedUser[], opinion: '' }), {
  stored: 'GWSys_Assignment',
})

/** What the leader thinks of the reports on a document. */
export const review = createDraft(() => ({ ticked: [] as UndertakeReport['UndertakertId'][], reason: '' }), {
  stored: 'GWSys_Review',
})
