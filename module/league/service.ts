import type { WeekSlot } from '../../frame/date'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface Slot extends WeekSlot {
  PlaceName: string
}

export interface Club {
  Id: Id
  LeagueName: string
  /** Path of the logo, or empty. */
  LogoImg: string
  LeagueTypeName: string
  TutorUserName: string
  /** May be empty. */
  TutorUserName2: string
  /** How many members the club takes. */
  ScopeNum: number
  /** HTML. */
  Content: string
  LeagudDateList: Slot[] | null
  /** 1 waits for a decision, 2 approved, 3 disbanded, 4 refused */
  ApprovalStatus: number
  /** It takes no new members. */
  IsStopRecruit: boolean
  /** 1 opened by the school, 2 by pupils */
  Flag: number
  CreateUserName: string
  /** Name of the president. */
  SheZhangName: string
  MemberCount: number
  ApplyTime: string
}

/** A club with the user's own relation to it. */
export interface ClubForMe extends Club {
  /** The user's application waits for a decision. */
  IsShenHeZhong: boolean
  IsHasJoin: boolean
}

interface ClubFilter {
  searchKey: string
  leagueTypeId: Id
  leagueId: Id
  approvalStatus?: 1 | 2
}

/** A person's relation to a club: an application, an invitation, a membership or a former one. */
export interface Member {
  Id: Id
  UserId: Id
  UserName: string
  UserCode: string
  ClassName: string
  /** 1 member, 2 core member, 3 president; 4 removed, 5 left, 6 gone in another way */
  Flag: number
  IsManage: boolean
  /** 1 waits for a decision, 2 accepted, 3 refused */
  ApplyStatus: number
  ApplyTime: string
  UpdateTime: string
  LeagueId: Id
  LeagueInfo: Club | null
}

interface MemberFilter {
  /** Empty for the rows of all clubs. */
  leagueId: Id
  /** Such as "1,2,3"; empty for every flag. */
  flagList: string
  /** -1 for every state. */
  applayStatus?: number
  /** 1 invited, 2 applied, -1 either */
  joinType?: number
  top?: number
  sort?: number
  isNeedPage?: boolean
  /** The user's own invitations. */
  isInvite?: boolean
  pageIndex: number
}

export interface Post {
  Id: Id
  LeagueName: string
  /** The logo of the club. */
  LogoImg: string
  Title: string
  /** HTML. */
  Content: string
  /** 1 a report of an activity, 2 an announcement, 3 a search for members */
  Flag: number
  CreateTime: string
  AttachmentList: { NewFileName: string }[] | null
}

/** `AttendType`: 0 present, 1 personal leave, 2 late, 3 left early, 4 absent, 5 sick. */
interface Attended {
  UserId: Id
  UserName: string
  AttendType: number
}
interface AttendCounts {
  BingJiaNum: number
  ShiJiaNum: number
  QueQinNum: number
  QuanQinNum: number
}
export interface AttendSummary extends AttendCounts {
  QingJiaMemberList: Attended[] | null
  QueQinMemberList: Attended[] | null
  QuanQinMemberList: Attended[] | null
}

/** `AssessType`: 1 to 4 are A to D. */
interface Grade {
  AssessType: number
  /** Recommended as an excellent member. */
  IsActive: boolean
}
export interface GradedMember extends Grade {
  UserId: Id
  UserName: string
  UserCode: string
  ClassName: string
}

interface SentSlot {
  PlaceId?: Id
  WeekDay: Id
  StartTime: string
  EndTime: string
}
/** Sent as JSON text in one field of a multipart form. */
export interface SentClub {
  LeagueName: string
  TutorUserId: Id
  TutorUserId2: Id
  ScopeNum?: string
  LeagueTypeId: Id
  /** Escaped HTML. */
  Content: string
  LeagudDateList: SentSlot[]
  MemberList?: { UserId: string }[]
}
export interface SentPost {
  LeagueId: Id
  Title: string
  /** Escaped HTML. */
  Content: string
  Flag: number
  IsTop: false
  /** 1: visible to members only. */
  ShowStatus: 0 | 1
}
interface WithPicture {
  obj: string
  UpLoadFile?: Blob
}

/** Student clubs: registration, approval, members, attendance, grades and posts. */
export interface LeagueService {
  'LeagueCommon/GetLeagueTypeList': { get: None; row: { Id: Id; LeagueTypeName: string } }
  'LeagueCommon/GetTeacherList': { get: None; row: { Id: Id; UserName: string } }
  'LeagueCommon/GetLeaguePlaceList': { get: None; row: { Id: Id; LeaguePlaceName: string } }

  /** Clubs that the user tutors or manages. The one with `leagueId` comes first. */
  'LeagueTeacher/GetTeacherLeagueList': { get: ClubFilter; row: Club }
  /** Clubs of which the user is a member, or the one with `leagueId`. */
  'LeagueCommon/GetLeagueInfo': { get: ClubFilter; row: Club }
  'LeagueCommon/GetLeagueInfoById': { get: { leagueId: Id; approvalStatus: 2 }; object: ClubForMe }
  'LeagueStudent/GetManageLeagueList': { get: { approvalStatus: 2 }; row: Club }
  'LeagueAdmin/GetPassLeagueList': { get: ClubFilter; row: Club }
  'LeagueCommon/GetLeagueList': {
    get: ClubFilter & { applayStatus?: -1; pageIndex?: number; pageSize?: number }
    row: Club
  }
  'LeagueCommon/GetAllTypeLeagueInfo': {
    get: { top: number; searchKey: string }
    row: { TypeId: Id; TypeName: string; LeagueList: Club[] | null }
  }
  'LeagueCommon/GetLeagueInfoDetail': { get: { searchKey: string; leagueId: Id; approvalStatus: 2 }; object: Club }

