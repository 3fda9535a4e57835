/*
 * Answers the requests of the club module from the shared state in clubs.ts. A handler receives
 * the request's fields and the signed-in person, checks rights and preconditions, and throws a
 * Refusal with a message for the user when one fails. Changes to a membership go through change,
 * which also renews the pupil's role, while new applications and invitations are simply added as
 * ties with status 1. Lists are filtered from the state on each call and turned into rows last, so
 * they show earlier changes at once.
 */
import type { LeagueService, SentClub, SentPost } from '../../module/league/service'
import { formatDate } from '../../frame/date'
import {
  byId,
  type Handlers,
  inObject,
  newId,
  pageOf,
  passed,
  Refusal,
  rightNow,
  type Sent,
  unescaped,
} from '../school/core'
import { terms } from '../school/lessons'
import type { ToDos } from '../school/pages'
import { classes, grades, personById, pupils, staff, type Person, type Roles } from '../school/people'
import {
  attendanceOn,
  belongsTo,
  clubById,
  clubRow,
  gradeOf,
  isMember,
  leads,
  memberRow,
  membersOf,
  places,
  presentTerm,
  recordAttendance,
  renewRole,
  state,
  tie,
  types,
  type OneClub,
  type Tie,
} from './clubs'

/**
 * The role of student2 is what renewRole gives a president, in keeping with the tie that makes
 * this account head of the drama club.
 */
export const roles: Roles = { staff: '002', pupil: '003', admin: '001,002', student2: '003,004' }

// prettier-ignore
export const todos: ToDos = {
  admin: [[1, 'approval', '“汉服与礼仪社”等待您的审批']],
  teacher: [[0, 'myLeague', '小剧场戏剧社有新的入团申请']],
  student: [[1, 'inviteMessage', '春天合唱团邀请您加入']],
}

/**
 * The roles are one comma-separated string, and somebody without a role in this module administers
 * nothing.
 */
const administers = (who: Person) => who.roles.league?.includes('001') ?? false

/**
 * Throws instead of returning undefined, so handlers can use the result directly.
 */
function clubOf(id: string) {
  const found = clubById(id)
  if (!found) throw new Refusal('社团不存在')
  return found
}
/**
 * Checks the right and fetches the club in one step. Being an administrator isn't enough here: the
 * person must be a tutor, the president or a core member.
 */
function ledBy(who: Person, id: string) {
  const club = clubOf(id)
  if (!leads(club, who)) throw new Refusal('您不是该社团的管理人员')
  return club
}
const approved = () => state.clubs.filter((one) => one.status === 2)

/** Puts the club with this id first, even if it isn't among the given ones. */
const askedFirst = (clubs: OneClub[], id: string) => {
  // Looks among the approved clubs only, so the id of a pending club adds nothing. The second
  // filter keeps the asked club from appearing twice.
  const asked = approved().filter((one) => one.Id === id)
  return [...asked, ...clubs.filter((one) => one.Id !== id)].map(clubRow)
}

/**
 * Shared by both ways of creating a club. Either way it starts as pending and waits for
 * CheckLeague.
 */
function open(text: string, logo: string | undefined, who: Person, kind: 1 | 2) {
  const sent = JSON.parse(text) as Sent<SentClub>
  // Pending and approved clubs block their name. The name of a disbanded or refused club can be
  // used again.
  if (state.clubs.some((one) => one.name === sent.LeagueName && one.status < 3)) throw new Refusal('该社团名称已被使用')
  // The second tutor may be left empty and is then dropped. A club has one place, taken from the
  // first meeting time, and size and place fall back to 0 when they aren't sent, to be filled in
  // on approval.
  const club: OneClub = {
    Id: newId(),
    name: sent.LeagueName,
    type: Number(sent.LeagueTypeId),
    logo: logo ? `/${logo}` : '',
    about: unescaped(sent.Content),
    tutors: [sent.TutorUserId, sent.TutorUserId2].filter(Boolean).map(String),
    creator: who.UserId,
    size: Number(sent.ScopeNum ?? 0),
    place: Number(sent.LeagudDateList[0]?.PlaceId ?? 0),
    slots: sent.LeagudDateList.map(({ WeekDay, StartTime, EndTime }) => ({
      WeekDay: Number(WeekDay),
      StartTime,
      EndTime,
    })),
    status: 1,
    stopped: false,
    kind,
    applied: rightNow(),
  }
  // Added at the front because the list is kept with the newest applications first.
  state.clubs.unshift(club)
  // A club opened directly starts without members. Only a pupil's registration goes on to create
  // ties.
  if (kind === 1) return
  // The tie is accepted at once, although the club is still pending. The role follows on approval,
  // when renewRole runs for these members.
  state.ties.push(tie(club.Id, who.UserId, { flag: 3, applied: rightNow(), updated: rightNow() }))
  for (const { UserId } of sent.MemberList ?? [])
    state.ties.push(tie(club.Id, UserId, { flag: 2, applied: rightNow(), updated: rightNow() }))
}

