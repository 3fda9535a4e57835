import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { GradeLimit } from '../../frame/form/GradeLimits.vue'
import type { PickItem } from '../../frame/pick'
import type { Assistant } from './parts/AssistantRow.vue'
import type { Slot } from './service'

/** A course that a teacher would like to give. */
export const application = createDraft('application', () => {
  const today = currentFormatDate('y-m-d')
  return {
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
})
