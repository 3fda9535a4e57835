import type { State } from '../../frame/states'
import type { DutyDay } from './service'

/** What a calendar says of a day. */
export const dutyMark = ({ State }: DutyDay): State => (State === 1 ? ['休息', 'past'] : ['值班'])

/** Colour of a sign-in by its status. */
export const signTones: Record<number, State[1]> = { 0: 'bad', 1: 'good', 2: 'late' }

/** How a request for a substitute stands. */
export const substitutionStates: Record<number, State> = { 1: ['已同意', 'good'], 2: ['待审批'], 3: ['未同意', 'bad'] }

/** What an officer may say of a sign-in. */
export const feedbacks = ['你到岗很准时,谢谢！', '今天迟到了,请今后准时到岗！', '尚未到岗,请准时到岗！']
