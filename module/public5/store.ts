import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'
import type { ClassToApply } from './service'

interface BasketClass extends ClassToApply {
  /** "y-m-d" */
  date: string
  /** Names of the chosen items. */
  names: { ClassUnit: string; TeachClass: string; ClassPlace: string; SubjectName: string }
}

/** Classes to apply for. They are all in the week that begins at `start`, and are sent together. */
export const applications = createDraft('applications', () => ({ start: '', classes: [] as BasketClass[] }), {
  lasting: true,
})

/** Classes to attend, at most one for each lesson, over several weeks. `start` is the week on the screen. */
export const listening = createDraft(
  'listening',
  () => ({ start: '', picks: [] as { date: string; lesson: string; id: Id }[] }),
  { lasting: true },
)
type Listening = ReturnType<typeof listening.open>
export const pickOf = ({ picks }: Listening, date: string, lesson: number | string) =>
  picks.find((one) => one.date === date && one.lesson === String(lesson))

/** The form of one class to apply for. */
export const classForm = createDraft('classForm', () => ({
  theme: '',
  topic: '',
  unit: undefined as PickItem | undefined,
  schoolClass: undefined as PickItem | undefined,
  place: undefined as PickItem | undefined,
  subject: undefined as PickItem | undefined,
}))

/** A class given or attended outside the school. */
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

/** Who attended a class, by the id of the listener: "true" or "false". */
export const attendance = createDraft('attendance', () => ({ marks: {} as Record<string, string> }))
