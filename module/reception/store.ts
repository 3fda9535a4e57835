import type { PickedUser } from '../../frame/people'
import { newPlan, type PlanDraft, type StaffPick, type StepRole } from './plan'

// The plan being written, while its form is left for one of the two pickers.

const copyOf = (plan: PlanDraft) => JSON.parse(JSON.stringify(plan)) as PlanDraft

let kept: PlanDraft | undefined

/** A copy for the form: later changes stay there until it is parked again. */
export const openPlan = () => (kept ? copyOf(kept) : newPlan())
/** Keeps the form as it stands, before a picker opens. */
export const parkPlan = (plan: PlanDraft) => {
  kept = copyOf(plan)
}
export const clearPlan = () => {
  kept = undefined
}
/** A picker whose page was loaded afresh starts a new plan. */
const parked = () => (kept ??= newPlan())

/** For the picker of one role in one step: ids of those who hold it, and of those who hold another one there. */
export function peopleOfStep(step: number, role: StepRole) {
  const people = kept?.steps[step]?.people ?? { 1: [], 2: [], 3: [] }
  const idsOf = (...roles: StepRole[]) => roles.flatMap((one) => people[one].map(({ UserId }) => String(UserId)))
  return { chosen: idsOf(role), others: idsOf(...([1, 2, 3] as const).filter((one) => one !== role)) }
}
export function choosePeople(step: number, role: StepRole, people: PickedUser[]) {
  const found = parked().steps[step]
  if (found) found.people[role] = people
}

export const staffPicks = () => kept?.staff ?? []
export const chooseStaff = (staff: StaffPick[]) => {
  parked().staff = staff
}
