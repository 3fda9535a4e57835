import type { State } from '../../frame/states'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { member: '001', manager: '002' } as const

const answers = new Map<unknown, State>([
  [2, ['参加', 'good']],
  [3, ['请假', 'past']],
])
/** A member's answer to a meeting, if there is one. A code that is a text is unknown. */
export const answerState = (status: unknown) => answers.get(status)
