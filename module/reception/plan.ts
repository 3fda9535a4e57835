import { currentFormatDate } from '../../frame/date'
import { lacking } from '../../frame/flow'
import type { PickedUser } from '../../frame/people'
import { htmlEncode, type Id, isNumber } from '../../frame/text'
import type { NewPlan } from './service'

/** What somebody does in a step: 1 is in charge, 2 assists, 3 takes part. */
export type StepRole = 1 | 2 | 3
export const stepRoles: [role: StepRole, name: string][] = [
  [1, '负责人'],
  [2, '协助人'],
  [3, '参与人'],
]

export interface ProcessStep {
  StrokeName: string
  StartDate: string
  StrokePlaceName: string
  people: Record<StepRole, PickedUser[]>
  /** Its fields are shown; the other steps are folded to a summary. */
  open: boolean
}

/** One person for one staff type; a person may be chosen for several. */
export interface StaffPick {
  UserId: Id
  UserTypeId: Id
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
  receptionType: number | string
  /** Names of the chosen items, by field. */
  names: Record<string, string>
  VisitTheme: string
  JobRequire: string
}

export const newStep = (): ProcessStep => ({
  StrokeName: '',
  StartDate: currentFormatDate('y/m/d h:i'),
  StrokePlaceName: '',
  people: { 1: [], 2: [], 3: [] },
  open: true,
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
  receptionType: '',
  names: {},
  VisitTheme: '',
  JobRequire: '',
})

/** For each incomplete step, the message about the first thing that is missing. */
export const stepsLack = (steps: ProcessStep[]) =>
  steps.flatMap(
    (step) =>
      lacking([
        [step.StrokeName, '请输入接待流程名称'],
        [step.StartDate, '请选择接待时间'],
        [step.StrokePlaceName, '请输入接待地点'],
        ...stepRoles.map(([role, name]) => [step.people[role], `请选择${name}`] as const),
      ]) ?? [],
  )

/** The messages that keep a plan from being sent: one, or one for each incomplete step. */
export function planLacks(plan: PlanDraft) {
  const visit = lacking([
    [plan.ProjectName, '请输入接待项目'],
    [plan.VisitUnit, '请输入来访单位'],
    [plan.VisitDate, '请选择来访时间'],
    [plan.VisitNum, '请输入来访人数'],
    [isNumber(plan.VisitNum), '请输入正确的来访人数'],
    [Number(plan.VisitNum) >= 1, '来访人数不能小于一人'],
    [plan.steps, '最少需一条接待流程'],
  ])
  if (visit) return [visit]
  const steps = stepsLack(plan.steps)
  if (steps.length) return steps
  const rest = lacking([
    [plan.staff, '请选择接待人员'],
    [plan.receptionType, '请选择接待属性'],
    [plan.VisitTheme, '请输入来访主题'],
    [plan.JobRequire, '请输入工作要求'],
  ])
  return rest ? [rest] : []
}

/** The plan as the service takes it. */
export function planFields(draft: PlanDraft): NewPlan {
  const { steps, staff, receptionType, names: _names, ...plan } = draft
  return {
    ...plan,
    VisitTheme: htmlEncode(plan.VisitTheme),
    JobRequire: htmlEncode(plan.JobRequire),
    ReceptionTypeId: receptionType,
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
