/*
 * Derives scores, recommendations, candidates, votes and annual levels from a check without
 * changing it. Each lookup prefers what was stored for a person and otherwise, once doneBy reports
 * the stage, makes up a repeatable answer from user ids. Results build on each other: scores lead
 * to the reported people of a group, these to candidates, then finalists, the vote and the
 * published list that decides the level. A change to an early step therefore shifts all later
 * results.
 */
import { Role } from '../../module/annualcheck/labels'
import { accounts, people, personByAccount, personById, type Person } from '../school/people'
import { teachingOf } from '../school/lessons'
import { assessed, doneBy, leadsGroup, membersOf, type Check } from './checks'
import { awards, questions } from './questions'

// Computes scores, recommendations, candidates, votes and levels.

const endings = [
  '<p>不足之处是对学困生的个别辅导还不够及时，下学年将坚持每周一次面批。</p>',
  '<p>下学年计划继续打磨分层作业，并带好一位新教师。</p>',
  '<p>感谢同组老师的帮助，也希望有更多机会外出听课。</p>',
]
/**
 * Someone without teaching gets an empty class list and subject instead of an error. The user id
 * modulo 3 picks the ending, so a person's report stays the same between calls.
 */
function reportOf(who: Person) {
  const teaching = teachingOf(who)
  const classes = teaching.map(({ ClassName }) => ClassName).join('、')
  const [{ SubjectName } = { SubjectName: '' }] = teaching
  return `<p>本学年担任<b>${classes}${SubjectName}</b>教学工作，按时完成教学计划，认真备课、批改作业，积极参加教研活动。</p>${endings[Number(who.UserId) % 3]}`
}

/** Plausible answers of people who are not signed in with. */
function usualAnswers(who: Person, strictness = 0) {
  const id = Number(who.UserId)
  return Object.fromEntries(
    questions.map(({ Id, TotalScore, options }): [string, string] => {
      // Ranges from 0 to 2, which fits the three options each such question has. User 7 on
      // question 1 gives (7 + 3) % 3 = 1, so 9 of 10 points, or 8 with strictness 1. Options
      // ignore strictness.
      const less = (id + Number(Id) * 3) % 3
      if (options) return [Id, String(options[less]![1])]
      return [Id, TotalScore ? String(TotalScore - less - strictness) : reportOf(who)]
    }),
  )
}

export const selfAnswers = (check: Check, who: Person): Record<string, string> | undefined =>
  check.answers[who.UserId] ?? (doneBy(check, 1, who) ? usualAnswers(who) : undefined)

/** Scores given by the group's leader, or by the school's management for the leaders. */
export function scoresOf(check: Check, who: Person): Check['scores'][string] | undefined {
  // The first member of a department counts as its leader here, and is scored by the signer
  // account instead of by themselves.
  const [leader] = membersOf(who.Depart)
  const scorer = leader === who ? personByAccount('signer') : leader!
  return (
    check.scores[who.UserId] ??
    (doneBy(check, 2, who) || doneBy(check, 2, scorer)
      ? { answers: usualAnswers(who, 1), opinion: '工作踏实，望继续努力。' }
      : undefined)
  )
}
/** The scoring is complete once there is an opinion. */
export const isScored = (check: Check, who: Person) => scoresOf(check, who)?.opinion !== undefined

/** Points of a category. The last one holds the agreed awards. */
export function pointsOf(check: Check, who: Person, answers: Record<string, string> | undefined, category: number) {
  // Awards come from the claims with status 2, not from the answers, so they add the same points
  // to the self and the scored total.
  if (category === 6)
    return check.claims
      .filter(({ UserId, status }) => UserId === who.UserId && status === 2)
      .reduce((sum, { score }) => sum + score, 0)
  // Reports are left out because their answer is HTML text, which Number would turn into NaN and
  // spoil the sum.
  return questions
    .filter(({ CheckType, TotalScore, options }) => CheckType === category && (TotalScore || options))
    .reduce((sum, { Id }) => sum + Number(answers?.[Id] ?? 0), 0)
}
const total = (check: Check, who: Person, answers: Record<string, string> | undefined) =>
  [1, 2, 3, 4, 5, 6].reduce((sum, category) => sum + pointsOf(check, who, answers, category), 0)
export const selfTotal = (check: Check, who: Person) => total(check, who, selfAnswers(check, who))
/**
 * Stays 0 until there is an opinion, even if some answers are already saved.
 */
export const scoredTotal = (check: Check, who: Person) =>
  isScored(check, who) ? total(check, who, scoresOf(check, who)?.answers) : 0
/**
 * Self-assessment weighs 30 percent and scoring 70, rounded to one decimal. Totals of 85 and 80
 * give (255 + 560) / 10 = 81.5; before scoring, 85 alone gives 25.5.
 */
export const overall = (check: Check, who: Person) =>
  Math.round(selfTotal(check, who) * 3 + scoredTotal(check, who) * 7) / 10

/** The fixed choice of people who are not signed in with. */
const agrees = (voter: Person, who: Person) => (Number(voter.UserId) * 7 + Number(who.UserId) * 3) % 10 < 7

