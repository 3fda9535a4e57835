import type { State } from '../../frame/states'

/** Code in the stored role value. */
export const Role = { approver: '002' } as const

/** States of a claim, by its `CurrentNode`. */
export const claimStates: Record<number, State> = {
  1: ['审批中'],
  2: ['审核通过', 'good'],
  3: ['审核不通过', 'bad'],
}

/** States of an approver's step. */
export const stepStates: Record<number, State> = {
  0: ['待审批'],
  1: ['审批中'],
  2: ['已同意', 'good'],
  3: ['不同意', 'bad'],
}
