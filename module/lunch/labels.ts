import type { State } from '../../frame/states'

/** States of leave and of substitutions. */
export const decisionStates: Record<number, State> = {
  0: ['同意', 'good'],
  1: ['审核中'],
  2: ['不同意', 'bad'],
}

export const paymentDue = 2
export const refused = 5
/** States of an application for lunch care, by its `MiddayType`. */
export const applicationStates: Record<number, State> = {
  0: ['审核中'],
  1: ['审核中'],
  [paymentDue]: ['待缴费', 'late'],
  3: ['已缴费', 'good'],
  4: ['同意', 'good'],
  [refused]: ['不同意', 'bad'],
}
