/*
 * Answers requests for the school-wide selection, the vote, and the publicity and signing of
 * results, which are stages 3 to 5. Reads recompute candidates, finalists and levels from the
 * check through the functions in work. Selections, votes, opinions and admin comments are filed
 * under the caller's user id, while signed levels are filed under the assessed person's id. The
 * next read picks up those stored entries before any computed default.
 */
import { Role } from '../../module/annualcheck/labels'
import type { AnnualCheckService } from '../../module/annualcheck/service'
import type { Handlers } from '../school/core'
import { personById } from '../school/people'
import { assessed, checkOf, holdsRole, need, running, statusOf, nameOf } from './checks'
import {
  agreedBy,
  candidates,
  finalists,
  levels,
  overall,
  places,
  published,
  reportsOf,
  votedBy,
  votesFor,
} from './work'

// School-wide selection, vote and results.

/** Choices by user id. */
const choicesOf = <T extends { UserId: string }>(list: T[] | undefined, choice: keyof T) =>
  Object.fromEntries((list ?? []).map((one) => [one.UserId, Number(one[choice])]))

export const outcome = {
  'AnnualSchool/GetAnnualSchoolCommentList': ({ annualCheckId }, who) => {
    const check = checkOf(annualCheckId)
    // A missing choice becomes 0, so IsEvaluate stays false until at least one candidate has a
    // nonzero choice from this user.
    const choices = candidates(check).map((one) => ({ one, CheckOpinion: agreedBy(check, who, one) ?? 0 }))
    return {
      IsEvaluate: choices.some(({ CheckOpinion }) => CheckOpinion),
      AgreeLimitNum: places(candidates(check)),
      AnnualSchoolList: choices.map(({ one, CheckOpinion }) => ({
        ...nameOf(one),
        TotalScore: overall(check, one),
        CheckOpinion,
      })),
    }
  },
  'AnnualSchool/AnnualSchoolCommentOperate': ({ AnnualCheckId, AnnualSchoolOtherCommentE }, who) => {
    // Replaces the user's whole record, so a second submission must carry the full list. A missing
    // list stores an empty record.
    running(AnnualCheckId, 3).agreed[who.UserId] = choicesOf(AnnualSchoolOtherCommentE, 'CheckOpinion')
  },
  'AnnualSchool/GetAnnualCheckVoteNameList': ({ annualCheckId }, who) => {
    const check = checkOf(annualCheckId)
    need(holdsRole(who, Role.voter))
    const rows = finalists(check).map((one) => ({ one, votes: votesFor(check, one) }))
    // The first finalist's yes and no votes stand for the whole list. Without finalists the number
    // is 0.
    const ValidVote = rows[0]?.votes.all ?? 0
    return {
      IsEvaluate: rows.some(({ one }) => votedBy(check, who, one)),
      ValidVote,
      PValidVote: ValidVote,
      AnnualCheckVoteList: rows.map(({ one, votes }) => ({
        ...nameOf(one),
        SatisfiedNum: votes.yes,
        VoteBallotType: votedBy(check, who, one) ?? 0,
      })),
    }
  },
  'AnnualSchool/AnnualCheckVoteOperate': ({ AnnualCheckId, AnnualCheckVoteEdit }, who) => {
    need(holdsRole(who, Role.voter))
    running(AnnualCheckId, 4).voted[who.UserId] = choicesOf(AnnualCheckVoteEdit, 'VoteBallotType')
  },

  'AnnualSchool/GetAnnualCheckPublicityNameList': ({ annualCheckId }, who) => {
    const check = checkOf(annualCheckId)
    // IsPublic is false only while stage 5 has status 1 and the user has no entry in opinions[1].
    return {
      IsPublic: statusOf(check, 5) !== 1 || who.UserId in check.opinions[1],
      ResultList: published(check).map(({ UserName }) => ({ UserName })),
    }
  },
  'AnnualTeacher/GetMySelfEvaluationResult': ({ checkMainId }, who) => {
    const check = checkOf(checkMainId)
    // Compares by object identity, so who must be the same Person object that assessed returns.
    // Anyone else gets undefined instead of a refusal.
    if (!assessed(check).includes(who)) return undefined
    return {
      ...nameOf(who),
      AnnualCheckId: check.Id,
      CheckTitle: check.CheckTitle,
      TotalScore: overall(check, who),
      AnnualRating: levels(check)(who).level,
      IsCheckResult: statusOf(check, 5) !== 1 || who.UserId in check.opinions[2],
      PersonDebriefList: reportsOf(check, who),
    }
  },
  'AnnualTeacher/AddAnnualCheckResult': ({ AnnualCheckId, ResultType, IsAgree, Remark }, who) => {
    // IsAgree arrives as text, and only the exact string 'true' counts as agreement. ResultType 1
    // fills the record behind IsPublic, 2 the one behind IsCheckResult.
    running(AnnualCheckId, 5).opinions[Number(ResultType) as 1 | 2][who.UserId] =
      `${IsAgree === 'true' ? '同意' : '不同意'} ${Remark}`
  },
  'AnnualSchool/GetAnnualCheckAdminNameList': ({ annualCheckId }, who) => {
    const check = checkOf(annualCheckId)
    return check.admins.map((id) => ({
      ...nameOf(personById(id)),
      IsEvaluate: id in (check.comments[who.UserId] ?? {}),
    }))
  },
  'AnnualSchool/AnnualCheckAdminCommentOperate': ({ AnnualCheckId, UserId, CommentInfo }, who) => {
    need(holdsRole(who, Role.signer))
    const check = running(AnnualCheckId, 5)
    // Merging keeps the user's comments on other admins; only the entry for this UserId is
    // replaced.
    check.comments[who.UserId] = { ...check.comments[who.UserId], [UserId]: CommentInfo }
  },
  'AnnualSchool/GetAnnualCheckFinalResultList': ({ annualCheckId }) => {
    const check = checkOf(annualCheckId)
    // Called once outside the loop, because each call of levels works out the whole published list
    // again.
    const levelOf = levels(check)
    return {
      FinalsignatureList: assessed(check).map((one) => {
        const { level, opinion } = levelOf(one)
        return { ...nameOf(one), GroupName: one.DepartName, AnnualLevel: level, AnnualCheckFinalOpinion: opinion }
      }),
    }
  },
  'AnnualSchool/UpLoadImage': ({ ImageUrl }) => ImageUrl,
  'AnnualSchool/AnnualCheckFinalResultOperate': ({ AnnualCheckId, AnnualCheckFinalResultList, Remark }, who) => {
    need(holdsRole(who, Role.signer))
    const check = running(AnnualCheckId, 5)
    // The single Remark becomes the opinion of each listed person. These entries take precedence
    // over the computed level; people not listed keep what they had.
    for (const { UserId, AnnualLevel } of AnnualCheckFinalResultList)
      check.levels[UserId] = { level: AnnualLevel, opinion: Remark }
  },
} satisfies Partial<Handlers<AnnualCheckService>>
