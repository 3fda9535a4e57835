import { seeded } from './core'

/** Leave of a pupil that the head teacher has approved. Days are "y-m-d". */
export interface AgreedLeave {
  UserId: string
  from: string
  to: string
  reason: string
}

/** Leave that includes lunch. The home-school page adds it, and lunch care then doesn't expect the pupil. */
export const lunchLeaves = seeded(() => ({ list: [] as AgreedLeave[] }))
