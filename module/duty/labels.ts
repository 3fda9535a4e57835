import type { State } from '../../frame/states'
import { sameId } from '../../frame/text'
import type { DutyDay } from './service'

/** Role codes. The stored role value holds one or several. */
export const Role = { teacher: '001', officer: '002', approver: '003' } as const

export const isRestDay = ({ State }: DutyDay) => sameId(State, 1)
export const dutyMark = (day: DutyDay): State => (isRestDay(day) ? ['休息', 'past'] : ['值班'])

/** Colour of a sign-in by its status. */
export const signTones: Record<number, State[1]> = { 0: 'bad', 1: 'good', 2: 'late' }

/** States of a request for a substitute. */
export const substitutionStates: Record<number, State> = { 1: ['同意', 'good'], 2: ['审核中'], 3: ['不同意', 'bad'] }

/** The messages that an officer can send to somebody on duty. */
export const feedbacks = ['你到岗很准时,谢谢！', '今天迟到了,请今后准时到岗！', '尚未到岗,请准时到岗！']
