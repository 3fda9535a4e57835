import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'

/** A grade or a class. */
export interface Target {
  Id: Id
  Name: string
}

/** The invitation being written, while its form is left to choose whom it goes to. */
export const invitation = createDraft(
  'invitation',
  () => ({
    theme: '',
    start: currentFormatDate('y-m-d h:i'),
    end: currentFormatDate('y-m-d h:i'),
    place: undefined as PickItem | null | undefined,
    remark: '',
    /** What the targets are: 1 grades, 2 classes. */
    kind: 1,
    targets: [] as Target[],
  }),
  { lasting: true },
)

/** What the parents write: a question, an offer to help, a leave of their child. */
export const enquiry = createDraft('enquiry', () => ({ question: '' }))
export const offer = createDraft('offer', () => {
  const opened = currentFormatDate('y-m-d h:i:s')
  return {
    ParentName: '',
    Career: '',
    Phone: '',
    Specialty: '',
    StartTime: opened,
    EndTime: opened,
    Remark: '',
  }
})
export const leave = createDraft('leave', () => {
  const today = currentFormatDate('y-m-d')
  return { start: today, end: today, types: [] as Id[], reason: '' }
})
