import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { Id } from '../../frame/text'

/** The meeting being called. */
export const meeting = createDraft(
  'meeting',
  () => ({
    name: '',
    day: currentFormatDate('y/m/d'),
    /** "h:i" */
    start: '',
    end: '',
    place: '' as Id,
    host: '' as Id,
    type: '' as Id,
    /** Names of the chosen items, by field. */
    names: {} as Record<string, string>,
    members: [] as PickedUser[],
    content: '',
  }),
  { lasting: true },
)
