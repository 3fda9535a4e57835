import { currentFormatDate } from '../../frame/date'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import { htmlEncode } from '../../frame/text'
import type { NewPlan } from './service'

/** Of a process step: 1 in charge, 2 assists, 3 takes part. */
export type StepRole = 1 | 2 | 3

export interface ProcessStep {
  StrokeName: string
  StartDate: string
  StrokePlaceName: string
  /** People belong to their step, so they go with it when steps before it are removed. */
  people: Record<StepRole, PickedUser[]>
}

/** One person under one staff type; the same person may stand under several. */
export interface StaffPick {
  UserId: string
  UserTypeId: string
  UserTypeName: string
}

/** The plan form's content. */
export interface PlanDraft {
  ProjectName: string
  VisitUnit: string
  VisitDate: string
  Leader: string
  LeaderPhone: string
  LeaderPosition: string
  VisitNum: string
  steps: ProcessStep[]
  staff: StaffPick[]
  receptionType?: PickItem
  VisitTheme: string
  JobRequire: string
}

export const newStep = (): ProcessStep => ({
  StrokeName: '',
  StartDate: currentFormatDate('y/m/d h:i'),
  StrokePlaceName: '',
  people: { 1: [], 2: [], 3: [] },
})

export const newPlan = (): PlanDraft => ({
  ProjectName: '',
  VisitUnit: '',
  VisitDate: currentFormatDate('y/m/d h:i'),
  Leader: '',
  LeaderPhone: '',
  LeaderPosition: '',
  VisitNum: '',
  steps: [newStep()],
  staff: [],
  VisitTheme: '',
  JobRequire: '',
})

/** The plan as the service takes it. */
export function planFields({ steps, staff, receptionType, ...plan }: PlanDraft): NewPlan {
  return {
    ...plan,
    VisitTheme: htmlEncode(plan.VisitTheme),
    JobRequire: htmlEncode(plan.JobRequire),
    ReceptionTypeId: receptionType?.v ?? '',
    AddFlowList: steps.map((step) => ({
      StrokeName: step.StrokeName,
      StrokeDateTime: step.StartDate,
      StrokePlaceName: step.StrokePlaceName,
      PrincipalUserId: step.people[1][0]?.UserId ?? '',
      FlowUserList: [
        ...step.people[2].map(({ UserId }) => ({ UserType: 1, UserId })),
        ...step.people[3].map(({ UserId }) => ({ UserType: 2, UserId })),
      ],
    })),
    UserList: staff.map(({ UserTypeId, UserId }) => ({ UserTypeId, UserId })),
  }
}
