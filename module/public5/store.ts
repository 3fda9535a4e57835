import { reactive } from 'vue'
import type { ClassToApply, ClassToHear } from './service'

interface BasketClass extends ClassToApply {
  /** "y-m-d" */
  date: string
  /** What its ids are called. */
  names: { ClassUnit: string; TeachClass: string; ClassPlace: string; SubjectName: string }
}

/** Classes that are asked for together: all of one week, and not sent yet. They wait as long as the page is open. */
export const basket = reactive({ start: '', classes: [] as BasketClass[] })

/** The classes that somebody wants to hear, one a lesson, over several weeks. */
export const hearing = reactive({
  start: '',
  picks: [] as { date: string; lesson: string; id: ClassToHear['Id'] }[],
})

export const pickOf = (date: string, lesson: number | string) =>
  hearing.picks.find((one) => one.date === date && one.lesson === String(lesson))
