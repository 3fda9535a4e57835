import type { State } from '../../frame/states'

/** How far leave and substitutions have come. */
export const decisionStates: Record<number, State> = {
  0: ['同意', 'good'],
  1: ['审核中'],
  2: ['不同意', 'bad'],
}

export const paymentDue = 2
export const refused = 5
/** How far an application for lunch care has come. */
export const applicationStates: Record<number, State> = {
  0: ['审核中'],
  1: ['审核中'],
  [paymentDue]: ['待缴费', 'late'],
  3: ['已缴费', 'good'],
  4: ['同意', 'good'],
  [refused]: ['不同意', 'bad'],
}