  'LeagueTeacher/AddSudentLeague': { files: WithPicture }
  'LeagueStudent/RegisterLeague': { files: WithPicture }
  'LeagueCommon/GetLeagueRecordList': { get: { pageIndex: number }; row: Club }
  'LeagueAdmin/GetCheckLeagueInfo': { get: ClubFilter; row: Club }
  'LeagueAdmin/CheckLeague': { json: { CheckStauts: 2 | 4; LeagueId: string; PlaceId: Id; ScopeNum: string } }

  'LeagueCommon/GetLeagueMemberInfo': { get: MemberFilter; row: Member }
  /** Number of applications that wait for a decision. */
  'LeagueTeacher/GetLeagueMemberCount': { get: { leagueId: Id; approvalStatus: 1; joinType: 2 }; object: number }
  'LeagueCommon/UpdateLeagueRecruit': { json: { leagueId: Id; IsStopRecruit: boolean } }
  'LeagueCommon/ApplyJoin': { json: { LeagueId: string } }
  'LeagueCommon/ApprovalStudentApply': { json: { BusinessId: string; UserIds: Id[]; Status: 2 | 3 } }
  /** Status 2 and 3 replace all core members or the president, 4 removes the given members. */
  'LeagueCommon/EditLeagueMember': { json: { BusinessId: Id; UserIds: Id[]; Status: 2 | 3 | 4 } }
  'LeagueCommon/ExitLeagueMember': { json: { BusinessId: Id; Status: 5 } }

  'LeagueTeacher/GetGradeList': { get: None; row: { Id: Id; GradeName: string } }
  'LeagueTeacher/GetTeachClassList': {
    get: { searchKey: string; gradeIds: string }
    row: { Id: Id; ClassName: string; GradeId: Id }
  }
  'LeagueTeacher/GetStudentList': {
    get: { searKey: string; teachClassIds: string; leagueId: Id; isIncludeSelf?: boolean }
    row: { GradeName: string; ClassName: string; UserList: { Id: Id; UserName: string }[] | null }
  }
  'LeagueTeacher/AddLeagueRecruit': { form: { list: { LeagueId: Id; UserId: Id; ChantCode: string }[] } }
  'LeagueCommon/DealApplyMessage': {
    json: { LeagueMemberList: { UserId: string; LeagueId: string; ApplyStatus: 2 | 3; ChantCode: string }[] }
  }

  /** Passes if the club meets on this day of the week. */
  'LeagueCommon/ExistLeagueDate': { get: { leagueId: Id; week: number } }
  'LeagueCommon/GetLeagueMemberAttend': { get: { leagueId: Id; sdate: string }; row: Attended }
  'LeagueCommon/EditLeagueMemberAttend': {
    form: { BusinessId: Id; UserIds: Id[]; Status: number; StartTime: string; EndTime: string; ChantCode: string }
  }
  /** Refuses for a day without recorded attendance. */
  'LeagueAdmin/LeagueMemberAttendDetail': { get: { leagueId: Id; attendDate: string }; object: AttendSummary }
  'LeagueCommon/GetAttendInfoList': {
    get: { leagueId: Id; pageIndex: number; dateTime: string }
    row: Attended & { StartTime: string }
  }
  'LeagueCommon/GetNewAllTypeLeagueInfo': {
    get: { pageIndex: number; top: 0; attendDate: string }
    row: AttendCounts & Pick<Club, 'Id' | 'LeagueName' | 'LogoImg' | 'LeagueTypeName'>
  }

  'LeagueCommon/TermList': { get: None; row: { Id: Id; TermName: string } }
  'LeagueCommon/GetFinalEvaluationMember': { get: { leagueId: Id; pageIndex: number }; row: GradedMember }
  'LeagueCommon/FinalEvaluation': {
    json: { BusinessId: string; FinalEvaluationList: (Grade & { UserId: Id })[] }
  }
  'LeagueCommon/GetFEMemberRecord': { get: { termId: Id; leagueId: Id; pageIndex: number }; row: GradedMember }
  'LeagueStudent/GetLAInfoListByUserId': {
    get: { termId: Id }
    row: Grade & { Id: Id; LeagueName: string; LeagueLogo: string }
  }
  'LeagueAdmin/GetLAInfoListByLeagueId': {
    get: { termId: Id; leagueId: Id; pageIndex: number; pageSize: number }
    row: GradedMember
  }
  /** Percentage of a club's members who may be excellent, for school clubs (1) and student clubs (2). */
  'LeagueAdmin/ActiveSettingDetail': { get: None; row: { ActiveType: number; Percentage: number | string } }
  'LeagueAdmin/ActiveSettingAdd': { json: { SchoolActiveSet: string; StudentActiveSet: string } }

  'LeagueCommon/GetLeagueNoticeList': {
    get: { leagueId: Id; isTopSeveral: boolean; pageIndex: number; pageSize?: number }
    row: Post
  }
  'LeagueCommon/GetLeagueNoticeDetails': { get: { leagueNoticeId: string }; object: Post }
  'LeagueCommon/PublishLeagueNotice': { files: WithPicture }
}
