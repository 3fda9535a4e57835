import { currentFormatDate, type WeekSlot } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { GradeLimit } from '../../frame/form/GradeLimits.vue'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'

export interface Tool {
  name: string
  fee: string
}
/** A tool while the list is edited. */
export interface ToolRow extends Tool {
  /** Its name in the application, if it is there. */
  stored?: string
}
export interface ProposedTeacher {
  UserId: Id
  UserName: string
  phone: string
}

/** An application for a new activity. */
export const application = createDraft(
  'application',
  () => ({
    name: '',
    grades: [] as GradeLimit[],
    type: '' as Id,
    /** Names of the chosen items, by field. */
    names: {} as Record<string, string>,
    tools: [] as Tool[],
    teachers: [] as ProposedTeacher[],
    /** Meetings a week. */
    times: '0',
    content: '',
    device: '',
    place: '',
    photos: [] as string[],
  }),
  { lasting: true },
)

/** Rows of the screens that fill in its tools and its teachers. The application gets them with "提交". */
export const toolRows = createDraft('tool rows', () => ({ rows: [] as ToolRow[] }))
export const proposal = createDraft('proposal', () => ({ rows: [] as ProposedTeacher[] }))

/** The venue of one class. */
export const venue = createDraft('venue', () => ({ place: undefined as PickItem | null | undefined }))

/** A new class of an activity. */
export const founding = createDraft('founding', () => ({
  activity: undefined as PickItem | null | undefined,
  tutor: '' as Id,
  tutorName: '',
  name: '',
}))

/** When pupils can register for an activity, and when it meets. */
export const approval = createDraft('approval', () => {
  const now = currentFormatDate('y-m-d h:i')
  return { start: now, end: now, slots: [] as WeekSlot[] }
})

export interface Grade {
  level: number
  praised: boolean
}
/** Grades that aren't sent yet, by class and pupil. */
export const grading = createDraft('grading', () => ({}) as Record<string, Grade>)
