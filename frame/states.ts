/** A state in words, and the colour that goes with it. Without a tone it is under way. */
export type State = readonly [text: string, tone?: 'good' | 'bad' | 'late' | 'past']

/** How far a request has come, by its code. */
export const recordStates: Record<number, State> = {
  1: ['审核中'],
  2: ['同意', 'good'],
  3: ['不同意', 'bad'],
}
