/*
 * Creates assessments and lists them together with their progress as one user sees it. The list
 * handlers narrow state.checks through checksFor, cut out a page and only then build the rows, so
 * the costlier fields are computed for that page alone. Stage progress comes from statusOf, and
 * standingOf combines it with the user's part in the assessment. New checks go to the front of the
 * shared list, so lists show the newest first.
 */
import { formatDate } from '../../frame/date'
import { Role } from '../../module/annualcheck/labels'
import type { AnnualCheckService, Standing } from '../../module/annualcheck/service'
import { newId, pageOf, Refusal, rightNow, type Handlers } from '../school/core'
import { terms } from '../school/lessons'
import { staff, type Person } from '../school/people'
import {
  assessed,
  begun,
  checkOf,
  concerns,
  departments,
  groupsReportedBy,
  holdsRole,
  leadsGroup,
  membersOf,
  nameOf,
  need,
  stageNames,
  state,
  statusOf,
  type Check,
} from './checks'
import { templates } from './questions'
import { hasRecommended } from './work'

// Setting up assessments, and their state for a user.

const templateName = ({ template }: Check) => templates.find(({ Id }) => Id === template)!.TemplateName
/**
 * Dates are stored in stage order without a number of their own; the position supplies it, so
 * index 0 becomes CheckDateType 1.
 */
const datesOf = (check: Check) =>
  check.dates.map((span, i) => ({ CheckDateType: i + 1, CheckDateTypeName: stageNames[i]!, ...span }))

/**
 * Leading a group outranks belonging to one: a leader gets MemberType 4 even if the department is
 * in check.groups, a plain member 1, anyone else 0. The status of stage 5 fills both
 * FinalSignatureStatus and AdminiStatus.
 */
function standingOf(check: Check, who: Person): Standing {
  const [SelfStatus, GroupStatus, SchoolStatus, VoteBallotStatus, last] = [1, 2, 3, 4, 5].map((stage) =>
    statusOf(check, stage),
  ) as [number, number, number, number, number]
  return {
    SelfStatus,
    GroupStatus,
    SchoolStatus,
    VoteBallotStatus,
    FinalSignatureStatus: last,
    AdminiStatus: last,
    MemberType: leadsGroup(check, who) ? 4 : check.groups.includes(who.Depart) ? 1 : 0,
    IsGroupMasterLeader: groupsReportedBy(check, who).length > 0,
    GroupIsEvaluation: hasRecommended(check, who),
    TLIsFinishVoteBallot: false,
    IsEvalAdmin: check.admins.length > 0,
    CheckDateList: datesOf(check),
  }
}

/** `status`: -1 all, 1 running, 2 published. */
const checksFor = (who: Person, status: string) =>
  state.checks.filter((check) => {
    // Status 2 of the last stage counts as ended, which takes the check out of the running list.
    const ended = statusOf(check, 5) === 2
    // Any status without an entry, such as '-1', yields undefined and falls back to true. A
    // computed false is kept, because ?? replaces only null and undefined; || would let every
    // check through.
    const wanted = { '1': statusOf(check, 1) !== 3 && !ended, '2': statusOf(check, 4) === 2 }[status] ?? true
    return wanted && concerns(check, who)
  })

export const setup = {
  'AnnualGroup/GetAllAnnualCheckList': ({ status }, who) =>
    checksFor(who, status).map(({ Id, CheckTitle }) => ({ Id, CheckTitle })),
  'AnnualGroup/GetAnnualCheckDetail': ({ annualCheckId }, who) => standingOf(checkOf(annualCheckId), who),
  'AnnualGroup/GetMyAnnualCheckList': ({ pageIndex, status }, who) =>
    pageOf(checksFor(who, status), pageIndex).map((check) => ({
      Id: check.Id,
      CheckTitle: check.CheckTitle,
      CreateTime: check.CreateTime,
      JoinUserNum: assessed(check).length,
      ...standingOf(check, who),
    })),
  'AnnualGroup/GetMyCheckList': ({ pageIndex }, who) =>
    pageOf(checksFor(who, '-1'), pageIndex).map((check) => ({
      Id: check.Id,
      CheckTitle: check.CheckTitle,
      CreateTime: check.CreateTime,
      CheckTemplateName: templateName(check),
      StartDate: check.dates[0]!.StartDate,
      EndDate: check.dates[4]!.EndDate,
      VoteBallotStatus: statusOf(check, 4),
    })),

  'AnnualGroup/GetCheckTemplateList': () => templates.map(({ Id, TemplateName }) => ({ Id, TemplateName })),
  'AnnualGroup/GetTermYearList': () =>
    [0, 1, 2].map((ago) => {
      // Two consecutive term ids share a school year: 4048 and 4049 both halve to 2024, giving
      // '2024-2025' for ago 0 and '2023-2024' for ago 1.
      const year = Math.floor(terms()[0]!.Id / 2) - ago
      return { EnumValue: `${year}-${year + 1}` }
    }),
  'AnnualGroup/GetCheckGroupList': ({ searchKey }) =>
    departments()
      .filter(({ DepartName }) => DepartName.includes(searchKey))
      .map(({ Depart, DepartName }) => ({
        Id: Depart,
        CheckGroupName: DepartName,
        TotalNum: membersOf(Depart).length,
      })),
  'AnnualGroup/GetUserList': ({ searchKey }, who) =>
    staff()
      .filter((one) => one !== who && one.UserName.includes(searchKey))
      .map(nameOf),
  'AnnualGroup/AddAnnualCheckMain': (sent, who) => {
    // The role and title checks come before anything is stored, so a refused request leaves the
    // list unchanged.
    need(holdsRole(who, Role.initiator))
    // Titles must match exactly to count as taken, and checks of all creators are compared.
    if (state.checks.some(({ CheckTitle }) => CheckTitle === sent.CheckTitle)) throw new Refusal('考核标题已存在')
    // Brings submitted dates into one format with a T between date and time, whatever form
    // formatDate was given.
    const written = (date: string) => formatDate('y-m-dTh:i:s', date)
    // DateList has to hold five spans in stage order, since GetMyCheckList takes the end of the
    // whole assessment from dates[4].
    state.checks.unshift(
      begun({
        Id: newId(),
        CheckTitle: sent.CheckTitle,
        template: sent.CheckTemplateId,
        CreateTime: rightNow(),
        creator: who.UserId,
        groups: sent.GroupIdList,
        admins: sent.UserIdList ?? [],
        leaders: sent.GroupLeaderLinkList,
        dates: sent.DateList.map(({ StartDate, EndDate }) => ({
          StartDate: written(StartDate),
          EndDate: written(EndDate),
        })),
      }),
    )
  },
  'AnnualGroup/GetMyCreateCheckList': ({ pageIndex }, who) =>
    pageOf(
      state.checks.filter(({ creator }) => creator === who.UserId),
      pageIndex,
    ).map((check) => ({
      Id: check.Id,
      CheckTitle: check.CheckTitle,
      CreateTime: check.CreateTime,
      CheckTemplateName: templateName(check),
      CheckDateList: datesOf(check),
      CheckGroupNames: check.groups.map((group) => membersOf(group)[0]!.DepartName).join('、'),
    })),
} satisfies Partial<Handlers<AnnualCheckService>>
