import { reactive } from 'vue'
import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { ClassToApply, ClassToHear } from './service'

interface BasketClass extends ClassToApply {
  /** "y-m-d" */
  date: string
  /** What its ids are called. */
  names: { ClassUnit: string; TeachClass: string; ClassPlace: string; SubjectName: string }
}

/** Classes that are asked for together: all of one week, and not sent yet. */
export const requests = createDraft('requests', () => ({ start: '', classes: [] as BasketClass[] }), { lasting: true })

/** The classes that somebody wants to hear, one a lesson, over several weeks. */
export const hearing = reactive({
  start: '',
  picks: [] as { date: string; lesson: string; id: ClassToHear['Id'] }[],
})

export const pickOf = (date: string, lesson: number | string) =>
  hearing.picks.find((one) => one.date === date && one.lesson === String(lesson))

/** A lesson to be described before it joins the others. */
export const described = createDraft('described', () => ({
  theme: '',
  topic: '',
  unit: undefined as PickItem | undefined,
  schoolClass: undefined as PickItem | undefined,
  place: undefined as PickItem | undefined,
  subject: undefined as PickItem | undefined,
}))

/** A class that was given at another school. */
export const declaration = createDraft('declaration', () => ({
  ClassType: undefined as PickItem['value'] | undefined,
  ClassTime: currentFormatDate('y-m-d'),
  SubjectID: undefined as PickItem['value'] | undefined,
  ClassUnitID: undefined as PickItem['value'] | undefined,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  ClassPlace: '',
  ClassThemeName: '',
  photo: undefined as File | undefined,
}))
