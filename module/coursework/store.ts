import { reactive } from 'vue'
import { addDays, currentFormatDate, formatDate, startOfDay } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'

/** What the timetable on show says to the header and the bar around it. */
export const timetable = reactive({
  term: '',
  /** The week has no lessons of the user's. */
  free: false,
})

/** The lessons chosen on their list, each as its id and that of the lesson it stands for, joined by "|". */
export const chosenLessons = reactive({ festivalIdList: [] as string[] })

/** A head teacher's request to a colleague, who is chosen on a screen of its own. */
export const classCare = createDraft(
  'classCare',
  () => ({
    StartDate: currentFormatDate('y-m-d h:i'),
    class: undefined as PickItem | null | undefined,
    teacher: undefined as PickedUser | undefined,
    template: '',
    Remark: '',
    Content: '',
  }),
  { lasting: true },
)

/** Lessons for which a teacher needs somebody else. */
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
