import type { State } from '../../frame/states'
import { holdsId, IsNullOrEmpty, sameId } from '../../frame/text'
import { finished, incomingStamp, internalStamp, refusedStamp, Role, type RoleCode } from './labels'
import type { InternalDocument, InternalRow, Receipt, ReceiptRow } from './service'

// Which actions a user is offered. The service checks them again.

export interface Viewer {
  /** The stored role value: codes joined by ",". */
  role: string
  userId: string
}

const codes = (role: string) => (IsNullOrEmpty(role) ? [] : role.split(','))
export const holdsRole = (role: string, code: RoleCode) => codes(role).includes(code)

const undertaking: string[] = [Role.undertaker, Role.subUndertaker]
/** Whether the user only carries documents out. Such users see neither internal documents nor the flow. */
export const isPureUndertaker = (role: string) =>
  codes(role).length > 0 && codes(role).every((code) => undertaking.includes(code))

interface Action {
  text: string
  stage: number
  role: RoleCode
  /** Route of the action's screen. Without one the detail screen sends the request itself. */
  route?: string
}

/** Actions on an incoming document. Only its current handlers get them. */
const incomingSteps: readonly Action[] = [
  { text: '批示', stage: 10, role: Role.leader, route: 'instruction' },
  { text: '承办', stage: 20, role: Role.undertaker, route: 'transit' },
  { text: '落实承办', stage: 30, role: Role.subUndertaker, route: 'undertakeReport' },
  { text: '审核', stage: 40, role: Role.leader, route: 'review' },
  { text: '签发', stage: 50, role: Role.signer },
]

const internalSteps: readonly Action[] = [
  { text: '审核', stage: 0, role: Role.leader, route: 'InternalReview' },
  { text: '签发', stage: 1, role: Role.signer },
]

const actionsAt = (steps: readonly Action[], stage: number, role: string) =>
  steps.filter((step) => sameId(step.stage, stage) && holdsRole(role, step.role))

/** Registrars may urge the handlers of any unfinished document. */
export const mayUrge = ({ ProgressType }: Pick<Receipt, 'ProgressType'>, { role }: Viewer) =>
  !sameId(ProgressType, finished) && holdsRole(role, Role.registrar)

export const incomingActions = (
  { ProgressType, CurFollowUserIds }: Pick<Receipt, 'ProgressType' | 'CurFollowUserIds'>,
  { role, userId }: Viewer,
) => (holdsId(CurFollowUserIds, userId) ? actionsAt(incomingSteps, ProgressType, role) : [])

/** The first step of an internal document is the current one. */
export function internalActions(
  { internalDocumentInfoDto: steps }: Pick<InternalDocument, 'internalDocumentInfoDto'>,
  { role, userId }: Viewer,
) {
  const current = steps?.[0]
  return current && sameId(current.FollowUperId, userId) ? actionsAt(internalSteps, current.SendProgressType, role) : []
}

/** Whether the row has the badge "急": it was urged, and the user's role acts at its stage. */
export const isUrgent = ({ IsUrge, ProgressType }: ReceiptRow, role: string) =>
  IsUrge && actionsAt(incomingSteps, ProgressType, role).length > 0

/**
 * Whether a listed document waits for the user. Registrars and undertakers aren't told, because their lists also hold
 * documents that wait for others at the same stage.
 */
const isTurn = (steps: readonly Action[], stage: number, role: string) =>
  !holdsRole(role, Role.registrar) && actionsAt(steps, stage, role).some((step) => !undertaking.includes(step.role))

const marked = (stamp: State | undefined, turn: boolean): State | undefined =>
  stamp && turn ? [stamp[0], 'late'] : stamp

/** The tag for the document's stage. Only undertakers see that a review refused it. */
export function stampOf({ IsNoPass, ProgressType }: ReceiptRow, role: string) {
  if (IsNoPass) return holdsRole(role, Role.undertaker) ? refusedStamp : undefined
  return marked(incomingStamp(ProgressType), isTurn(incomingSteps, ProgressType, role))
}

export const internalStampOf = ({ SendProgressType }: InternalRow, role: string) =>
  marked(internalStamp(SendProgressType), isTurn(internalSteps, SendProgressType, role))
