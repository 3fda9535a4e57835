/*
 * Answers both sides of the contact between school and families: invitations to activities, leave,
 * volunteering, enquiries and certificates. The lists live in state, start from the seed data, and
 * get new records at the front. What staff do on one side shows up on the other, since both work
 * on the same objects: an invitation, a decision on a volunteer or a reply raises a counter
 * through newsOf, and the family's list sets it back to 0. Records refer to people by UserId,
 * which in most lists is turned into names when rows are built. Approved leave that covers lunch
 * is also passed on to lunchLeaves.
 */
import { formatDate } from '../../frame/date'
import type { HomeSchoolService, MessageCounts } from '../../module/homeschool/service'
import { scoreOf } from '../school/career'
import { byId, type Handlers, moment, newId, pageOf, Refusal, rightNow, seeded, unescaped } from '../school/core'
import { entryYear, periods, subjects, terms } from '../school/lessons'
import { lunchLeaves } from '../school/leaves'
import { lessonsBetween, schoolWeek } from '../school/timetable'
import type { ToDos } from '../school/pages'
import {
  classes,
  grades,
  headTeacherOf,
  personByAccount,
  personById,
  schoolName,
  type Person,
  type Roles,
} from '../school/people'
import { rooms } from '../school/rooms'
import {
  familiesOf,
  firstActivities,
  firstEnquiries,
  firstLeaves,
  firstVolunteers,
  helpItems,
  leaveTypes,
  typeNames,
  type HeldActivity,
} from './past'

export const roles: Roles = {
  staff: '002',
  pupil: '001',
  admin: '003,004,005,006,007',
  leader: '004',
  section: '003',
  head: '008',
}

export const todos: ToDos = { head: [[0, 'attendaudit', '班里有三位学生请假，等待您审批']] }

const state = seeded(() => ({
  activities: firstActivities(),
  leaves: firstLeaves(),
  volunteers: firstVolunteers(),
  enquiries: firstEnquiries(),
  /** By user id of the family. */
  news: new Map<string, MessageCounts>([
    [personByAccount('student').UserId, { ActivityCount: 1, VolunteerCount: 1, AdvisoryCount: 1 }],
  ]),
}))

/**
 * Returns the stored counts object itself, so callers can write += 1 or = 0 on it and the change
 * lasts.
 */
function newsOf(UserId: string) {
  const counts = state.news.get(UserId) ?? { ActivityCount: 0, VolunteerCount: 0, AdvisoryCount: 0 }
  // Needed for a user without counts so far: the fresh object must be in the map, or the caller's
  // change to it would be lost.
  state.news.set(UserId, counts)
  return counts
}

const found = <T extends { Id: string }>(list: T[], id: string) => byId(list, id, '记录不存在或已被删除')

/** Names of what can be invited, by kind: 1 grades, 2 classes. */
const targets: Record<string, Map<string, string>> = {
  1: new Map(grades.map(({ GradeId, GradeName }) => [GradeId, GradeName])),
  2: new Map(classes.map(({ ClassId, ClassName }) => [ClassId, ClassName])),
}

/**
 * Blanks the families, so a row sent out doesn't carry the replies of everyone invited. JSON
 * leaves out an undefined value.
 */
const sentRow = (activity: HeldActivity) => ({ ...activity, families: undefined })

/**
 * Pairs each activity with this user's entry in it. The entries are the stored ones, not copies,
 * so DealActivity and EditActivitySign can write to them directly.
 */
const invitationsOf = (who: Person) =>
  state.activities.flatMap((activity) =>
    activity.families.filter(({ UserId }) => UserId === who.UserId).map((family) => ({ activity, family })),
  )
function invitation(who: Person, id: string) {
  // The id is that of the family's entry, as GetMyActivitiesList sends it, not the activity's.
  // Searching the user's own invitations means that the id of another family's entry is refused.
  const one = invitationsOf(who).find(({ family }) => family.Id === id)
  if (!one) throw new Refusal('邀请不存在或已被撤回')
  return one
}

/**
 * Replaces the UserId with the pupil's name, looked up on every request.
 */
const leaveRow = ({ UserId, ...leave }: (typeof state.leaves)[number]) => ({
  ...leave,
  CreateUserName: personById(UserId).UserName,
})

/** Both days are included; an empty one sets no limit. */
const within = (time: string, { startDate, endDate }: { startDate: string; endDate: string }) =>
  (!startDate || time.slice(0, 10) >= startDate) && (!endDate || time.slice(0, 10) <= endDate)

