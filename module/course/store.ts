import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { GradeLimit } from '../../frame/form/GradeLimits.vue'
import type { PickItem } from '../../frame/pick'
import type { Assistant } from './parts/AssistantRow.vue'
import type { Id } from '../../frame/text'
import type { Slot } from './service'

/** The application for a new course. It outlives a look at the earlier ones, which don't lead back to the form. */
export const application = createDraft(
  'application',
  () => {
    const today = currentFormatDate('y-m-d')
    return {
      begun: today,
      term: undefined as PickItem | null | undefined,
      type: undefined as PickItem['value'] | undefined,
      /** Names of the chosen items, by field. */
      names: {} as Record<string, string>,
      stages: 1,
      name: '',
      secondName: '',
      material: undefined as PickItem['value'] | undefined,
      assistants: [] as Assistant[],
      grades: [] as GradeLimit[],
      places: '0',
      hours: '0',
      fee: '0',
      aim: '',
      remark: '',
      summary: '',
      picture: undefined as File | undefined,
      teacher: '',
      teacherPicture: undefined as File | undefined,
      start: today,
      end: today,
      slots: [] as Slot[],
    }
  },
  { lasting: true },
)

/** The approval of one application. */
export const approval = createDraft('approval', () => {
  const now = currentFormatDate('y/m/d h:i')
  return { start: now, end: now, place: undefined as PickItem | undefined }
})

/** Message and photos of a lesson. */
export const showcase = createDraft('showcase', () => ({
  term: undefined as PickItem | null | undefined,
  /** Term whose courses are offered; empty for the present one. */
  termId: '' as Id,
  course: undefined as PickItem | null | undefined,
  date: currentFormatDate('y-m-d'),
  message: '',
  /** By place, 1 or 2. */
  photos: {} as Record<number, File | undefined>,
}))

/** The grades of one course. */
export const grading = createDraft(
  'grading',
  () => ({
    term: undefined as PickItem | null | undefined,
    course: undefined as PickItem | null | undefined,
    /** Changed grades by the pupil's id. Everybody starts with an A. */
    levels: {} as Record<Id, number>,
    /** Ids of the recommended pupils. */
    praised: [] as Id[],
  }),
  { lasting: 'always' },
)
