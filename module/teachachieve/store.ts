import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { Id } from './service'

/** Each kind of claim fills the fields that it has. */
const blankClaim = () => ({
  name: '',
  honour: '' as Id,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  /** A number is its beginning, chosen, and the typed rest. */
  prefix: '',
  number: '',
  /** Who gave or printed it. */
  unit: '',
  date: currentFormatDate('y-m-d'),
  begun: currentFormatDate('y-m-d h:i'),
  ended: currentFormatDate('y-m-d h:i'),
  hosts: [] as PickedUser[],
  members: [] as PickedUser[],
  remark: '',
  /** Stored photos: of the proof, and of the thing itself. */
  proofs: [] as string[],
  shown: [] as string[],
})
export type Claim = ReturnType<typeof blankClaim>

/** A research project, the only kind that names people; it stays until it is sent. */
export const project = createDraft('project', blankClaim, { lasting: true })
/** All other kinds. */
export const claim = createDraft('claim', blankClaim)
