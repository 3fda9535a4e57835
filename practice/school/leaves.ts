import { seeded } from './core'

/** Leave from school that a head teacher has agreed to. Days are "y-m-d". */
export interface AgreedLeave {
  UserId: string
  from: string
  to: string
  reason: string
}

/** Leave that covers lunch. Home-school writes it, and lunch care doesn't expect these pupils. */
export const lunchLeaves = seeded(() => ({ list: [] as AgreedLeave[] }))
