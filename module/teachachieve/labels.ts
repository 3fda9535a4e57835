import type { State } from '../../frame/states'

/** How a claim stands. */
export const claimStates: Record<number, State> = {
  1: ['审批中'],
  2: ['审核通过', 'good'],
  3: ['审核不通过', 'bad'],
}

/** What an approver has done with it. */
export const stepStates: Record<number, State> = {
  0: ['待审批'],
  1: ['审批中'],
  2: ['已同意', 'good'],
  3: ['不同意', 'bad'],
}
