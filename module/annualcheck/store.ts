import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import { noDates } from './stageDates'
import type { GroupLeader } from './service'

/** An assessment that is being set up; it stays until it is sent. */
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
