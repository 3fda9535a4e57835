/*
 * Manages reception plans for visitors in memory: who made a plan, who helps at which step, who
 * has confirmed it and how each kind of staff was graded. Authors and participants are treated
 * differently, since authors remind and grade, while participants confirm. A person belongs to a
 * plan by appearing in a step or in the staff list, and peopleOf derives this each time, so no
 * separate member list can go stale. Opening the detail already records a confirmation, so that
 * reading call changes the state.
 */
import { formatDate } from '../../frame/date'
import type { EditType, ReceptionService } from '../../module/reception/service'
import { byId, type Handlers, newId, pageOf, Refusal, rightNow, seeded, unescaped } from '../school/core'
import { schoolDay } from '../school/days'
import type { ToDos } from '../school/pages'
import { personById, personNamed, userRows, type Person, type Roles } from '../school/people'
import { venues } from '../school/rooms'

export const roles: Roles = { staff: '001', admin: '002', leader: '001,002' }

// prettier-ignore
export const todos: ToDos = {
  admin: [
    [1, 'receivenotification', '省级义务教育优质均衡发展现场评估的接待方案已下发，请查看'],
    [8, 'receivenotification', '临江实验小学来访的接待方案已下发，请查看'],
  ],
  leader: [
    [1, 'receivenotification', '省级义务教育优质均衡发展现场评估的接待方案已下发，请查看'],
  ],
}

/**
 * The id of a type is its position plus 1, both in the lists sent out and in the plans: '2' means
 * 兄弟学校交流. New entries belong at the end, or stored ids change their meaning. The same goes for
 * staffTypes.
 */
const types = ['上级检查', '兄弟学校交流', '专家指导', '境外来访', '家长开放日']
const staffTypes = ['礼仪引导', '会务保障', '讲解介绍', '摄影宣传', '餐饮服务', '车辆安排']

/**
 * The seeds use UserType '1' for assistants of the person in charge and '2' for the others
 * involved.
 */
interface Step {
  StrokeName: string
  StrokeDateTime: string
  StrokePlaceName: string
  PrincipalUserId: string
  FlowUserList: { UserType: string; UserId: string }[]
}

/**
 * typeId and UserTypeId are ids as text, counted from 1, and the lists of `done` hold user ids
 * under the keys 1, 2 and 3.
 */
interface Plan {
  Id: number
  author: string
  CreateTime: string
  ProjectName: string
  VisitUnit: string
  Leader: string
  VisitDate: string
  VisitNum: string
  VisitTheme: string
  JobRequire: string
  typeId: string
  steps: Step[]
  staff: { UserTypeId: string; UserId: string }[]
  /** Who has read the plan, done their work and is in place. */
  done: Record<EditType, string[]>
  /** Grade by staff type; 0 while ungraded. */
  levels: Record<string, number>
}

const idOf = (name: string) => personNamed(name).UserId

/**
 * day is relative to today, and below zero the visit is over. Without an author, the default in
 * makePlans applies.
 */
type PlanSeed = [day: number, name: string, unit: string, leader: string, count: number, type: number, author?: string]

// prettier-ignore
const seeds: PlanSeed[] = [
  [4, '省级义务教育优质均衡发展现场评估', '省教育厅基础教育处评估组', '沈立群', 12, 1],
  [2, '新加坡姊妹学校师生交流周：课堂体验、非遗手作与联合合唱', '新加坡圣安德烈小学', '林美玲', 36, 4],
  [1, '区教师发展中心“课堂革命”专项指导', '学林区教师发展中心', '方志明', 8, 3],
  [-5, '书香校园建设经验交流', '临江实验小学', '赵慧', 15, 2],
  [-8, '食堂与食品安全专项检查', '学林区市场监督管理局', '孟凡', 5, 1],
  [-12, '一年级家长开放日', '一年级家长代表', '李女士', 80, 5],
  [-17, '山区结对学校跟岗学习', '云岭乡中心小学', '杨文山', 10, 2],
  [-22, '劳动教育基地授牌仪式', '青木市教育局', '蒋华', 6, 1, '陈国栋'],
  [-28, '德国汉堡教师代表团来访', '汉堡市教育代表团', 'Anna Keller', 9, 4],
  [-34, '科学教育专家进校指导', '师范大学教育学院', '顾明达', 3, 3],
  [-42, '智慧校园建设观摩', '城西教育集团', '胡晓', 22, 2],
  [-50, '校车与交通安全联合检查', '市交警支队', '韩磊', 4, 1],
  [-59, '艺术团联合排练', '市少年宫', '白雪松', 28, 2],
  [-69, '办学行为规范检查', '学林区教育局督导室', '丁志远', 6, 1],
]

