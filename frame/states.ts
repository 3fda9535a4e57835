import { sameId } from './text'

/** A state in words, and the colour that goes with it. Without a tone it is under way. */
export type State = readonly [text: string, tone?: 'good' | 'bad' | 'late' | 'past']

/** How far a request has come, by its code. */
export const recordStates: Record<number, State> = {
  1: ['审核中'],
  2: ['同意', 'good'],
  3: ['不同意', 'bad'],
}

/** How far one person's part in an approval has come. */
export type Step = 'done' | 'refused' | 'current' | 'later'

/** The same by its code, when it is this person's turn or was. */
export const stepOfCode = (code: number): Step => (sameId(code, 3) ? 'refused' : code > 1 ? 'done' : 'current')
