/*
 * Answers the requests for self-evaluation, awards and group evaluation from the assessments held
 * in `state`. Reading starts with `checkOf`, while writes bound to a stage go through `running` or
 * `amongGroups`, which throw outside their time. Self-evaluations and award claims come first;
 * group scores and recommendations follow, and an opinion needs scores to attach to. Reporting a
 * group then closes its scoring. Two kinds of leaders matter: the first member of a department
 * leads it, but the people in `check.leaders` report it.
 */
import { formatDate, readDate } from '../../frame/date'
import { Role } from '../../module/annualcheck/labels'
import type { AnnualCheckService, Colleague, Questionnaire } from '../../module/annualcheck/service'
import { careerOf } from '../school/career'
import { newId, now, Refusal, unescaped, type Handlers } from '../school/core'
import { classLedBy, personById, type Person } from '../school/people'
import {
  amongGroups,
  assessed,
  checkOf,
  groupsReportedBy,
  holdsRole,
  leadsGroup,
  membersOf,
  nameOf,
  need,
  running,
  state,
  type Check,
  type Claim,
} from './checks'
import { awards, categories, problemOf, questions, templates } from './questions'
import {
  awardNamed,
  candidates,
  hasRecommended,
  isScored,
  overall,
  pointsOf,
  quota,
  recommendations,
  recommendedBy,
  reportedOf,
  reportsOf,
  scoredTotal,
  scoresOf,
  selfAnswers,
  selfTotal,
} from './work'

// Self-evaluation, awards and the evaluation within groups.

const cards = (problem: (question: (typeof questions)[number]) => ReturnType<typeof problemOf>) =>
  [1, 2, 3, 4, 5].map((category): NonNullable<Questionnaire['CheckTypeList']>[number] => ({
    CheckTypeName: categories[category]!,
    ProblemList: questions.filter(({ CheckType }) => CheckType === category).map(problem),
  }))

/**
 * A claim stores just the id of its award, so the title is looked up for each row.
 */
const claimOf = ({ Id, problem, score, photos, status }: Claim) => ({
  Id,
  ProblemTitle: awardNamed(problem),
  GetScore: score,
  ImgList: photos,
  ApplyStatus: status,
})

/**
 * Takes the assessment first and the person second, so that the result can be passed straight to
 * `map`.
 */
const scoringRow = (check: Check) => (who: Person) => ({
  ...nameOf(who),
  ...recommendations(check, who),
  CheckScore: scoredTotal(check, who),
  IsGetScore: isScored(check, who),
})
/**
 * An empty list also counts as a report; only undefined means that there is none yet.
 */
const isReported = (check: Check, group: string) => reportedOf(check, group) !== undefined

/**
 * The `satisfies` at the end types each handler's parameters by the service and still lets this
 * object cover only a part of the requests.
 */
