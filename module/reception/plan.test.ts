/*
 * Checks which messages `planLacks` gives for a plan, by spoiling one complete plan in different
 * ways. The rows that spoil several fields at once pin down the order of the checks: visit, steps,
 * then the rest.
 */
import { expect, test } from 'vitest'
import { newPlan, newStep, planLacks, type PlanDraft, type ProcessStep } from './plan'

const somebody = [{ UserId: 1, UserName: '林雅琴', Level: 2 }]
const step = (changes: Partial<ProcessStep> = {}): ProcessStep => ({
  ...newStep(),
  StrokeName: '迎宾',
  StrokePlaceName: '学校正门',
  people: { 1: somebody, 2: somebody, 3: somebody },
  ...changes,
})
const unnamed = step({ StrokeName: '' })
/**
 * Lacks both assistants and participants, yet yields one message, since a step reports only its
 * first gap.
 */
const unaided = step({ people: { 1: somebody, 2: [], 3: [] } })

// Each row holds the changes, then the expected messages; none means the plan can be sent. With
// two faulty steps out of three, both are told, but the empty staff isn't, as it is checked only
// after the steps pass.
test.each<[Partial<PlanDraft>, ...string[]]>([
  [{}],
  [{ VisitNum: '007' }],
  [{ ProjectName: '', VisitNum: '' }, '请输入接待项目'],
  [{ VisitNum: '', steps: [unnamed] }, '请输入来访人数'],
  [{ VisitNum: '12.5' }, '请输入正确的来访人数'],
  [{ VisitNum: '0' }, '来访人数不能小于一人'],
  [{ steps: [unnamed, step(), unaided], staff: [] }, '请输入接待流程名称', '请选择协助人'],
  [{ staff: [], receptionType: '' }, '请选择接待人员'],
  [{ receptionType: '', VisitTheme: '' }, '请选择接待属性'],
  [{ VisitTheme: '' }, '请输入来访主题'],
  [{ JobRequire: '' }, '请输入工作要求'],
])('a plan with %j is told: %j', (changes, ...told) => {
  // Has everything that is required, so any message comes from the changes laid over it.
  const complete: PlanDraft = {
    ...newPlan(),
    ProjectName: '来访',
    VisitUnit: '实验小学',
    VisitNum: '12',
    steps: [step()],
    staff: [{ UserId: '1', UserTypeId: '1', UserTypeName: '礼仪引导' }],
    receptionType: 1,
    VisitTheme: '交流',
    JobRequire: '提前到岗',
  }
  expect(planLacks({ ...complete, ...changes })).toEqual(told)
})
