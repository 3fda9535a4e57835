/*
 * Works out from a user's standing and role text what an annual check shows them: rows with states
 * and buttons for the home screen, and buttons with one state for a card in a list. Both exported
 * functions first join the standing with the facts from `rolesIn`, then test the conditions of a
 * table against them. `rows` serves `stageRows` and `cardDeeds` serves `checkCard`, and their
 * rules differ in places, so a change to one table doesn't reach the other. Nothing here keeps
 * state between calls.
 */
import approve from '../../img/home/approve.svg?raw'
import draft from '../../img/home/draft.svg?raw'
import feedback from '../../img/home/feedback.svg?raw'
import grading from '../../img/home/grading.svg?raw'
import members from '../../img/home/members.svg?raw'
import publish from '../../img/home/publish.svg?raw'
import ranking from '../../img/home/ranking.svg?raw'
import score from '../../img/home/score.svg?raw'
import selection from '../../img/home/selection.svg?raw'
import vote from '../../img/home/vote.svg?raw'
import type { State } from '../../frame/states'
import { hasId, sameId } from '../../frame/text'
import { Role } from './labels'
import type { StageDates, Standing } from './service'

// Which stages of an assessment the user sees, and which buttons they have. The tables below are the rules.

/** How far the assessment has come, and the user's part in it. */
type Facts = Standing & ReturnType<typeof rolesIn>
/**
 * `role` is one text that may hold several codes, such as `003,004`, and a role counts when its
 * code occurs anywhere in it. Codes must therefore not be part of one another.
 */
const rolesIn = ({ MemberType, IsGroupMasterLeader }: Standing, role: string) => {
  // With `MemberType` 0 and `IsGroupMasterLeader` set, `inGroup` is false but `isAssessed` is
  // still true.
  const inGroup = hasId([1, 4], MemberType)
  return {
    inGroup,
    leadsGroup: sameId(MemberType, 4),
    isAssessed: inGroup || Boolean(IsGroupMasterLeader),
    votes: role.includes(Role.voter),
    signs: role.includes(Role.signer),
    scoresLeaders: role.includes(Role.leaderScorer),
  }
}

/** A list of alternatives: one of them must match in all fields that it names. */
type When = Partial<Facts>[]
/** Services may leave out a flag that is false, and send codes as texts. */
const matches = (fact: unknown, value: unknown) =>
  typeof value === 'boolean' ? Boolean(fact) === value : sameId(fact, value)
/**
 * An empty alternative `{}` names no field and so holds for everybody, while an empty list holds
 * for nobody. The tables use `[{}]` for always. Example: `[{ GroupStatus: 1 }, { SchoolStatus: 3
 * }]` holds at group 2, school 3 by its second alternative.
 */
const holds = (facts: Facts, when: When) =>
  when.some((all) => Object.entries(all).every(([name, value]) => matches(facts[name as keyof Facts], value)))

/** A button of a stage. */
interface Deed {
  text: string
  /** Route of the screen that it opens. */
  to: string
  /** Mode of that screen. */
  type?: number
  when: When
  /** When the button is shown but disabled. */
  idle?: When
}
const deedsOf = (facts: Facts, deeds: Deed[]) =>
  deeds
    .filter(({ when }) => holds(facts, when))
    .map(({ text, to, type, idle = [] }) => ({ text, to, type, idle: holds(facts, idle) }))

/**
 * The numbers are not in order of time: 3 comes before 1, and 1 before 2. Compare them by
 * equality, never by size.
 */
const [running, over, ahead] = [1, 2, 3]
const states: Record<number, State> = { [running]: ['进行中'], [over]: ['已结束', 'past'], [ahead]: ['未开始', 'past'] }

/** Reporting and scoring the leaders are over when the school stage begins, even while the group stage still runs. */
const besideGroups = ({ GroupStatus, SchoolStatus }: Facts) => [
  ...(sameId(GroupStatus, running) ? [running] : []),
  ...(sameId(GroupStatus, over) || sameId(SchoolStatus, running) ? [over] : []),
  ...(sameId(GroupStatus, ahead) ? [ahead] : []),
]

interface StageRow {
  /**
   * Matched with `CheckDateType` of the dates. Several rows may share a stage, as those of the
   * group stage do, and each then gets the same dates.
   */
  stage: number
  title: string
  picture: string
  /** Who sees the row; by default everybody. */
  of?: Partial<Facts>
  /**
   * Gives codes, not texts. There may be two of them, as from `besideGroups` at group 1 and school
   * 1, which gives 1 and 2, or none.
   */
  status: (facts: Facts) => number[]
  deeds: Deed[]
}