const certificate = (who: Person) => {
  // Has to come first: the lookup below counts on Depart being the id of a class.
  if (!who.IsStudent) throw new Refusal('只有学生有此证明')
  const { GradeName } = classes.find(({ ClassId }) => ClassId === who.Depart)!
  const begun = entryYear(who)
  const { UserCode, UserName, SexType, Birth } = who
  // begun travels along for GetMyScoreProve, which needs the year as a number. A begun of 2021
  // gives a StartTime of 2021-09-01.
  return { UserCode, UserName, SexType, Birth, StartTime: `${begun}-09-01`, GradeName, ChantName: schoolName, begun }
}

export const service: Handlers<HomeSchoolService> = {
  'HomeStudent/GetMyMessageCount': (_, who) => newsOf(who.UserId),

  'HomeSchool/GetActivitiesPlaceList': () => rooms.map(({ Id, name }) => ({ Id, PlaceName: name })),
  'HomeSchool/GetGradeList': () => grades.map(({ GradeId, GradeName }) => ({ Id: GradeId, GradeName })),
  'HomeSchool/GetClassList': () =>
    grades.map(({ GradeId, GradeName }) => ({
      GradeName,
      ClassList: classes
        .filter((one) => one.GradeId === GradeId)
        .map(({ ClassId, ClassName }) => ({ Id: ClassId, ClassName })),
    })),
  'HomeSchool/AddActivityInvite': ({ RecruitIds = [], RecruitType, ActivitiesPlaceId, ...sent }) => {
    // An id that is unknown for this RecruitType yields an empty array, which flatMap drops, so
    // just the names that were found remain.
    const RecruitNameList = RecruitIds.flatMap((id) => targets[RecruitType]?.get(id) ?? [])
    // familiesOf matches by name, so it needs the names from the line above and not the ids.
    const families = familiesOf(RecruitNameList)
    state.activities.unshift({
      Id: newId(),
      Theme: sent.Theme,
      Remark: sent.Remark,
      StartTime: formatDate('y-m-dTh:i:s', sent.StartTime),
      EndTime: formatDate('y-m-dTh:i:s', sent.EndTime),
      ActivitiesPlaceName: rooms.find(({ Id }) => String(Id) === ActivitiesPlaceId)?.name ?? '',
      RecruitNameList,
      CreateTime: rightNow(),
      families,
    })
    // Goes over the same entries that were stored, so each invited pupil's counter rises by one.
    for (const { UserId } of families) newsOf(UserId).ActivityCount += 1
  },
  'HomeSchool/GetActivityInviteRecord': ({ pageIndex }) => pageOf(state.activities, pageIndex).map(sentRow),
  'HomeSchool/GetActivityInviteRecordDetails': ({ homeSchoolActivitiesId }) =>
    sentRow(found(state.activities, homeSchoolActivitiesId)),
  'HomeSchool/GetHomeSchoolActivities': ({ pageIndex, activityDate }) =>
    pageOf(
      state.activities.filter(({ CreateTime }) =>
        within(CreateTime, { startDate: activityDate, endDate: activityDate }),
      ),
      pageIndex,
    ).map(sentRow),
  'HomeSchool/GetActivitiesMemberFeedback': ({ pageIndex, activitiesId, status }) =>
    pageOf(
      found(state.activities, activitiesId).families.filter(
        ({ Status }) => (Status === 2 || Status === 4) === (status === '1'),
      ),
      pageIndex,
    ).map(({ UserId, UpdateTime }) => {
      // For status '1' the rows are families that accept (2) or have come (4); for any other value
      // they are those without an answer (1) and those that refuse (3).
      const { HeadImg, UserName, DepartName } = personById(UserId)
      return { HeadImg, StudentName: UserName, ClassName: DepartName, UpdateTime }
    }),
  'HomeSchool/GetInviteStatistics': ({ activityId }) => {
    const { families } = found(state.activities, activityId)
    // Groups by the class the pupil is in now, as the entry itself holds no class.
    const inClass = (id: string) => families.filter(({ UserId }) => personById(UserId).Depart === id)
    return grades
      .map(({ GradeId, GradeName }) => ({
        GradeName,
        TeacherClassList: classes
          .filter(({ ClassId, ...one }) => one.GradeId === GradeId && inClass(ClassId).length)
          .map(({ ClassId, ClassName }) => {
            // Status 4 replaces 2 when a family signs in, so both must count as accepted. With two
            // families at 2 and six at 4, accepted is 8, ActualCount is 6 and AttendRate is 75. If
            // nobody accepted, the rate is 0 rather than the NaN of 0 / 0.
            const accepted = inClass(ClassId).filter(({ Status }) => Status === 2 || Status === 4).length
            const ActualCount = inClass(ClassId).filter(({ Status }) => Status === 4).length
            return {
              TeacherClassName: ClassName,
              ShouldBeToCount: accepted,
              ActualCount,
              AttendRate: accepted ? Math.round((ActualCount / accepted) * 100) : 0,
            }
          }),
      }))
      .filter(({ TeacherClassList }) => TeacherClassList.length)
  },

  'HomeStudent/GetMyActivitiesList': ({ pageIndex }, who) => {
    // Opening any page of the list clears the counter, while IsRead of a single invitation changes
    // in GetActivityDetail.
    newsOf(who.UserId).ActivityCount = 0
    return pageOf(invitationsOf(who), pageIndex).map(
      ({ activity: { CreateTime }, family: { Id, IsRead, Status } }) => ({
        Id,
        CreateTime,
        IsRead,
        Status,
      }),
    )
  },
  'HomeStudent/GetActivityDetail': ({ id }, who) => {
    const { activity, family } = invitation(who, id)
    family.IsRead = true
    return { ...sentRow(activity), Status: family.Status }
  },
  'HomeStudent/DealActivity': ({ Id, Status }, who) => {
    const { family } = invitation(who, Id)
    // An answer is final: once Status has left 1, neither a change of mind nor an answer after
    // signing in goes through.
    if (family.Status !== 1) throw new Refusal('您已经回复过该邀请')
    Object.assign(family, { Status: Number(Status), UpdateTime: rightNow() })
  },
  'HomeStudent/EditActivitySign': ({ Content }, who) => {
    // The QR code at the activity holds its name.
    const one = invitationsOf(who).find(({ activity }) => activity.Theme === Content.trim())
    // The search above compares the trimmed Content with the Theme of the user's own invitations,
    // so the theme of an activity they weren't invited to is refused as well.
    if (!one) throw new Refusal('签到码不正确（练习学校里，它的内容就是活动主题）')
    // Only a second sign-in is refused. A family still at 1 or 3 also moves to 4 and then counts
    // as accepted in the statistics.
    if (one.family.Status === 4) throw new Refusal('您已经签到')
    one.family.Status = 4
  },

  'HomeStudent/GetFestivalList': () => periods,
  'HomeStudent/GetPersonClassScheduleDateList': ({ startDate, endDate }, who) =>
    lessonsBetween(startDate, endDate, who),
  'HomeStudent/GetWeekDateList': ({ startDate }) => schoolWeek(startDate),
  'HomeStudent/GetMySchoolProve': (_, who) => certificate(who),
  'HomeStudent/GetMyScoreProve': (_, who) => {
    // Takes begun out, so that facts holds just what is printed.
    const { begun, ...facts } = certificate(who)
    // Term ids are twice the year, plus 1 for the second term: 4048 and 4049 both belong to 2024.
    // The code takes the first entry of terms() as the present term.
    const present = terms()[0]!.Id
    // With a present of 4048 and a begun of 2021 this gives 2021 to 2024, four years. Term 4049 is
    // then filtered out below, so the last year has a single score.
    const years = Array.from({ length: Math.floor(present / 2) - begun + 1 }, (_year, i) => begun + i)
    return {
      ...facts,
      YearList: years.map((year) => ({
        Year: `${year}-${year + 1}`,
        SubjectScoreList: subjects.slice(0, 4).map(({ SubjectId, SubjectName }) => ({
          SubjectName,
          TermSubjsctList: [year * 2, year * 2 + 1]
            .filter((term) => term <= present)
            .map((term) => ({ Score: scoreOf(who, SubjectId, term) })),
        })),
      })),
    }
  },

  'HomeStudent/GetAttendRangeList': () => leaveTypes,
  'HomeStudent/AddAttendMain': ({ StartDate, EndDate, ReMark, AttendRange = [] }, who) => {
    // Dates are compared as text. Today is allowed: the same day is not smaller, and a time after
    // it only makes the text larger.
    if (StartDate < moment(0).slice(0, 10)) throw new Refusal('不能补请过去的假')
    if (EndDate < StartDate) throw new Refusal('结束时间不能早于开始时间')
    // Status 1 waits for the head teacher, and UpdateUserName stays empty until AttendMainAudit
    // fills in who decided.
    state.leaves.unshift({
      Id: newId(),
      UserId: who.UserId,
      StartDate,
      EndDate,
      ReMark,
      AttendRangeName: typeNames(AttendRange),
      AttendStatusType: 1,
      UpdateUserName: '',
    })
  },
  'HomeStudent/GetAttendMianList': ({ pageIndex }, who) =>
    pageOf(
      state.leaves.filter(({ UserId }) => UserId === who.UserId),
      pageIndex,
    ).map(leaveRow),
  'HomeSchool/GetAuditAttendMianList': ({ pageIndex, status }, who) =>
    pageOf(
      state.leaves.filter(
        ({ UserId, AttendStatusType }) =>
          headTeacherOf(personById(UserId).Depart) === who && (status === '-1' || AttendStatusType === Number(status)),
      ),
      pageIndex,
    ).map(leaveRow),
  'HomeSchool/AttendMainAudit': ({ IdList = [], Status }, who) => {
    // Every id is looked up and every status checked before the first change, so a batch is either
    // decided as a whole or refused as a whole.
    const leaves = IdList.map((id) => found(state.leaves, id))
    if (leaves.some(({ AttendStatusType }) => AttendStatusType !== 1)) throw new Refusal('所选请假中有已审批的')
    for (const leave of leaves) {
      Object.assign(leave, { AttendStatusType: Number(Status), UpdateUserName: who.UserName })
      const { UserId, StartDate, EndDate, ReMark: reason, AttendRangeName } = leave
      // Status '2' approves. The test reads the joined names that typeNames made, so renaming the
      // lunch entry in leaveTypes would quietly stop lunch leave from being passed on. Times are
      // cut off, leaving plain days for from and to.
      if (Status === '2' && AttendRangeName.includes('午餐'))
        lunchLeaves.list.push({ UserId, from: StartDate.slice(0, 10), to: EndDate.slice(0, 10), reason })
    }
  },

  'HomeStudent/AddVolunteerRecord': ({ Remark, ...sent }, who) => {
    // The sent fields come first so that the ones set here win: a request can't choose its own Id,
    // UserId or ApplyStatus.
    state.volunteers.unshift({
      ...sent,
      Id: newId(),
      UserId: who.UserId,
      CreateUserName: who.UserName,
      Remark: unescaped(Remark),
      ApplyStatus: 1,
      CreateTime: rightNow(),
      Status: 2,
    })
  },
  'HomeStudent/GetMyVolunteerRecordList': ({ pageIndex, existStatus }, who) => {
    // With existStatus set, the user sees decided records, and that clears the counter. Without it
    // the list also holds those still waiting, and the counter stays.
    if (existStatus) newsOf(who.UserId).VolunteerCount = 0
    const own = state.volunteers.filter(
      ({ UserId, ApplyStatus }) => UserId === who.UserId && (!existStatus || ApplyStatus !== 1),
    )
    return pageOf(own, pageIndex)
  },
  'HomeSchool/GetVolunteerRecordList': ({ pageIndex, status }) =>
    pageOf(
      state.volunteers.filter(({ ApplyStatus }) => (ApplyStatus === 1) === (status === '1')),
      pageIndex,
    ),
  'HomeSchool/VolunteerAudit': ({ ApplyStatus, IdList }) => {
    // The map runs to its end before the loop starts, so an unknown id refuses the request before
    // any record changes.
    for (const one of IdList.map((id) => found(state.volunteers, id))) {
      // Skips records already decided instead of refusing the batch as AttendMainAudit does; their
      // decision stands and the counter doesn't rise again.
      if (one.ApplyStatus !== 1) continue
      one.ApplyStatus = Number(ApplyStatus)
      newsOf(one.UserId).VolunteerCount += 1
    }
  },

  'HomeStudent/AddAdvisoryRecord': ({ Problem }, who) => {
    const { UserId, UserName, DepartName } = who
    // Name and class are stored with the enquiry, so it keeps the class the pupil was in when
    // asking.
    const filed = { CreateTime: rightNow(), CreateUserName: UserName, ClassName: DepartName }
    state.enquiries.unshift({ Id: newId(), UserId, Problem, ReplyContent: '', ...filed })
  },
  'HomeStudent/GetSearchHelpList': ({ top }) => helpItems.slice(0, Number(top)),
  'HomeStudent/GetQueryDetails': ({ queryId }) => found(helpItems, queryId),
  'HomeStudent/GetMyAdvisoryRecordList': ({ pageIndex, ...days }, who) => {
    // A search from a given day leaves the counter alone, since it may not show the newest
    // replies.
    if (!days.startDate) newsOf(who.UserId).AdvisoryCount = 0
    const own = state.enquiries.filter(({ UserId, CreateTime }) => UserId === who.UserId && within(CreateTime, days))
    return pageOf(own, pageIndex)
  },
  'HomeSchool/GetAdvisoryRecordList': ({ pageIndex, ...days }) =>
    pageOf(
      state.enquiries.filter(({ CreateTime }) => within(CreateTime, days)),
      pageIndex,
    ),
  'HomeSchool/ReplyAdvisoryRecord': ({ Id, Content }) => {
    const enquiry = found(state.enquiries, Id)
    // An empty ReplyContent marks an open enquiry, so a reply can be given once and not
    // overwritten.
    if (enquiry.ReplyContent) throw new Refusal('该咨询已回复')
    enquiry.ReplyContent = Content
    // The counter belongs to the pupil who asked, not to the person replying.
    newsOf(enquiry.UserId).AdvisoryCount += 1
  },
}