/**
 * The tie is changed in place before the role is renewed, since renewRole reads the stored ties.
 * The other way round it would work with the old office.
 */
function change(one: Tie, some: Partial<Tie>) {
  Object.assign(one, some, { updated: rightNow() })
  renewRole(one.user)
}

/** Accepts or refuses applications or invitations. */
function decide(ties: Tie[], status: number) {
  // Both checks cover the whole batch before anything changes, so a refused request leaves no tie
  // half decided.
  if (!ties.length) throw new Refusal('请选择需要处理的数据')
  if (ties.some((one) => one.status !== 1)) throw new Refusal('所选数据已处理，请刷新后重试')
  // Must run before the filter below: the accepted ties then have status 2 and survive it, while
  // an open request of the same pupil for the same club is removed. A pupil with both an
  // invitation and an application keeps the accepted one. After a refusal the other request stays
  // open.
  ties.forEach((one) => change(one, { status, flag: 1 }))
  // A pupil who was invited and has applied too becomes a member only once.
  if (status === 2)
    state.ties = state.ties.filter(
      (one) => one.status !== 1 || !ties.some(({ club, user }) => club === one.club && user === one.user),
    )
}
/**
 * Way 1 finds open invitations, way 2 open applications. The two are independent, so a pupil can
 * have one of each.
 */
const waiting = (club: string, user: string, way: 1 | 2) =>
  state.ties.filter((one) => one.club === club && one.user === user && one.way === way && one.status === 1)

/**
 * Counts sick leave (5), personal leave (1), absence (4) and presence (0). Any other code is in
 * none of the totals.
 */
const countsOf = (codes: { AttendType: number }[]) => {
  const count = (code: number) => codes.filter(({ AttendType }) => AttendType === code).length
  return { BingJiaNum: count(5), ShiJiaNum: count(1), QueQinNum: count(4), QuanQinNum: count(0) }
}

const gradedRows = (club: string, term: string) =>
  membersOf(club).map((one) => {
    // Picks four fields, because the full member row also carries the club.
    const { UserId, UserName, UserCode, ClassName } = memberRow(one)
    return { UserId, UserName, UserCode, ClassName, ...gradeOf(club, term, one.user) }
  })

/**
 * Refuses if the club of the post can't be found.
 */
function postRow(one: (typeof state.posts)[number]) {
  const club = clubOf(one.club)
  return {
    Id: one.Id,
    LeagueName: club.name,
    LogoImg: club.logo,
    Title: one.Title,
    Content: one.Content,
    Flag: one.Flag,
    CreateTime: one.CreateTime,
    AttachmentList: one.picture ? [{ NewFileName: one.picture }] : [],
  }
}

/**
 * Request fields mostly arrive as text, hence the comparisons with 'true' and the calls to Number.
 */
