import { Role } from '../../module/annualcheck/labels'
import type { GroupLeader, Span } from '../../module/annualcheck/service'
import { byId, moment, Refusal, rightNow, seeded } from '../school/core'
import { terms } from '../school/lessons'
import { accounts, personByAccount, personNamed, staff, type Person } from '../school/people'

// The seeded assessments, their state, and the roles of people in them.

export interface Claim {
  Id: string
  UserId: string
  problem: string
  score: number
  photos: string[]
  status: 1 | 2 | 3
}

/** Keyed by user id. */
type ByUser<T> = Record<string, T>

export interface Check {
  Id: string
  CheckTitle: string
  template: string
  CreateTime: string
  creator: string
  /** Departments. */
  groups: string[]
  admins: string[]
  leaders: GroupLeader[]
  dates: Span[]
  /** Number of stages that are already over in the seed data. */
  past: number

  // What users have done, by their ids. Answers are keyed by question, choices by person.
  answers: ByUser<Record<string, string>>
  claims: Claim[]
  /** Keyed by the person who is scored. */
  scores: ByUser<{ answers: Record<string, string>; opinion?: string }>
  recommended: ByUser<ByUser<boolean>>
  /** Reported members, by group. */
  reported: Record<string, string[]>
  named: string[]
  agreed: ByUser<ByUser<number>>
  voted: ByUser<ByUser<number>>
  /** Opinions on the public list (1) and on the own result (2). */
  opinions: Record<1 | 2, ByUser<string>>
  comments: ByUser<ByUser<string>>
  levels: ByUser<{ level: string; opinion: string }>
}

export type NewCheck = Pick<
  Check,
  'Id' | 'CheckTitle' | 'template' | 'CreateTime' | 'creator' | 'groups' | 'admins' | 'leaders' | 'dates'
>
export const begun = (check: NewCheck, past = 0): Check => ({
  ...check,
  past,
  answers: {},
  claims: [],
  scores: {},
  recommended: {},
  reported: {},
  named: [],
  agreed: {},
  voted: {},
  opinions: { 1: {}, 2: {} },
  comments: {},
  levels: {},
})

export const stageNames = ['自评', '小组互评', '全校互评', '投票表决', '终审签字']

/** 1 running, 2 over, 3 not started. */
export function statusOf({ dates }: Check, stage: number) {
  const { StartDate, EndDate } = dates[stage - 1]!
  return rightNow() < StartDate ? 3 : rightNow() <= EndDate ? 1 : 2
}

/**
 * Whether somebody has done their part of a stage by default: everybody in stages that are over in the seed data, and
 * people without an account as soon as a stage begins.
 */
export const doneBy = (check: Check, stage: number, who: Person) =>
  check.past >= stage || (!accounts[who.UserName] && statusOf(check, stage) !== 3)

export const departments = () =>
  staff().filter(({ Depart }, i, all) => !['1', '9'].includes(Depart) && all[i - 1]?.Depart !== Depart)
/** Members of a group. The first one leads it. */
export const membersOf = (group: string) => staff().filter(({ Depart }) => Depart === group)
export const leadsGroup = (check: Check, who: Person) =>
  check.groups.includes(who.Depart) && membersOf(who.Depart)[0] === who
export const groupsReportedBy = (check: Check, who: Person) =>
  check.leaders.filter(({ UserId }) => UserId === who.UserId).map(({ CheckGroupId }) => String(CheckGroupId))
export const assessed = (check: Check) => check.groups.flatMap(membersOf)

/** Whether somebody sees the assessment: assessed people, group leaders, and roles that see all of them. */
export const concerns = (check: Check, who: Person) =>
  check.groups.includes(who.Depart) ||
  groupsReportedBy(check, who).length > 0 ||
  Object.values(Role).some((code) => holdsRole(who, code))

const groupLeaders = (groups: string[]): GroupLeader[] =>
  groups.map((CheckGroupId, i) => {
    const { UserId, UserName } = personNamed(i < 2 ? '周敏' : '黄志强')
    return { CheckGroupId, UserId, UserName }
  })

/** One assessment in each stage, and those of earlier years. */
function firstChecks() {
  const year = Math.floor(terms()[0]!.Id / 2)
  const nameOf = (ago: number, what: string) => `${year - ago}-${year - ago + 1}学年${what}`
  const now: [title: string, stage: number, template: string, ago: number][] = [
    [nameOf(0, '教师年度考核'), 1, '1', 0],
    [nameOf(0, '师德师风考核'), 2, '2', 0],
    [nameOf(0, '教学常规考核'), 3, '1', 0],
    [nameOf(0, '教科研工作考核'), 4, '1', 0],
    [nameOf(1, '教师年度考核'), 5, '1', 0],
  ]
  const before = Array.from({ length: 8 }, (_, i): (typeof now)[number] => [
    nameOf(i + 2, '教师年度考核'),
    6,
    '1',
    (i + 1) * 365,
  ])
  const groups = departments()
    .map(({ Depart }) => Depart)
    .filter((group) => Number(group) > 4)
  return [...now, ...before].map(([CheckTitle, present, template, ago], i) => {
    // Each stage takes ten days. The current one is half over.
    const day = (stage: number) => (stage - present) * 10 - 4 - ago
    const check = begun(
      {
        Id: String(i + 1),
        CheckTitle,
        template,
        CreateTime: moment(day(1) - 6, '16:20'),
        creator: personByAccount('admin').UserId,
        groups,
        admins: ['朱海燕', '高峰', '黄志强'].map((name) => personNamed(name).UserId),
        leaders: groupLeaders(groups),
        dates: [1, 2, 3, 4, 5].map((stage) => ({
          StartDate: moment(day(stage), '08:00'),
          EndDate: moment(day(stage) + 9, '18:00'),
        })),
      },
      present - 1,
    )
    check.claims = assessed(check)
      .filter((who) => Number(who.UserId) % 4 === 0 || (present > 1 && accounts[who.UserName]))
      .flatMap(({ UserId }) =>
        [0, 1].slice(Number(UserId) % 2).map((n) => ({
          Id: `${i + 1}-${UserId}-${n}`,
          UserId,
          problem: String(101 + ((Number(UserId) + n) % 4)),
          score: 1 + ((Number(UserId) + n) % 3),
          photos: ['attend/certificate.svg', `notice-${(Number(UserId) % 12) + 1}.svg`].slice(n),
          status: present > 2 ? (Number(UserId) % 5 ? 2 : 3) : 1,
        })),
      )
    return check
  })
}

/** The newest first. */
export const state = seeded(() => ({ checks: firstChecks() }))

export const checkOf = (id: string) => byId(state.checks, id, '该考核不存在')
/** The assessment, if this stage is running. */
export function running(id: string, stage: number) {
  const check = checkOf(id)
  if (statusOf(check, stage) !== 1) throw new Refusal(`${stageNames[stage - 1]}不在进行中`)
  return check
}
/** Groups can also be evaluated between their own stage and the ones before and after it. */
export function amongGroups(id: string) {
  const check = checkOf(id)
  if (statusOf(check, 1) !== 2 || statusOf(check, 3) !== 3) throw new Refusal('小组互评不在进行中')
  return check
}
export function need(holds: boolean | undefined) {
  if (!holds) throw new Refusal('您没有该操作的权限')
}
export const holdsRole = (who: Person, code: string) => who.roles.annualcheck?.includes(code)
export const nameOf = ({ UserId, UserName }: Person) => ({ UserId, UserName })
