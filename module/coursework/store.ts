import { reactive } from 'vue'
import { addDays, currentFormatDate, formatDate, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'
import type { DayLesson } from './service'

/** What the header and the tabs need to know of the visible timetable. */
export const timetable = reactive({
  term: '',
  /** The user has no lessons in this week. */
  free: false,
})

/** The lessons chosen on the screen `festivalList`: `Id` and `SourseClassDateId` of each, joined by "|". */
export const chosenLessons = reactive({ festivalIdList: [] as string[] })

export type ChosenLesson = DayLesson & PickItem

/** A request to swap a lesson. */
export const swap = createDraft('swap', () => {
  const today = currentFormatDate('y/m/d')
  return {
    ownDate: today,
    own: undefined as ChosenLesson | null | undefined,
    date: today,
    /** Id of the colleague's lesson. */
    id: '' as Id,
  }
})

/** A head teacher's request to a colleague. */
export const classCare = createDraft(
  'classCare',
  () => ({
    begun: currentFormatDate('y-m-d'),
    StartDate: currentFormatDate('y-m-d h:i'),
    class: undefined as PickItem | null | undefined,
    teacher: undefined as PickedUser | undefined,
    template: '',
    Remark: '',
    Content: '',
  }),
  { lasting: true },
)

/** A request for substitutes. */
export const absence = createDraft('absence', () => {
  const today = startOfDay()
  return {
    StartDate: formatDate('y-m-d', today),
    EndDate: formatDate('y-m-d', addDays(today, 1)),
    ids: [] as Id[],
    Remark: '',
    ImgList: [] as string[],
  }
})

/** The substitutes chosen for one request, by the lesson's id. */
export const arrangement = createDraft('arrangement', () => ({
  teachers: {} as Record<Id, Id>,
  /** Names of the chosen teachers, and names that were only typed so far. */
  names: {} as Record<Id, string>,
}))
