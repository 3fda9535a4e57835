/*
 * Lets a head teacher ask a colleague to look after the class, and lets that colleague answer.
 * Requests live in one seeded list, newest first, where each holds the two people as objects next
 * to the display names that are sent out. Adding puts a request with Status 1 at the front;
 * listing, detail and answering then read or change that same record. waitingFor counts the
 * unanswered ones for the message counter of the coursework service.
 */
import { Role } from '../../module/coursework/labels'
import type { HeadTeacherService, MasterReplaceClassRecord } from '../../module/coursework/service'
import { newId, pageOf, Refusal, rightNow, seeded, unescaped, type Handlers } from '../school/core'
import { earlierToday, schoolDay } from '../school/days'
import {
  classes,
  classLedBy,
  headTeacherOf,
  personByAccount,
  personById,
  userRows,
  type Person,
} from '../school/people'
import { need } from './state'

/**
 * Pairs of name and HTML content. The seed picks contents by position, so a new template belongs
 * at the end.
 */
const templates = [
  [
    '外出培训',
    '<p>早读前到班，清点人数。</p><p>课间提醒学生喝水，午休时安排值日生维持纪律。</p><p>放学后带队到校门口。</p>',
  ],
  ['病假', '<p>请负责晨检、午餐和放学路队，有学生不舒服请联系家长和校医室。</p>'],
  ['班会', '<p>周五下午的班会请按班级计划组织，主题和课件在讲台电脑桌面。</p>'],
] as const

/**
 * The stored form adds both people to the record. They are compared by identity, so they must be
 * the same objects the handlers receive as who.
 */
interface Request extends MasterReplaceClassRecord {
  Content: string
  by: Person
  asked: Person
}
/**
 * Creates an unanswered request, Status 1, dated now. The person asking must lead a class, because
 * the class name is read without a check. The seed spreads the result and then overrides
 * CreateTime and Status, an order that matters as the later property wins.
 */
const requestOf = (by: Person, asked: Person, sent: Pick<Request, 'StartDate' | 'Remark' | 'Content'>): Request => ({
  ...sent,
  Id: newId(),
  TeacherClassName: classLedBy(by)!.ClassName,
  ToUserName: asked.UserName,
  CreateUserName: by.UserName,
  CreateTime: rightNow(),
  Status: 1,
  by,
  asked,
})

const state = seeded(() => {
  const [teacher, teacher2, head] = ['teacher', 'teacher2', 'head'].map(personByAccount) as [Person, Person, Person]
  // The template argument is a position in templates: 0, 1 or 2.
  const care = (Remark: string, template: number, StartDate: string) => ({
    Remark,
    Content: templates[template]![1],
    StartDate,
  })
  return {
    requests: [
      {
        ...requestOf(
          headTeacherOf(classes[4]!.ClassId),
          teacher,
          care('参加区数学教研活动，下午返校', 0, schoolDay(3)),
        ),
        CreateTime: earlierToday('08:05'),
      },
      {
        ...requestOf(head, teacher2, care('带孩子到医院复查', 1, schoolDay(-9))),
        CreateTime: schoolDay(-11, '17:32'),
        Status: 2,
      },
      {
        ...requestOf(head, teacher, care('外出听课', 2, schoolDay(-21))),
        CreateTime: schoolDay(-22, '09:15'),
        Status: 3,
      },
    ],
  }
})
/**
 * Counts what still needs an answer from this person; requests the person has made are not
 * included.
 */
export const waitingFor = (who: Person) =>
  state.requests.filter(({ asked, Status }) => asked === who && Status === 1).length

/**
 * Finds a request for one of its two participants. Anybody else gets the same refusal as for an
 * unknown id. The stored object itself is returned, so changes to it last.
 */
function requestFor(who: Person, id: string) {
  const found = state.requests.find(({ Id, by, asked }) => Id === id && (by === who || asked === who))
  if (!found) throw new Refusal('该申请不存在')
  return found
}

/**
 * Handlers keyed by route, with the signed-in person as second argument. In the list, isCreate
 * arrives as text: 'false' selects requests addressed to the person, any other value those the
 * person made.
 */
export const headTeachers: Handlers<HeadTeacherService> = {
  'CourseWorkTeacher/GetMasterClassList': (_, who) =>
    [classLedBy(who)].flatMap((one) => (one ? [{ Id: one.ClassId, ClassName: one.ClassName }] : [])),
  'CourseWorkCommon/GetReplaceTemplateList': () =>
    templates.map(([TemplateName, Content]) => ({ TemplateName, Content })),
  'CourseWorkCommon/GetTeacherList': () => userRows(),
  'CourseWorkTeacher/AddMasterReplaceClassRecord': (sent, who) => {
    need(who, Role.headTeacher)
    // The optional chaining also covers somebody who leads no class: undefined differs from the
    // sent id and is refused.
    if (classLedBy(who)?.ClassId !== sent.TeacherClassId) throw new Refusal('您不是该班的班主任')
    if (sent.ToUserId === who.UserId) throw new Refusal('不能请自己代班')
    state.requests.unshift(
      requestOf(who, personById(sent.ToUserId), {
        StartDate: sent.StartDate,
        Remark: sent.Remark,
        Content: unescaped(sent.Content),
      }),
    )
  },
  'CourseWorkTeacher/GetMasterReplaceClassList': ({ pageIndex, isCreate }, who) =>
    pageOf(
      state.requests.filter((one) => (isCreate === 'false' ? one.asked : one.by) === who),
      pageIndex,
    ),
  'CourseWorkTeacher/GetMasterClassDetail': ({ id }, who) => {
    const found = requestFor(who, id)
    // IsCreate depends on who is looking, so it is added to a copy and not stored.
    return { ...found, IsCreate: found.by === who }
  },
  'CourseWorkTeacher/DealMasterReplaceClass': ({ Id, Status }, who) => {
    const found = requestFor(who, Id)
    // requestFor lets the creator through as well, so the addressee is checked again here. A
    // request can be answered once, while its Status is still 1.
    if (found.asked !== who || found.Status !== 1) throw new Refusal('该申请已处理')
    found.Status = Number(Status)
  },
}
