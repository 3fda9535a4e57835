import { reactive } from 'vue'
import type { PickItem } from '../../frame/pick'

/** The grade and subject of the exam results. They stay chosen until the user picks another term. */
export const examChoice = reactive({
  term: '',
  grade: undefined as PickItem | null | undefined,
  subject: undefined as PickItem | null | undefined,
})