const whileGroups = [{ GroupStatus: running }]
const rows: StageRow[] = [
  {
    stage: 1,
    title: '自评',
    picture: draft,
    status: (facts) => [facts.SelfStatus],
    deeds: [
      { text: '奖项申报', to: 'rewardapply', when: [{ isAssessed: true, SelfStatus: running }] },
      { text: '自评打分', to: 'userdetail', type: 0, when: [{ isAssessed: true, SelfStatus: running }] },
      { text: '查看详情', to: 'selfscore', type: 2, when: [{ isAssessed: true, SelfStatus: over }] },
    ],
  },
  {
    stage: 2,
    title: '小组互评',
    picture: members,
    of: { IsGroupMasterLeader: false },
    // A group leader who has not evaluated matches the second alternative below even at group 2,
    // school 3; `idle` then holds, and the button is disabled. Once the school stage runs, no
    // alternative holds for a leader and the button goes.
    status: (facts) => [facts.GroupStatus],
    deeds: [
      {
        text: '小组评价',
        to: 'teammutual',
        when: [
          { MemberType: 1, SelfStatus: over, GroupStatus: running },
          { MemberType: 4, SelfStatus: over, GroupIsEvaluation: false, SchoolStatus: ahead },
          { inGroup: true, GroupStatus: running, SchoolStatus: ahead },
        ],
        idle: [{ GroupStatus: over }],
      },
    ],
  },
  {
    stage: 2,
    title: '组员考核',
    picture: grading,
    of: { leadsGroup: true },
    status: (facts) => [facts.GroupStatus],
    deeds: [
      { text: '奖项审核', to: 'rewardchecklist', type: 1, when: whileGroups },
      { text: '考核打分', to: 'statisticaresult', when: whileGroups },
    ],
  },
  {
    stage: 2,
    title: '评优推荐',
    picture: ranking,
    of: { IsGroupMasterLeader: true },
    status: besideGroups,
    deeds: [{ text: '结果上报', to: 'statisticalreport', when: whileGroups }],
  },
  {
    stage: 2,
    title: '组长考核',
    picture: score,
    of: { scoresLeaders: true },
    status: besideGroups,
    deeds: [
      { text: '奖项审核', to: 'rewardchecklist', type: 2, when: whileGroups },
      {
        text: '评价打分',
        to: 'groupleaderresult',
        when: [...whileGroups, { GroupStatus: over, SchoolStatus: ahead }],
        idle: [{ SchoolStatus: over }],
      },
    ],
  },
  {
    stage: 3,
    title: '全校互评',
    picture: selection,
    status: (facts) => [facts.SchoolStatus],
    deeds: [
      {
        text: '全校评选',
        to: 'schoolmutual',
        when: [{ isAssessed: true, SelfStatus: over, GroupStatus: over, SchoolStatus: running }],
      },
    ],
  },
  {
    stage: 4,
    title: '投票表决',
    picture: vote,
    of: { votes: true },
    status: (facts) => [facts.VoteBallotStatus],
    deeds: [
      {
        text: '投票表决',
        to: 'vote',
        when: [{ SelfStatus: over, GroupStatus: over, SchoolStatus: over, VoteBallotStatus: running }],
      },
    ],
  },
  {
    stage: 5,
    title: '公示名单',
    picture: publish,
    // Without codes the row shows no state. Its button may appear while the vote still runs, once
    // `TLIsFinishVoteBallot` is set.
    status: () => [],
    deeds: [{ text: '点击查看', to: 'publiclist', when: [{ VoteBallotStatus: over }, { TLIsFinishVoteBallot: true }] }],
  },
  {
    stage: 5,
    title: '评价行政',
    picture: feedback,
    of: { IsEvalAdmin: true, signs: true },
    status: (facts) => [facts.AdminiStatus],
    deeds: [
      { text: '评价行政', to: 'evaluateadministrative', when: [{ VoteBallotStatus: over, AdminiStatus: running }] },
    ],
  },
  {
    stage: 5,
    title: '终审签字',
    picture: approve,
    of: { signs: true },
    status: (facts) => [facts.FinalSignatureStatus],
    deeds: [
      { text: '终审签字', to: 'finalsignature', when: [{ VoteBallotStatus: over, FinalSignatureStatus: running }] },
    ],
  },
]