export const evaluation = {
  'AnnualTeacher/GetSelfEvaluationList': ({ annualCheckId }, who) => {
    // Without a self-evaluation this is undefined, and the cards then show the questions
    // unanswered.
    const answers = selfAnswers(checkOf(annualCheckId), who)
    return {
      IsSelfEvaluation: Boolean(answers),
      CheckTypeList: cards((question) => problemOf(question, answers?.[question.Id])),
    }
  },
  'AnnualTeacher/AddAddSelfDto': ({ AnnualCheckId, AddSelfEvaluationList: sent }, who) => {
    const check = running(AnnualCheckId, 1)
    // One request serves two forms: rows with an `Index` are award claims, rows without one are
    // answers of the self-evaluation.
    const claims = sent.filter(({ Index }) => Index !== undefined)
    check.claims.push(
      ...claims.map(({ Id, GetScore, ImgList }): Claim => ({
        Id: newId(),
        UserId: who.UserId,
        problem: Id,
        score: Number(GetScore),
        photos: ImgList ?? [],
        status: 1,
      })),
    )
    // A single claim makes the whole request one for awards. Going on would replace the user's
    // self-evaluation with award rows.
    if (claims.length) return
    // The new answers replace the earlier ones as a whole, so the request must carry every answer
    // that is to be kept.
    check.answers[who.UserId] = Object.fromEntries(
      sent.map(({ Id, Problemtype, GetScore }) => [Id, Problemtype === '1' ? unescaped(GetScore) : GetScore]),
    )
  },
  'AnnualTeacher/GetTeacherInfoByYear': ({ annualCheckId, userId }, who) => {
    const check = checkOf(annualCheckId)
    const person = userId ? personById(userId) : who
    // The first two entries of the career, each with its own `TermName`, make up the year that is
    // summed and listed below.
    const year = careerOf(person).slice(0, 2)
    const days = (kind: keyof (typeof year)[number]['attendance']) =>
      year.reduce((sum, { attendance }) => sum + attendance[kind], 0)
    // `Administrative` picks the title by position: 3 gives "主任", while 0 or a number past the
    // list gives an empty text. `Age` is the difference between calendar years, whatever the
    // birthday.
    return {
      UserName: person.UserName,
      SickLeaveNum: days('sick'),
      LeaveNum: days('personal'),
      MissingCardNum: days('missing'),
      AbsenteeismNum: days('absent'),
      AdministrativeName: ['', '校长', '副校长', '主任', '年级组长', '学科组长'][person.Administrative] ?? '',
      HeadTeacher: classLedBy(person)?.ClassName ?? '',
      AnnualCheckUseType: templates.find(({ Id }) => Id === check.template)!.useType,
      Age: now().getFullYear() - readDate(person.Birth)!.getFullYear(),
      SexType: person.SexType,
      EducationName: Number(person.UserId) % 4 ? '本科' : '硕士研究生',
      DepartName: person.DepartName,
      ExamList: year.map(({ TermName, exams }) => ({
        TermName,
        ExamTermList: exams.map((one) => ({ ...one, TotalWeekHour: 20 })),
      })),
      PublicClassList: year.flatMap(({ openClasses }) =>
        openClasses.map((one) => ({
          ClassPlace: one.room,
          ClassDate: one.date,
          ClassThemeName: one.title,
          ListingNum: one.listeners,
        })),
      ),
      TractateList: year.flatMap(({ papers }) =>
        papers.map((one) => ({
          ProjectTitle: one.title,
          PublicationTitle: one.journal,
          PublicDate: formatDate('y-m-d', one.date),
        })),
      ),
      PersonDebriefList: reportsOf(check, person),
    }
  },
  'AnnualSchool/GetSelfReportInfo': ({ annualCheckId, userId }, who) =>
    reportsOf(checkOf(annualCheckId), userId ? personById(userId) : who),

  'AnnualGroup/GetProblemListByGroupCheck': ({ annualCheckId, userId }) => {
    const [check, person] = [checkOf(annualCheckId), personById(userId)]
    // `own` is what the person answered and `given` is what the scorer entered. Either can be
    // undefined, hence the optional reads below.
    const [own, given] = [selfAnswers(check, person), scoresOf(check, person)?.answers]
    // `IsSelfEvaluation` carries a different meaning here: whether the person's group has been
    // reported, after which scores are refused.
    return {
      IsSelfEvaluation: isReported(check, person.Depart),
      CheckTypeList: cards((question) => {
        // Who scores sees the report as plain text.
        const report = question.TotalScore || question.options ? undefined : own?.[question.Id]
        // Closing paragraph tags become line breaks before the remaining tags are removed; in the
        // reverse order the paragraphs would run together. Questions with a total score or options
        // have no `report`, so they show the given score instead.
        const text = report?.replace(/<\/p>/g, '\n').replace(/<[^>]+>/g, '')
        return {
          ...problemOf(question, text === undefined ? given?.[question.Id] : unescaped(text).trim()),
          MyScore: Number(own?.[question.Id] ?? 0),
        }
      }),
    }
  },
  'AnnualGroup/AddGroupCheckEvaluationBySelf': ({ AnnualCheckId, UserId, SelfList }, who) => {
    const [check, person] = [amongGroups(AnnualCheckId), personById(UserId)]
    // Group leaders are scored by holders of the scorer role, other members by the leader of their
    // group. The first test must be whether the person leads, because a leader is also the first
    // member and would otherwise score themselves.
    need(leadsGroup(check, person) ? holdsRole(who, Role.leaderScorer) : membersOf(person.Depart)[0] === who)
    // The time for scoring may still be running when a group is reported, so this needs a check of
    // its own.
    if (isReported(check, person.Depart)) throw new Refusal('该组结果已上报，不能再评分')
    // Scoring again replaces the answers, but the spread keeps an opinion that was already
    // written.
    check.scores[UserId] = {
      ...check.scores[UserId],
      answers: Object.fromEntries(SelfList.map(({ Id, GetScore }) => [Id, GetScore])),
    }
  },
  'AnnualGroup/GetSelfEvaluationResult': ({ checkMainId, userId }) => {
    // `checkMainId` is the same assessment id that other requests call `annualCheckId`.
    const [check, person] = [checkOf(checkMainId), personById(userId)]
    const scores = scoresOf(check, person)
    // The result covers categories 1 to 6, one more than the question cards. `TotalScore` comes
    // from the person's own answers, `CheckScore` from those of the scorer.
    return {
      CheckTitle: check.CheckTitle,
      CheckGroupId: person.Depart,
      CheckOpinion: scores?.opinion ?? '',
      UserSelfResultList: [1, 2, 3, 4, 5, 6].map((CheckType) => ({
        CheckType,
        CheckTypeName: categories[CheckType]!,
        TotalScore: pointsOf(check, person, selfAnswers(check, person), CheckType),
        CheckScore: pointsOf(check, person, scores?.answers, CheckType),
      })),
    }
  },
  'AnnualGroup/AddGroupCheckEvaluation': ({ AnnualCheckId, UserId, CheckOpinion }) => {
    const scores = amongGroups(AnnualCheckId).scores[UserId]
    // The opinion is kept in the same record as the scores, so that record must exist first.
    if (!scores) throw new Refusal('请先评价打分')
    scores.opinion = CheckOpinion
  },

  'AnnualTeacher/GetRewardProblemList': ({ annualCheckId }, who) => {
    // One claim in this assessment, whatever its status, empties the list of awards for the user.
    const claimed = checkOf(annualCheckId).claims.some(({ UserId }) => UserId === who.UserId)
    return claimed ? [] : awards.map((question) => problemOf(question))
  },
  'AnnualTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'AnnualTeacher/GetRewardRecordList': ({ annualCheckId }, who) =>
    checkOf(annualCheckId)
      .claims.filter(({ UserId }) => UserId === who.UserId)
      .map(claimOf),
  'AnnualGroup/GetRewardCheckList': ({ annualCheckId, status, existStatus, roleType }, who) => {
    const check = checkOf(annualCheckId)
    // Role type "2" lists the claims of all group leaders. Any other type lists those of the
    // user's own group without the user, and nobody if the user does not lead it.
    const claimants = assessed(check).filter((one) =>
      roleType === '2' ? leadsGroup(check, one) : membersOf(one.Depart)[0] === who && one !== who,
    )
    // Status "-1" stands for all, and `existStatus` leaves one out: "-1" with "1" keeps claims of
    // status 2 and 3.
    const wanted = (claim: Claim) =>
      (status === '-1' || String(claim.status) === status) && String(claim.status) !== existStatus
    return claimants
      .map(({ UserId, UserName }) => ({
        UserName,
        ProblemList: check.claims.filter((claim) => claim.UserId === UserId && wanted(claim)).map(claimOf),
      }))
      .filter(({ ProblemList }) => ProblemList.length)
  },
  'AnnualGroup/ApplyRewardCheck': ({ IdList, ApplyStatus }) => {
    // The request names no assessment, so the claims of all of them are searched. The flattened
    // array is new but holds the stored claims, so the assignment changes the state.
    for (const claim of state.checks.flatMap(({ claims }) => claims))
      if (IdList.includes(claim.Id)) claim.status = Number(ApplyStatus) as 2 | 3
  },

  'AnnualGroup/GetSelfEvaluationList': ({ checkMainId }, who) => {
    const check = checkOf(checkMainId)
    // Colleagues appear only once they have evaluated themselves, and the user is never among
    // them.
    const colleagues = membersOf(who.Depart).filter((one) => one !== who && selfAnswers(check, one))
    // Whether the user has taken part is one fact for the whole group, repeated in each row.
    const voted = hasRecommended(check, who)
    return {
      AnnualCheckId: check.Id,
      CheckTitle: check.CheckTitle,
      CheckGroupId: who.Depart,
      IsGroupEvaluation: voted,
      UserSelfSumResultList: colleagues.map((one): Colleague => ({
        ...nameOf(one),
        TotalScore: selfTotal(check, one),
        PersonDebriefList: reportsOf(check, one),
        IsGroupEvaluation: voted,
        IsRecommend: recommendedBy(check, who, one) ?? false,
      })),
    }
  },
  'AnnualGroup/AddGroupEvaluation': ({ AnnualCheckId, UserList }, who) => {
    const check = amongGroups(AnnualCheckId)
    // Recommendations are given once; unlike scores, they cannot be sent again.
    if (hasRecommended(check, who)) throw new Refusal('您已参与评价')
    // The flag arrives as text, so it is compared with "true"; a plain truth test would take
    // "false" for a yes. A missing list is stored as an empty record.
    check.recommended[who.UserId] = Object.fromEntries(
      (UserList ?? []).map(({ UserId, IsRecommend }) => [UserId, IsRecommend === 'true']),
    )
  },
  'AnnualGroup/GetGroupEvaluationResultList': ({ checkMainId }, who) => {
    const check = checkOf(checkMainId)
    need(leadsGroup(check, who))
    // The leader's own row is left out here and appears among the leaders in
    // `GetGroupLeaderResult`.
    return {
      CheckTitle: check.CheckTitle,
      IsReport: isReported(check, who.Depart),
      UserGroupResultList: membersOf(who.Depart)
        .filter((one) => one !== who)
        .map(scoringRow(check)),
    }
  },
  'AnnualGroup/GetGroupLeaderResult': ({ checkMainId }, who) => {
    const check = checkOf(checkMainId)
    need(holdsRole(who, Role.leaderScorer))
    // The rows come from different groups, so `IsReport` turns true only when every group has been
    // reported.
    return {
      CheckTitle: check.CheckTitle,
      IsReport: check.groups.every((group) => isReported(check, group)),
      UserGroupResultList: check.groups.map((group) => membersOf(group)[0]!).map(scoringRow(check)),
    }
  },
  'AnnualGroup/GetGroupResultReprotList': ({ checkMainId }, who) => {
    const check = checkOf(checkMainId)
    // One person may report several groups, and each gets its own entry. `GroupcheckEvaluationId`
    // joins assessment and user with a hyphen, a format that `ReportGroupCheckEvaluation` takes
    // apart again. Here the leader counts as a member, so `IsAllScore` waits for the leader's
    // score too.
    return {
      CheckTitle: check.CheckTitle,
      GroupResultList: groupsReportedBy(check, who).map((group) => ({
        CheckGroupId: group,
        CheckGroupName: membersOf(group)[0]!.DepartName,
        MaxRecommend: quota(group),
        IsReport: isReported(check, group),
        IsAllScore: membersOf(group).every((one) => isScored(check, one)),
        UserGroupResultList: membersOf(group).map((one) => ({
          GroupcheckEvaluationId: `${check.Id}-${one.UserId}`,
          ...nameOf(one),
          ...recommendations(check, one),
          IsRecommend: reportedOf(check, group)?.includes(one.UserId) ?? false,
          IsWaiTui: check.named.includes(one.UserId),
          TotalScore: overall(check, one),
        })),
      })),
    }
  },
  'AnnualGroup/ReportGroupCheckEvaluation': ({ IdList }, who) => {
    // Splits the joined ids: "3-17" gives assessment "3" and user "17". Neither part may contain a
    // hyphen.
    const ids = IdList.map((one) => one.split('-') as [string, string])
    // The first id decides the assessment for the whole list, so the list needs at least one and
    // all must share it. Reporting needs stage 2 itself to be running, a narrower time than that
    // for scoring.
    const check = running(ids[0]![0], 2)
    // Each group of the reporter gets the ids of its own members, possibly none, and a repeated
    // report replaces the former one. Ids from groups of other reporters are dropped.
    for (const group of groupsReportedBy(check, who))
      check.reported[group] = ids.map(([, id]) => id).filter((id) => personById(id).Depart === group)
  },
  'AnnualGroup/GetWTUserList': ({ annualCheckId, searchKey }, who) => {
    const check = checkOf(annualCheckId)
    const groups = groupsReportedBy(check, who)
    const members = groups.flatMap(membersOf)
    // The limit of two is shared by all groups of the reporter: one person already named leaves 1,
    // and two or more leave 0. People who are candidates already are not offered, and an empty
    // search key matches every name.
    return {
      OtherMaxRecommend: Math.max(0, 2 - members.filter(({ UserId }) => check.named.includes(UserId)).length),
      UserList: members
        .filter((one) => one.UserName.includes(searchKey) && !candidates(check).includes(one))
        .map((one) => ({ ...nameOf(one), CheckGroupId: one.Depart })),
    }
  },
  'AnnualGroup/WaiTui': ({ AnnualCheckId, WaiTuiList }) => {
    // Adds to the people already named, whereas a report replaces its list.
    running(AnnualCheckId, 2).named.push(...WaiTuiList.map(({ UserId }) => UserId))
  },
} satisfies Partial<Handlers<AnnualCheckService>>