/** By type of visit: its purpose, and what the guests are shown in which place. */
const visits: [theme: string, tour: string, place: string][] = [
  ['对照标准查看资料和现场，听取学校汇报。', '实地查看', '教学楼、食堂与操场'],
  ['了解学校的做法，<strong>走进课堂</strong>，与老师们面对面交流。', '校园参观与随堂听课', '博学楼'],
  ['听课、评课，并与教研组长座谈。', '随堂听课', '录播教室'],
  ['体验中国小学的一天，和同学们一起上课、做手工。', '课堂体验', '美术教室（艺体楼一楼）'],
  ['走进教室，看看孩子在学校怎样学习和生活。', '进班听课', '各班教室'],
]

function makePlans() {
  // Ids run downwards from 900, so the first seed has the highest. The index also varies the
  // plans: every third one from the first has a closing talk, and those with an odd index have
  // catering staff.
  return seeds.map(([day, ProjectName, VisitUnit, Leader, count, typeId, author = '周敏'], k): Plan => {
    // Defined inside the loop because it takes the day of the visit from the current seed.
    const step = (
      time: string,
      StrokeName: string,
      place: string,
      head: string,
      assistants: string[],
      others: string[],
    ): Step => ({
      StrokeName,
      StrokeDateTime: schoolDay(day, time),
      StrokePlaceName: place,
      PrincipalUserId: idOf(head),
      FlowUserList: [
        ...assistants.map((name) => ({ UserType: '1', UserId: idOf(name) })),
        ...others.map((name) => ({ UserType: '2', UserId: idOf(name) })),
      ],
    })
    const [theme, tour, place] = visits[typeId - 1]!
    // Starts with empty confirmations and grades, since peopleOf and typesOf need the finished
    // steps and staff before these can be filled in below.
    const plan: Plan = {
      Id: 900 - k,
      author: idOf(author),
      CreateTime: schoolDay(day - 6, '10:20'),
      ProjectName,
      VisitUnit,
      Leader,
      VisitDate: schoolDay(day, '08:40'),
      VisitNum: String(count),
      VisitTheme: `<p>${theme}</p>`,
      JobRequire:
        '<ol><li>提前<strong>二十分钟</strong>到岗</li><li>佩戴工作牌，统一着装</li><li>活动结束后当天上交影像资料</li></ol>',
      typeId: String(typeId),
      steps: [
        step('08:40', '迎宾与签到', '学校正门', '林雅琴', ['唐嘉怡', '白露'], ['谢长江']),
        step('09:10', tour, place, '朱海燕', ['田晓东'], ['欧阳若曦', '丁一凡', '石磊']),
        ...(k % 3
          ? []
          : [step('10:30', '座谈交流', venues[0]!.name, '陈国栋', ['周敏', '吴晓燕'], ['宋玉兰', '萧振宇', '叶婉清'])]),
      ],
      staff: [
        ['1', '白露'],
        ['1', '唐嘉怡'],
        ['2', '高峰'],
        ['2', '罗秀英'],
        ['3', '唐嘉怡'],
        ['4', '范文涛'],
        ...(k % 2 ? [['5', '梁慧']] : []),
      ].map(([UserTypeId, name]) => ({ UserTypeId: UserTypeId!, UserId: idOf(name!) })),
      done: { 1: [], 2: [], 3: [] },
      levels: {},
    }
    const people = peopleOf(plan)
    // Nearly everybody has confirmed past visits, and few people the coming ones.
    const some = (rest: number) => people.filter((_, i) => (day < 0 ? i % 9 !== rest : i % 4 === rest))
    // For a coming visit, the people at 2, 6, 10 and so on have read the plan, those at 3, 7, 11
    // have done their work, and nobody is in place. For a past one everybody has read it, and the
    // people at 3, 12 and so on lack the other two confirmations.
    plan.done = { 1: day < 0 ? people : some(2), 2: some(3), 3: day < 0 ? some(3) : [] }
    // Grades run 1, 2, 3 and then start again. The limit is -5 and not 0, so the visit five days
    // ago is over but still ungraded and leaves something to grade.
    plan.levels = Object.fromEntries(typesOf(plan).map((id, i) => [id, day < -5 ? (i % 3) + 1 : 0]))
    return plan
  })
}