/** Counts yes and no votes. */
function count(voters: Person[], says: (voter: Person) => boolean | undefined | 0) {
  const said = voters.map(says)
  return { yes: said.filter((one) => one === true).length, no: said.filter((one) => one === false).length }
}

export const hasRecommended = (check: Check, who: Person) => who.UserId in check.recommended || doneBy(check, 2, who)
export const recommendedBy = (check: Check, voter: Person, who: Person) =>
  check.recommended[voter.UserId]?.[who.UserId] ?? (doneBy(check, 2, voter) ? agrees(voter, who) : undefined)
export function recommendations(check: Check, who: Person) {
  // Nobody's vote on themselves is counted. Colleagues without a choice yet appear in neither
  // number.
  const colleagues = membersOf(who.Depart).filter((one) => one !== who)
  const { yes, no } = count(colleagues, (voter) => recommendedBy(check, voter, who))
  return { RecommendNum: yes, UnRecommendNum: no }
}

/**
 * A fifth of the group, rounded: 7 members give 1, 8 give 2, and 2 give 0.
 */
export const quota = (group: string) => Math.round(membersOf(group).length / 5)
export function reportedOf(check: Check, group: string) {
  const leader = check.leaders.find(({ CheckGroupId }) => String(CheckGroupId) === group)
  const stored = check.reported[group]
  // A stored list wins, even an empty one. Without it there is nothing to report until the group's
  // leader has finished stage 2.
  if (stored || !leader || !doneBy(check, 2, personById(String(leader.UserId)))) return stored
  // Leaders are left out of the ranking, yet quota still counts them as members of the group.
  return membersOf(group)
    .filter((who) => !leadsGroup(check, who))
    .map((who) => ({ id: who.UserId, score: overall(check, who) }))
    .sort((a, b) => b.score - a.score)
    .slice(0, quota(group))
    .map(({ id }) => id)
}

/** Candidates of the school-wide selection. */
export const candidates = (check: Check) =>
  check.groups.flatMap((group) => {
    // Ids in check.named count only within the check's own groups. Filtering the members means
    // someone both reported and named appears once.
    const ids = [...(reportedOf(check, group) ?? []), ...check.named]
    return membersOf(group).filter(({ UserId }) => ids.includes(UserId))
  })
/** How many candidates one may agree with, and how many reach the vote. */
export const places = (all: Person[]) => Math.ceil(all.length * 0.6)
/**
 * Choices are numbers: 1 agrees, and the default refusal is 3. Votes use 2 for that instead.
 */
export const agreedBy = (check: Check, voter: Person, who: Person) =>
  check.agreed[voter.UserId]?.[who.UserId] ?? (doneBy(check, 3, voter) ? (agrees(voter, who) ? 1 : 3) : undefined)

/** The candidates with the most agreements. */
export function finalists(check: Check) {
  const all = candidates(check)
  const voters = assessed(check)
  // The sort is stable, so candidates with equal agreements keep their group order, which can
  // decide who gets the last place.
  return all
    .map((who) => ({ who, votes: voters.filter((voter) => agreedBy(check, voter, who) === 1).length }))
    .sort((a, b) => b.votes - a.votes)
    .slice(0, places(all))
    .map(({ who }) => who)
}

export const votedBy = (check: Check, voter: Person, who: Person) =>
  check.voted[voter.UserId]?.[who.UserId] ?? (doneBy(check, 4, voter) ? (agrees(voter, who) ? 1 : 2) : undefined)
/** People with the role of a voter, and the heads of departments. */
const voters = () =>
  people().filter(({ UserName, Administrative, roles }) =>
    accounts[UserName] ? roles.annualcheck?.includes(Role.voter) : Administrative > 0 && Administrative < 6,
  )
export function votesFor(check: Check, who: Person) {
  // A missing or 0 choice is passed on as it is, so count adds it to neither side and it does not
  // enlarge the total.
  const { yes, no } = count(voters(), (voter) => {
    const choice = votedBy(check, voter, who)
    return choice && choice === 1
  })
  return { yes, all: yes + no }
}
/**
 * Needs more than half of the valid votes: 10 of 20 fail, 11 pass, and no votes at all fail too.
 */
export const published = (check: Check) =>
  finalists(check).filter((who) => {
    const { yes, all } = votesFor(check, who)
    return yes * 2 > all
  })

/** Annual levels, with the opinion if they are signed. */
export function levels(check: Check) {
  // Computed once and shared by the returned function. Callers with many people should keep that
  // function instead of calling levels for each.
  const best = published(check)
  return (who: Person) =>
    check.levels[who.UserId] ?? {
      level: best.includes(who) ? '优秀' : '称职',
      opinion: check.past > 4 ? '同意' : '',
    }
}

export const awardNamed = (id: string) => awards.find(({ Id }) => Id === id)!.ProblemTitle

export const reportsOf = (check: Check, who: Person) =>
  questions
    .filter(({ TotalScore, options }) => !TotalScore && !options)
    .flatMap(({ Id, ProblemTitle }) => {
      // Reports not yet written are dropped, since flatMap removes the empty arrays.
      const PersonDebrief = selfAnswers(check, who)?.[Id]
      return PersonDebrief ? { ProblemTitle, PersonDebrief } : []
    })
