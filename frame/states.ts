import { sameId } from './text'

/** A state's text and colour for `<StateTag>`. Without a colour it is in progress. */
export type State = readonly [text: string, tone?: 'good' | 'bad' | 'late' | 'past']

/** States of a request by their code. */
export const recordStates: Record<number, State> = {
  1: ['审核中'],
  2: ['同意', 'good'],
  3: ['不同意', 'bad'],
}

/** State of one person's step in an approval. */
export type Step = 'done' | 'refused' | 'current' | 'later'

/** The same by its code, for people whose turn it is or was. */
export const stepOfCode = (code: number): Step => (sameId(code, 3) ? 'refused' : code > 1 ? 'done' : 'current')
