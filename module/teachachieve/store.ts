import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { Id } from '../../frame/text'

/** The fields of all kinds of claims. Each form uses some of them. */
const blankClaim = () => ({
  name: '',
  honour: '' as Id,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  /** The number of a publication is sent as the chosen prefix followed by the typed rest. */
  prefix: '',
  number: '',
  /** Awarding body or publisher. */
  unit: '',
  date: currentFormatDate('y-m-d'),
  begun: currentFormatDate('y-m-d h:i'),
  ended: currentFormatDate('y-m-d h:i'),
  hosts: [] as PickedUser[],
  members: [] as PickedUser[],
  remark: '',
  /** Paths of photos: of the certificate, and of the thing that was made. */
  proofs: [] as string[],
  shown: [] as string[],
})
export type Claim = ReturnType<typeof blankClaim>

/** A research project. It stays until it is sent. */
export const project = createDraft('project', blankClaim, { lasting: true })
/** All other kinds. */
export const claim = createDraft('claim', blankClaim)
