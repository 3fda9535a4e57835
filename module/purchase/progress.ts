/*
 * Turns a request into the rows of its approval timeline: one row for the person who made it, one
 * for each flow step worth showing, and one for the buyer once buying has begun. Passing an
 * approver changes the view: that person's rows are named "我", and undecided steps tell how long
 * they have waited instead of when they began.
 */
import { calculateDiffTime, formatDate, readDate } from '../../frame/date'
import type { ApprovalRow } from '../../frame/show/ApprovalTimeline.vue'
import { stepOfCode, type State } from '../../frame/states'
import { sameId, type Id } from '../../frame/text'
import { decidedStates } from './labels'
import type { FlowStep, PurchaseRequest } from './service'

/** The service sends this date when there is no time. */
const never = '0001-01-01'
/**
 * Only the start of the text is compared, so the placeholder is caught with either "T" or a space
 * before its clock time.
 */
export const moment = (time: string) => (time?.startsWith(never) ? '' : formatDate('y.m.d h:i', time))

/** How long a step has waited, or when it was decided. */
export function waitTime({ No, CurrentNode, CreateTime }: FlowStep, now = new Date()) {
  // A missing number counts as -1 and so gives no time.
  if ((No ?? -1) < 0) return ''
  // This comes before the check for pending steps, so the first step shows its date whatever its
  // state.
  if (sameId(No, 1)) return moment(CreateTime)
  if (sameId(CurrentNode, 0)) return ''
  const since = readDate(CreateTime)
  // Only a step in approval has a running wait. Decided steps, and those whose date can't be read,
  // show the plain moment.
  if (!sameId(CurrentNode, 1) || !since) return moment(CreateTime)
  const [hours, minutes] = calculateDiffTime(since, now)
  // A part that is 0 is left out: 3 hours and 0 minutes gives "已等待3小时".
  return `已等待${hours ? `${hours}小时` : ''}${minutes ? `${minutes}分钟` : ''}`
}

/** The steps of a request, from the person who made it to the buyer. The `approver` is shown as "我". */
export function progressOf(request: PurchaseRequest, approver?: string): ApprovalRow[] {
  const isOwn = (id: Id) => approver !== undefined && sameId(id, approver)
  const nameOf = ({ CreateUserId, CreateUserName }: FlowStep | PurchaseRequest) =>
    isOwn(CreateUserId) ? '我' : CreateUserName
  // Used for codes that `decidedStates` doesn't hold, such as 0 and 1. An approver sees "审批中" even
  // for a step with code 0; other viewers see "待审批".
  const waiting = (step: FlowStep): State => [
    approver === undefined && sameId(step.CurrentNode, 0) ? '待审批' : '审批中',
    isOwn(step.CreateUserId) ? 'late' : undefined,
  ]
  // A step with code 0 is kept only if it belongs to the current handler, so later approvers stay
  // hidden until their turn comes.
  const steps = (request.FlowList ?? []).filter(
    ({ CurrentNode, CreateUserId }) => CurrentNode > 0 || sameId(CreateUserId, request.CurrentHandler),
  )
  const bought = sameId(request.AttnStatus, 2)
  // The buyer's row depends on `AttnStatus`: 0 adds none, 1 adds a current row without a time, and
  // 2 adds a finished one dated by `UpdateTime`.
  return [
    {
      badge: request.CreateUserName,
      name: nameOf(request),
      state: ['发起申请'],
      step: 'done',
      time: moment(request.CreateTime),
    },
    ...steps.map((step) => ({
      badge: step.CreateUserName,
      name: nameOf(step),
      state: decidedStates[step.CurrentNode] ?? waiting(step),
      step: stepOfCode(step.CurrentNode),
      time: approver !== undefined ? waitTime(step) : step.CurrentNode > 0 ? moment(step.CreateTime) : '',
      remark: `${sameId(step.CurrentNode, 3) ? '不同意原因：' : ''}${step.HandlRemark ?? ''}`,
    })),
    ...(request.AttnStatus > 0
      ? [
          {
            badge: request.AttnUeseName,
            name: request.AttnUeseName,
            state: (bought ? ['置购完成', 'good'] : ['正在置购']) as State,
            step: bought ? ('done' as const) : ('current' as const),
            time: bought ? moment(request.UpdateTime) : '',
          },
        ]
      : []),
  ]
}
