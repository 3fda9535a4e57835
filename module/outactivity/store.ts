import { createDraft } from '../../frame/draft'
import type { GradeLimit } from '../../frame/form/GradeLimits.vue'
import type { Id } from './service'

export interface Tool {
  name: string
  fee: string
}
export interface ProposedTeacher {
  UserId: Id
  UserName: string
  phone: string
}

/** The activity that somebody applies for. */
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

/** Its teachers while they are being chosen, row by row; they count once the whole list is handed over. */
export const proposal = createDraft('proposal', () => ({ rows: [] as ProposedTeacher[] }))