/**
 * Somebody who helps at two steps and is also on the staff counts once. The order is that of first
 * appearance, steps before staff, and the status lists are paged in it.
 */
const peopleOf = (plan: Plan) => [
  ...new Set([
    ...plan.steps.flatMap((step) => [step.PrincipalUserId, ...step.FlowUserList.map((one) => one.UserId)]),
    ...plan.staff.map((one) => one.UserId),
  ]),
]
/**
 * Each kind of staff once, in the order of the staff list; grades are given per kind and not per
 * person.
 */
const typesOf = (plan: Plan) => [...new Set(plan.staff.map((one) => one.UserTypeId))]

const state = seeded(() => ({ plans: makePlans() }))

const own = (who: Person) => state.plans.filter((plan) => plan.author === who.UserId)
/**
 * The author isn't included unless a step or the staff list names them as well.
 */
const joined = (who: Person) => state.plans.filter((plan) => peopleOf(plan).includes(who.UserId))

const find = (id: string) => byId(state.plans, id, '方案不存在或已被删除')
/**
 * Guards the calls that are reserved for the author. An unknown plan is dealt with by find before
 * authorship is compared.
 */
function findOwn(id: string, who: Person) {
  const found = find(id)
  if (found.author !== who.UserId) throw new Refusal('只有方案的制定人可以操作')
  return found
}

/**
 * Records a confirmation once, however often it is sent, and returns whether the person belongs to
 * the plan. Callers use the result differently: the detail goes on after false, while
 * EditReceptionUserLink refuses.
 */
function mark(plan: Plan, type: EditType, who: Person) {
  if (!peopleOf(plan).includes(who.UserId)) return false
  if (!plan.done[type].includes(who.UserId)) plan.done[type].push(who.UserId)
  return true
}

const nameOf = (id: string) => personById(id).UserName
/**
 * Brings sent times into one stored form, down to the second.
 */
const stored = (time: string) => formatDate('y-m-dTh:i:s', time)
/**
 * An id outside the list gives an empty name and no error.
 */
const typeName = (plan: Plan) => types[Number(plan.typeId) - 1] ?? ''
const staffTypeName = (id: string) => staffTypes[Number(id) - 1] ?? ''

