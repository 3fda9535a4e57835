/*
 * Takes a reception plan from draft to stored plan and checks what the service hands back. The
 * draft becomes plan fields, then form data, then the text fields a handler gets, and the admin
 * stores it. Both tests start from the id of that stored plan.
 */
import { beforeEach, expect, test } from 'vitest'
import { formFields } from '../../frame/sui'
import { newPlan, newStep, planFields, type PlanDraft } from '../../module/reception/plan'
import { startAnew } from '../school/core'
import { personByAccount } from '../school/people'
import { service as reception } from './index'
import { readFields } from '../school/server'

const [admin, leader, teacher, teacher2, section] = ['admin', 'leader', 'teacher', 'teacher2', 'section'].map(
  personByAccount,
) as [Who, Who, Who, Who, Who]
type Who = ReturnType<typeof personByAccount>
const picked = (...people: Who[]) => people.map(({ UserId, UserName }) => ({ UserId, UserName, Level: 6 }))

// Makes the `seeded` stores forget their data, which is built again on its next use.
beforeEach(startAnew)

/**
 * The keys of `people` are parts in a step: 1 comes back as the principal, 2 as links with
 * `UserType` 1, and 3 as links with `UserType` 2. The teacher is in `staff` twice, so a grade
 * can't be told by the person alone.
 */
const draft = (): PlanDraft => ({
  ...newPlan(),
  ProjectName: '友好学校来访',
  VisitNum: '007',
  VisitTheme: '<p>A &amp; B</p>',
  steps: [
    {
      ...newStep(),
      StrokeName: '迎宾',
      people: { 1: picked(leader), 2: picked(teacher, section), 3: picked(teacher2) },
    },
    { ...newStep(), StrokeName: '座谈', people: { 1: picked(section), 2: picked(leader), 3: picked(teacher) } },
  ],
  staff: [
    { UserId: teacher.UserId, UserTypeId: '1', UserTypeName: '礼仪引导' },
    { UserId: teacher.UserId, UserTypeId: '3', UserTypeName: '讲解介绍' },
  ],
  receptionType: '2',
})

async function sendPlan() {
  type Fields = Parameters<(typeof reception)['ReceptionCommon/AddReceptionMain']>[0]
  const arrived = readFields(formFields(planFields(draft()))) as unknown as Fields
  await reception['ReceptionCommon/AddReceptionMain'](arrived, admin)
  // Relies on the list having the newest plan first, as the id is taken from there.
  const [newest] = await reception['ReceptionCommon/GetMyReceptionMainList']({ pageIndex: '1' }, admin)
  return String(newest!.Id)
}

test('a plan keeps everybody at their step and in their part on its way through the form', async () => {
  const plan = await reception['ReceptionCommon/GetReceptionMainDetail']({ receptionMainId: await sendPlan() }, leader)
  // Further fields are ignored, but arrays must agree in length and order: `FlowList` needs
  // exactly these two steps.
  expect(plan).toMatchObject({
    VisitNum: '7',
    VisitTheme: '<p>A &amp; B</p>',
    ReceptionTypeName: '兄弟学校交流',
    IsImplement: false,
    FlowList: [
      {
        StrokeName: '迎宾',
        PrincipalUserName: leader.UserName,
        FlowUserLinkList: [
          { UserType: 1, UserName: teacher.UserName },
          { UserType: 1, UserName: section.UserName },
          { UserType: 2, UserName: teacher2.UserName },
        ],
      },
      { StrokeName: '座谈', PrincipalUserName: section.UserName },
    ],
  })
})

test('grades belong to the staff types of their plan', async () => {
  const receptionMainId = await sendPlan()
  const levels = async () =>
    (await reception['ReceptionCommon/GetReceptionLevelList']({ receptionMainId, pageIndex: '0' }, admin)).map(
      ({ UserTypeId, Level }) => [UserTypeId, Level],
    )
  expect(await levels()).toEqual([
    [1, 0],
    [3, 0],
  ])
  // `Id` is the staff type here, so grading type 3 leaves the same teacher's type 1 at 0.
  await reception['ReceptionCommon/BatchEditUserLevel'](
    { ReceptionMainId: receptionMainId, UserLevelList: [{ Id: '3', Level: '2' }] },
    admin,
  )
  expect(await levels()).toEqual([
    [1, 0],
    [3, 2],
  ])
})