export const service: Handlers<LeagueService> = {
  'LeagueCommon/GetLeagueTypeList': () => types,
  'LeagueCommon/GetTeacherList': () => staff().map(({ UserId, UserName }) => ({ Id: UserId, UserName })),
  'LeagueCommon/GetLeaguePlaceList': () => places.map(({ Id, name }) => ({ Id, LeaguePlaceName: name })),

  'LeagueTeacher/GetTeacherLeagueList': ({ leagueId }, who) => {
    const own = approved().filter((one) => leads(one, who))
    // The asked club moves to the front only if this person leads it, unlike askedFirst, which
    // adds any approved club.
    return [...own.filter((one) => one.Id === leagueId), ...own.filter((one) => one.Id !== leagueId)].map(clubRow)
  },
  'LeagueCommon/GetLeagueInfo': ({ leagueId }, who) =>
    askedFirst(leagueId ? [] : approved().filter((one) => belongsTo(one.Id, who)), leagueId),
  'LeagueCommon/GetLeagueInfoById': ({ leagueId }, who) => {
    // A waiting application and a membership are reported separately. An open invitation counts as
    // neither.
    const club = clubOf(leagueId)
    return {
      ...clubRow(club),
      IsShenHeZhong: waiting(leagueId, who.UserId, 2).length > 0,
      IsHasJoin: belongsTo(leagueId, who),
    }
  },
  'LeagueStudent/GetManageLeagueList': (_, who) =>
    approved()
      .filter((one) => who.IsStudent && leads(one, who))
      .map(clubRow),
  'LeagueAdmin/GetPassLeagueList': () => approved().map(clubRow),
  'LeagueCommon/GetLeagueList': ({ leagueTypeId, leagueId, approvalStatus, pageIndex, pageSize = '10' }) => {
    // An empty field doesn't filter. With all three empty, clubs of any status are returned.
    const found = state.clubs.filter(
      (one) =>
        (!approvalStatus || one.status === Number(approvalStatus)) &&
        (!leagueId || one.Id === leagueId) &&
        (!leagueTypeId || one.type === Number(leagueTypeId)),
    )
    return pageOf(found, pageIndex, Number(pageSize)).map(clubRow)
  },
  'LeagueCommon/GetAllTypeLeagueInfo': ({ top, searchKey }) =>
    types.flatMap(({ Id, LeagueTypeName }) => {
      // An empty search key is contained in every name and so finds all clubs of the type.
      const found = approved().filter((one) => one.type === Id && one.name.includes(searchKey))
      // flatMap drops the empty array, so a type without a match doesn't appear as an empty
      // heading.
      if (!found.length) return []
      return { TypeId: Id, TypeName: LeagueTypeName, LeagueList: found.slice(0, Number(top)).map(clubRow) }
    }),
  'LeagueCommon/GetLeagueInfoDetail': ({ leagueId }) => clubRow(clubOf(leagueId)),

  'LeagueTeacher/AddSudentLeague': ({ obj, UpLoadFile }, who) => open(obj, UpLoadFile, who, 1),
  'LeagueStudent/RegisterLeague': ({ obj, UpLoadFile }, who) => open(obj, UpLoadFile, who, 2),
  'LeagueCommon/GetLeagueRecordList': ({ pageIndex }, who) =>
    pageOf(
      state.clubs.filter((one) => one.kind === 2 && one.creator === who.UserId),
      pageIndex,
    ).map(clubRow),
  'LeagueAdmin/GetCheckLeagueInfo': ({ leagueId }) =>
    state.clubs.filter((one) => one.Id === leagueId && one.status === 1).map(clubRow),
  'LeagueAdmin/CheckLeague': ({ CheckStauts, LeagueId, PlaceId, ScopeNum }, who) => {
    const club = clubOf(LeagueId)
    if (!administers(who)) throw new Refusal('您没有审批权限')
    // A club is decided once. A second decision is refused, whatever the first one was.
    if (club.status !== 1) throw new Refusal('该社团已审批')
    // Only an approval needs a place and a size. A refusal leaves both as they were.
    if (CheckStauts === '2') {
      // Written as a negation so that text which isn't a number is refused too: NaN > 0 is false,
      // but so is NaN <= 0.
      if (!(Number(ScopeNum) > 0)) throw new Refusal('社团规模必须是整数')
      Object.assign(club, { place: Number(PlaceId), size: Number(ScopeNum) })
    }
    club.status = Number(CheckStauts)
    // Has to follow the new status, since renewRole counts approved clubs only. This is where the
    // founder of a registered club gets the president's role.
    membersOf(club.Id).forEach(({ user }) => renewRole(user))
  },

  'LeagueCommon/GetLeagueMemberInfo': (asked, who) => {
    // Trimming lets a list such as '1, 2' match the flags 1 and 2.
    const flags = asked.flagList.split(',').map((flag) => flag.trim())
    // An empty value and '-1' both mean no restriction.
    const fits = (wanted: string | undefined, is: number) => !wanted || wanted === '-1' || Number(wanted) === is
    const found = state.ties.filter(
      (one) =>
        (!asked.leagueId || one.club === asked.leagueId) &&
        (!asked.flagList || flags.includes(String(one.flag))) &&
        fits(asked.applayStatus, one.status) &&
        fits(asked.joinType, one.way) &&
        (asked.isInvite !== 'true' || one.user === who.UserId),
    )
    // The president first, then the core members. Former members and applications are sorted by date.
    const rank = (one: Tie) => (isMember(one) ? 3 - one.flag : 9)
    // Gives 0 to the president, 1 to core members, 2 to ordinary members and 9 to the rest, who
    // are ordered by latest update. Members of equal rank keep their stored order. The sort works
    // on the filtered copy, so the state isn't reordered.
    found.sort((a, b) => rank(a) - rank(b) || (rank(a) === 9 ? b.updated.localeCompare(a.updated) : 0))
    // 0 means no limit. Otherwise the first rows are taken from the full list and paging is
    // ignored. Count is the number of matches in either case, not of the rows returned.
    const top = Number(asked.top ?? 0)
    const rows = asked.isNeedPage === 'false' ? found : pageOf(found, asked.pageIndex)
    return passed((top ? found.slice(0, top) : rows).map(memberRow), { Count: found.length })
  },
  'LeagueTeacher/GetLeagueMemberCount': ({ leagueId }) =>
    state.ties.filter((one) => one.club === leagueId && one.way === 2 && one.status === 1).length,
  'LeagueCommon/UpdateLeagueRecruit': ({ leagueId, IsStopRecruit }, who) => {
    ledBy(who, leagueId).stopped = IsStopRecruit === 'true'
  },
  'LeagueCommon/ApplyJoin': ({ LeagueId }, who) => {
    const club = clubOf(LeagueId)
    if (club.stopped) throw new Refusal('该社团已停止招新')
    // Only accepted members fill places. With 20 places and 19 members, a further application is
    // still taken, however many are waiting.
    if (membersOf(LeagueId).length >= club.size) throw new Refusal('该社团人数已满')
    // Looks for an application, not an invitation, so an invited pupil may also apply. decide
    // later removes whichever request is left over.
    if (belongsTo(LeagueId, who) || waiting(LeagueId, who.UserId, 2).length) throw new Refusal('请勿重复申请')
    state.ties.push(tie(LeagueId, who.UserId, { status: 1, applied: rightNow(), updated: rightNow() }))
  },
  'LeagueCommon/ApprovalStudentApply': ({ BusinessId, UserIds, Status }, who) => {
    ledBy(who, BusinessId)
    // Only open applications can be selected. If none of the sent users has one, decide receives
    // an empty list and refuses.
    const asking = state.ties.filter((one) => one.club === BusinessId && one.way === 2 && one.status === 1)
    decide(
      asking.filter((one) => UserIds.includes(one.user)),
      Number(Status),
    )
  },
  'LeagueCommon/EditLeagueMember': ({ BusinessId, UserIds, Status }, who) => {
    ledBy(who, BusinessId)
    const flag = Number(Status)
    // The sent users take over the office and its other holders become ordinary members. With A
    // and B as core members, sending B and C with status 2 leaves A at 1 and puts B and C at 2.
    // Sending one user with 3 replaces the president in the same way.
    for (const one of membersOf(BusinessId)) {
      if (UserIds.includes(one.user)) change(one, { flag })
      else if (one.flag === flag) change(one, { flag: 1 })
    }
  },
  'LeagueCommon/ExitLeagueMember': ({ BusinessId }, who) => {
    const own = membersOf(BusinessId).find((one) => one.user === who.UserId)
    if (!own) throw new Refusal('您不是该社团的成员')
    // The tie is kept with flag 5, so the pupil still appears among the former members.
    change(own, { flag: 5 })
  },

  'LeagueTeacher/GetGradeList': () => grades.map(({ GradeId, GradeName }) => ({ Id: GradeId, GradeName })),
  'LeagueTeacher/GetTeachClassList': ({ searchKey, gradeIds }) =>
    classes
      .filter(({ ClassName, GradeId }) => gradeIds.split(',').includes(GradeId) && ClassName.includes(searchKey))
      .map(({ ClassId, ClassName, GradeId }) => ({ Id: ClassId, ClassName, GradeId })),
  'LeagueTeacher/GetStudentList': ({ searKey, teachClassIds, leagueId, isIncludeSelf }, who) =>
    classes.flatMap(({ ClassId, ClassName, GradeName }) => {
      // Without class ids all classes are searched.
      if (teachClassIds && !teachClassIds.split(',').includes(ClassId)) return []
      // For a given club, members and pupils already invited are left out. Those who have applied
      // themselves still appear.
      const found = pupils(ClassId).filter(
        (one) =>
          one.UserName.includes(searKey) &&
          (isIncludeSelf !== 'false' || one !== who) &&
          !(leagueId && (belongsTo(leagueId, one) || waiting(leagueId, one.UserId, 1).length)),
      )
      if (!found.length) return []
      // The client joins both names.
      const name = ClassName.replace(GradeName, '')
      return { GradeName, ClassName: name, UserList: found.map(({ UserId, UserName }) => ({ Id: UserId, UserName })) }
    }),
  'LeagueTeacher/AddLeagueRecruit': ({ list }, who) => {
    for (const { LeagueId, UserId } of list) {
      // Each entry names its own club, so the right is checked for each one.
      ledBy(who, LeagueId)
      state.ties.push(tie(LeagueId, UserId, { status: 1, way: 1, applied: rightNow(), updated: rightNow() }))
    }
  },
  'LeagueCommon/DealApplyMessage': ({ LeagueMemberList }, who) => {
    // Only the signed-in person's own open invitations are found. The status of the first entry
    // applies to the whole batch. An empty list has no status, but decide refuses it before using
    // one.
    const asked = LeagueMemberList.flatMap(({ LeagueId }) => waiting(LeagueId, who.UserId, 1))
    decide(asked, Number(LeagueMemberList[0]?.ApplyStatus))
  },

  'LeagueCommon/ExistLeagueDate': ({ leagueId, week }) => {
    // Answers nothing when the club meets on that weekday; the refusal is the negative answer.
    // week is text from '1' to '7', hence the String.
    if (!clubOf(leagueId).slots.some((slot) => String(slot.WeekDay) === week)) throw new Refusal('当日暂无社团活动')
  },
  'LeagueCommon/GetLeagueMemberAttend': ({ leagueId, sdate }) =>
    attendanceOn(clubOf(leagueId), sdate) ??
    membersOf(leagueId).map(({ user }) => ({ UserId: user, UserName: personById(user).UserName, AttendType: 0 })),
  'LeagueCommon/EditLeagueMemberAttend': ({ BusinessId, UserIds, Status, StartTime }, who) =>
    recordAttendance(ledBy(who, BusinessId), StartTime, UserIds, Number(Status)),
  'LeagueAdmin/LeagueMemberAttendDetail': ({ leagueId, attendDate }) => {
    const codes = attendanceOn(clubOf(leagueId), attendDate)
    // A day without attendance is refused here, while the member list for taking attendance starts
    // with 0 for everyone.
    if (!codes) throw new Refusal('当日暂无考勤数据')
    const of = (...wanted: number[]) => codes.filter(({ AttendType }) => wanted.includes(AttendType))
    // Both kinds of leave share one list but are counted separately.
    return { ...countsOf(codes), QingJiaMemberList: of(1, 5), QueQinMemberList: of(4), QuanQinMemberList: of(0) }
  },
  'LeagueCommon/GetAttendInfoList': ({ leagueId, pageIndex, dateTime }) =>
    pageOf(attendanceOn(clubOf(leagueId), dateTime) ?? [], pageIndex).map((one) => ({
      ...one,
      StartTime: `${formatDate('y-m-d', dateTime)}T00:00:00`,
    })),
  'LeagueCommon/GetNewAllTypeLeagueInfo': ({ pageIndex, attendDate }) =>
    pageOf(approved(), pageIndex).map((club) => {
      const { Id, LeagueName, LogoImg, LeagueTypeName } = clubRow(club)
      // A club without attendance on that day is listed with zeros.
      return { Id, LeagueName, LogoImg, LeagueTypeName, ...countsOf(attendanceOn(club, attendDate) ?? []) }
    }),

  'LeagueCommon/TermList': () => inObject(terms().map(({ Id, TermName }) => ({ Id, TermName }))),
  'LeagueCommon/GetFinalEvaluationMember': ({ leagueId, pageIndex }) =>
    pageOf(gradedRows(leagueId, presentTerm()), pageIndex),
  'LeagueCommon/FinalEvaluation': ({ BusinessId, FinalEvaluationList }, who) => {
    const club = ledBy(who, BusinessId)
    // The club's kind selects the ratio: ActiveType 1 for clubs opened directly, 2 for registered
    // ones.
    const share = Number(state.ratios.find((one) => one.ActiveType === club.kind)?.Percentage ?? 0)
    const given = new Map(FinalEvaluationList.map((one) => [one.UserId, one]))
    // Counts the excellent members as they would stand after saving: a sent value replaces the
    // stored one, and members not sent keep theirs. Otherwise the limit could be passed by sending
    // one page at a time.
    const excellent = gradedRows(BusinessId, presentTerm()).filter(({ UserId, IsActive }) => {
      const sent = given.get(String(UserId))
      return sent ? sent.IsActive === 'true' : IsActive
    })
    // Rounded up, so 13 members at 20 percent allow 3 (2.6 rounded up). The check comes before the
    // loop that saves, so a refusal stores nothing.
    if (excellent.length > Math.ceil((membersOf(BusinessId).length * share) / 100))
      throw new Refusal(`优秀团员不能超过成员总数的${Number(share)}%`)
    for (const { UserId, AssessType, IsActive } of FinalEvaluationList)
      state.grades.set(`${BusinessId} ${presentTerm()} ${UserId}`, {
        AssessType: Number(AssessType),
        IsActive: IsActive === 'true',
      })
  },
  'LeagueCommon/GetFEMemberRecord': ({ termId, leagueId, pageIndex }) =>
    pageOf(gradedRows(leagueId, termId), pageIndex),
  'LeagueStudent/GetLAInfoListByUserId': ({ termId }, who) =>
    approved()
      .filter((one) => belongsTo(one.Id, who))
      .map((club) => ({
        Id: club.Id,
        LeagueName: club.name,
        LeagueLogo: club.logo,
        ...gradeOf(club.Id, termId, who.UserId),
      })),
  'LeagueAdmin/GetLAInfoListByLeagueId': ({ termId, leagueId, pageIndex }) =>
    pageOf(gradedRows(leagueId, termId), pageIndex),
  'LeagueAdmin/ActiveSettingDetail': () => inObject(state.ratios),
  'LeagueAdmin/ActiveSettingAdd': ({ SchoolActiveSet, StudentActiveSet }, who) => {
    if (!administers(who)) throw new Refusal('您没有设置权限')
    // The order matters: the position plus one becomes the ActiveType, so the school's ratio must
    // come first.
    const sent = [SchoolActiveSet, StudentActiveSet]
    // Text that isn't a number fails both comparisons and is refused. 0 and 100 are allowed.
    if (!sent.every((one) => Number(one) >= 0 && Number(one) <= 100)) throw new Refusal('比例必须在0到100之间')
    state.ratios = sent.map((Percentage, i) => ({ ActiveType: i + 1, Percentage }))
  },

  'LeagueCommon/GetLeagueNoticeList': ({ leagueId, isTopSeveral, pageIndex, pageSize }, who) => {
    const seen = state.posts.filter((one) => {
      const club = clubOf(one.club)
      // Posts for members only are also shown to those who lead the club, since a tutor has no tie
      // and belongsTo alone would hide them.
      return (!leagueId || one.club === leagueId) && (!one.inside || belongsTo(one.club, who) || leads(club, who))
    })
    // A sent page size wins. Without one, the short list has 4 posts and the full list 10.
    return pageOf(seen, pageIndex, Number(pageSize ?? (isTopSeveral === 'true' ? 4 : 10))).map(postRow)
  },
  'LeagueCommon/GetLeagueNoticeDetails': ({ leagueNoticeId }) =>
    postRow(byId(state.posts, leagueNoticeId, '该动态不存在或已被删除')),
  'LeagueCommon/PublishLeagueNotice': ({ obj, UpLoadFile }, who) => {
    const sent = JSON.parse(obj) as SentPost
    // Checked before anything is stored, so only those who lead the club can add a post.
    ledBy(who, String(sent.LeagueId))
    // Placed at the front to keep the newest post first, as in the seeded list. A ShowStatus of 1
    // limits the post to members and leaders.
    state.posts.unshift({
      Id: newId(),
      club: String(sent.LeagueId),
      Title: sent.Title,
      Content: unescaped(sent.Content),
      Flag: sent.Flag,
      CreateTime: rightNow(),
      picture: UpLoadFile ? `/${UpLoadFile}` : '',
      inside: sent.ShowStatus === 1,
    })
  },
}