export const service: Handlers<ReceptionService> = {
  'ReceptionCommon/GetMyJoinReceptionMainList': ({ pageIndex, top }, who) => {
    const plans = joined(who)
    // A top of zero or none at all leads to the paged list; otherwise the first plans are cut off
    // and the page is ignored.
    return (Number(top) ? plans.slice(0, Number(top)) : pageOf(plans, pageIndex)).map((plan) => ({
      Id: plan.Id,
      ProjectName: plan.ProjectName,
      VisitUnit: plan.VisitUnit,
      AwardTime: plan.VisitDate,
      CreateUserName: nameOf(plan.author),
      IsRead: plan.done[1].includes(who.UserId),
    }))
  },
  'ReceptionCommon/GetReceptionMainDetail': ({ receptionMainId }, who) => {
    // Being shown the detail counts as having read it: mark adds the caller under 1, and the join
    // list then reports IsRead.
    const plan = find(receptionMainId)
    // People who aren't in the plan have nothing to confirm.
    const waits = mark(plan, 1, who)
    // The stored fields are spread first, and the names that belong to their ids are added. For
    // somebody outside the plan both flags are true, so there is nothing left to confirm.
    return {
      ...plan,
      FlowList: plan.steps.map((step) => ({
        ...step,
        PrincipalUserName: nameOf(step.PrincipalUserId),
        FlowUserLinkList: step.FlowUserList.map((one) => ({
          UserType: Number(one.UserType),
          UserName: nameOf(one.UserId),
        })),
      })),
      UserLinkStr: typesOf(plan)
        .map((id) => {
          // Gives one paragraph per kind of staff, with its name in bold and the people joined by
          // 、 behind it.
          const names = plan.staff.filter((one) => one.UserTypeId === id).map((one) => nameOf(one.UserId))
          return `<p><strong>${staffTypeName(id)}</strong>：${names.join('、')}</p>`
        })
        .join(''),
      ReceptionTypeName: typeName(plan),
      IsImplement: !waits || plan.done[2].includes(who.UserId),
      IsInPlace: !waits || plan.done[3].includes(who.UserId),
    }
  },
  'ReceptionCommon/EditReceptionUserLink': ({ Id, EditType }, who) => {
    // EditType arrives as text and must become 1, 2 or 3, since `done` has lists under these keys
    // only.
    if (!mark(find(Id), Number(EditType) as EditType, who)) throw new Refusal('您不在此接待方案中')
  },
  'ReceptionCommon/GetReceptionTypeList': () => types.map((TypeName, i) => ({ Id: i + 1, TypeName })),
  'ReceptionCommon/GetUserList': () => userRows(),
  'ReceptionCommon/GetReceptionUserTypeList': () => staffTypes.map((UserTypeName, i) => ({ Id: i + 1, UserTypeName })),
  'ReceptionCommon/AddReceptionMain': (sent, who) => {
    // Converts what was sent into the form the seeds have. Steps without helpers get an empty
    // list, because peopleOf goes through it, and the head count passes through Number, so '012'
    // is kept as '12'. No grades are stored yet, and the level list reports them as 0.
    const plan: Plan = {
      Id: Number(newId()),
      author: who.UserId,
      CreateTime: rightNow(),
      ProjectName: sent.ProjectName,
      VisitUnit: sent.VisitUnit,
      Leader: sent.Leader,
      VisitDate: stored(sent.VisitDate),
      VisitNum: String(Number(sent.VisitNum)),
      VisitTheme: unescaped(sent.VisitTheme),
      JobRequire: unescaped(sent.JobRequire),
      typeId: sent.ReceptionTypeId,
      steps: sent.AddFlowList.map((step) => ({
        ...step,
        StrokeDateTime: stored(step.StrokeDateTime),
        FlowUserList: step.FlowUserList ?? [],
      })),
      staff: sent.UserList,
      done: { 1: [], 2: [], 3: [] },
      levels: {},
    }
    state.plans.unshift(plan)
  },
  'ReceptionCommon/GetMyReceptionMainList': ({ pageIndex }, who) =>
    pageOf(own(who), pageIndex).map((plan) => ({ ...plan, ReceptionTypeName: typeName(plan) })),
  'ReceptionCommon/GetReceptionUserStatusList': ({ pageIndex, receptionMainId, status, type }) => {
    const plan = find(receptionMainId)
    const done = plan.done[Number(type) as EditType]
    // Status '1' lists those who have given the confirmation asked for by type; another value
    // lists those who still owe it.
    return pageOf(
      peopleOf(plan).filter((id) => done.includes(id) === (status === '1')),
      pageIndex,
    ).map((UserId) => ({
      UserId,
      UserName: nameOf(UserId),
      ProjectName: plan.ProjectName,
      StartTime: plan.VisitDate,
    }))
  },
  'ReceptionCommon/ReceptionRemind': ({ ReceptionMainId, UserList }, who) => {
    const people = peopleOf(findOwn(ReceptionMainId, who))
    // One person from outside the plan is enough to refuse the whole reminder.
    if (!UserList.every((id) => people.includes(id))) throw new Refusal('所选人员不在方案中')
  },
  'ReceptionCommon/GetMyReceptionList': ({ isMyJoin }, who) => (isMyJoin === 'true' ? joined(who) : own(who)),
  'ReceptionCommon/GetReceptionLevelList': ({ receptionMainId }) => {
    const plan = find(receptionMainId)
    return typesOf(plan).map((id) => ({
      UserTypeId: Number(id),
      UserTypeName: staffTypeName(id),
      Level: plan.levels[id] ?? 0,
    }))
  },
  'ReceptionCommon/BatchEditUserLevel': ({ ReceptionMainId, UserLevelList }, who) => {
    // levels is the plan's own object and not a copy, so writing to it grades the stored plan.
    // Kinds that aren't in the sent list keep their grade.
    const { levels } = findOwn(ReceptionMainId, who)
    for (const { Id, Level } of UserLevelList) levels[Id] = Number(Level)
  },
}
