import type { State } from '../../frame/states'
import { wordOf } from '../../frame/text'

/** A member's answer; one that is still open says nothing. */
export const answerText = wordOf({ 2: '参加', 3: '请假' })
export const answerState = (status: number): State => [answerText(status), status === 2 ? 'good' : 'past']