/** The rows of the home screen. A published assessment has only the public list, which can always be opened. */
export function stageRows(standing: Standing, role: string, published = false) {
  const facts = { ...standing, ...rolesIn(standing, role) }
  // For a published assessment neither `of` nor the `when` of the table counts: `[{}]` lets the
  // button appear at every status. The rows are copied, because `rows` is shared by all calls and
  // must stay as it is.
  const wanted = published
    ? rows
        .filter(({ title }) => title === '公示名单')
        .map((row) => ({ ...row, deeds: row.deeds.map((one) => ({ ...one, when: [{}] })) }))
    : rows.filter(({ of = {} }) => holds(facts, [of]))
  // The list of dates leads: its order is the order of the stages, and a stage missing from it has
  // no rows, even for a published assessment. A null or missing list gives an empty result.
  return (standing.CheckDateList ?? []).flatMap((dates: StageDates) =>
    wanted
      .filter(({ stage }) => sameId(stage, dates.CheckDateType))
      .map(({ title, picture, status, deeds }) => ({
        title,
        picture,
        dates,
        states: status(facts).flatMap((code) => (states[code] ? [states[code]] : [])),
        deeds: deedsOf(facts, deeds),
      })),
  )
}

const throughSchool = { SelfStatus: over, GroupStatus: over, SchoolStatus: over }
/**
 * A text that stands here twice has one entry that can be used and one that is always idle. Their
 * conditions exclude each other, as by `SelfStatus` 1 against 2, so a card never shows both. Keep
 * that when changing either.
 */
const cardDeeds: Deed[] = [
  { text: '自我评价', to: 'selfscore', when: [{ inGroup: true, SelfStatus: running }] },
  {
    text: '自我评价',
    to: 'selfscore',
    when: [{ inGroup: true, SelfStatus: over, GroupStatus: ahead }],
    idle: [{}],
  },
  {
    text: '小组互评',
    to: 'teammutual',
    when: [
      { leadsGroup: false, SelfStatus: over, GroupStatus: running },
      { leadsGroup: true, SelfStatus: over, GroupIsEvaluation: false, SchoolStatus: ahead },
      { GroupStatus: running, SchoolStatus: ahead },
    ],
    idle: [{ GroupStatus: over }],
  },
  { text: '考核打分', to: 'statisticaresult', when: [{ leadsGroup: true, GroupStatus: running }] },
  { text: '全校评选', to: 'schoolmutual', when: [{ SelfStatus: over, GroupStatus: over, SchoolStatus: running }] },
  {
    text: '全校评选',
    to: 'schoolmutual',
    when: [
      { votes: false, ...throughSchool, VoteBallotStatus: ahead },
      { votes: false, leadsGroup: true, SchoolStatus: over, VoteBallotStatus: running },
      { votes: false, MemberType: 1, ...throughSchool, VoteBallotStatus: running },
    ],
    idle: [{}],
  },
  { text: '投票表决', to: 'vote', when: [{ votes: true, ...throughSchool, VoteBallotStatus: running }] },
  { text: '公示名单', to: 'publiclist', when: [{ VoteBallotStatus: over }, { TLIsFinishVoteBallot: true }] },
  {
    text: '评价行政',
    to: 'evaluateadministrative',
    when: [{ signs: true, IsEvalAdmin: true, VoteBallotStatus: over, AdminiStatus: running }],
  },
  {
    text: '终审签字',
    to: 'finalsignature',
    when: [{ signs: true, VoteBallotStatus: over, FinalSignatureStatus: running }],
  },
]

/** Buttons and state of a card in the list of assessments. */
export function checkCard(standing: Standing, role: string): { deeds: ReturnType<typeof deedsOf>; state?: State } {
  const facts = { ...standing, ...rolesIn(standing, role) }
  const { VoteBallotStatus, FinalSignatureStatus } = standing
  const first = [standing.SelfStatus, standing.GroupStatus, standing.SchoolStatus]
  const all = [...first, VoteBallotStatus, FinalSignatureStatus]
  const state = (): State | undefined => {
    if (facts.votes) return undefined
    // This must come before the test for finished stages: at 21333 both 1 and 2 occur, and the
    // card is to say 进行中.
    if (hasId(first, running)) return ['进行中', 'late']
    // Looks at `all`, so any finished stage ends the search here. 23333 gives 已完成, but 22221 gives
    // nothing because the vote is over.
    if (hasId(all, over)) return !sameId(VoteBallotStatus, over) && hasId(first, over) ? ['已完成', 'past'] : undefined
    return hasId(all, ahead) ? states[ahead] : undefined
  }
  return { deeds: deedsOf(facts, cardDeeds), state: state() }
}
