import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'

/** A grade or a class. */
export interface Target {
  Id: Id
  Name: string
}

/** The invitation form, shared with the screen that chooses whom to invite. */
export const invitation = createDraft(
  'invitation',
  () => ({
    theme: '',
    start: currentFormatDate('y-m-d h:i'),
    end: currentFormatDate('y-m-d h:i'),
    place: undefined as PickItem | null | undefined,
    remark: '',
    /** 1 when `targets` are grades, 2 when they are classes. */
    kind: 1,
    targets: [] as Target[],
  }),
  { lasting: true },
)

/** An edited notice or news item. Its fields are filled from the service when `loaded` is false. */
export const noticeEdit = createDraft('notice edit', () => ({
  loaded: false,
  title: '',
  body: '',
  pictures: [] as string[],
}))

/** What the author of a notice has to change. Undefined until the approver types. */
export const opinion = createDraft('opinion', () => ({ text: undefined as string | undefined }))

export const enquiry = createDraft('enquiry', () => ({ question: '' }))
/** An application to help as a volunteer. */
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
