import type { Lesson, Period, WeekDay } from '../../frame/show/WeekTimetable.vue'
import type { None } from '../../frame/sui'

type Id = number | string

/** New ones since the user last looked at their list. */
export interface MessageCounts {
  ActivityCount: number
  VolunteerCount: number
  AdvisoryCount: number
}

export interface Activity {
  Theme: string
  StartTime: string
  EndTime: string
  ActivitiesPlaceName: string
  Remark: string
}
/** What staff have sent, to whole grades or classes. */
export interface SentActivity extends Activity {
  Id: Id
  CreateTime: string
  RecruitNameList: string[] | null
}
/** What one family got. */
export interface Invitation {
  Id: Id
  CreateTime: string
  IsRead: boolean
  /** 1 not answered, 2 accepted, 3 refused; with others there is nothing left to do. */
  Status: number
}
export interface InvitedFamily {
  HeadImg: string
  StudentName: string
  ClassName: string
  UpdateTime: string
}
export interface GradeStatistics {
  GradeName: string
  TeacherClassList: { TeacherClassName: string; ShouldBeToCount: number; ActualCount: number; AttendRate: number }[]
}

export interface Certificate {
  UserCode: string
  UserName: string
  /** 1 female, 2 male. */
  SexType: number
  Birth: string
  StartTime: string
  GradeName: string
  ChantName: string
}
export interface ScoreCertificate extends Certificate {
  YearList: { Year: string; SubjectScoreList: { SubjectName: string; TermSubjsctList: { Score: number }[] }[] }[]
}

export interface Leave {
  Id: Id
  CreateUserName: string
  StartDate: string
  EndDate: string
  AttendRangeName: string
  ReMark: string
  /** 1 waits for a decision, 2 agreed, 3 refused. */
  AttendStatusType: number
  UpdateUserName: string
}

interface VolunteerOffer {
  ParentName: string
  Career: string
  Phone: string
  Specialty: string
  StartTime: string
  EndTime: string
  Remark: string
}
export interface VolunteerRecord extends VolunteerOffer {
  Id: Id
  CreateUserName: string
  CreateTime: string
  /** 1 waits for a decision, 2 agreed, 3 refused. */
  ApplyStatus: number
  /** Of a notice: 1 once it has been seen. */
  Status: number
}

export interface Enquiry {
  Id: Id
  Problem: string
  /** Empty until the school has answered. */
  ReplyContent: string
  CreateTime: string
  CreateUserName: string
  ClassName: string
}
interface Days {
  startDate: string
  endDate: string
}

/** Parents ask, volunteer, answer invitations and ask leave for their child; staff invite, answer and decide. */
export interface HomeSchoolService {
  'HomeStudent/GetMyMessageCount': { get: None; object: MessageCounts }

  'HomeSchool/GetActivitiesPlaceList': { get: None; row: { Id: Id; PlaceName: string } }
  'HomeSchool/GetGradeList': { get: None; row: { Id: Id; GradeName: string } }
  'HomeSchool/GetClassList': {
    get: { gradeId: string; termId: string }
    row: { GradeName: string; ClassList: { Id: Id; ClassName: string }[] }
  }
  'HomeSchool/AddActivityInvite': {
    form: {
      Theme: string
      StartTime: string
      EndTime: string
      ActivitiesPlaceId: Id
      RecruitIds: Id[]
      Remark: string
      /** 1 grades, 2 classes. */
      RecruitType: number
    }
  }
  'HomeSchool/GetActivityInviteRecord': { get: { pageIndex: number }; row: SentActivity }
  'HomeSchool/GetActivityInviteRecordDetails': { get: { homeSchoolActivitiesId: string }; object: SentActivity }
  /** Those sent on one day. */
  'HomeSchool/GetHomeSchoolActivities': { get: { pageIndex: number; activityDate: string }; row: SentActivity }
  /** `status` 1 asks for those who have accepted, 2 for the others. */
  'HomeSchool/GetActivitiesMemberFeedback': {
    get: { pageIndex: number; activitiesId: string; status: number }
    row: InvitedFamily
  }
  'HomeSchool/GetInviteStatistics': { get: { activityId: string }; row: GradeStatistics }

  'HomeStudent/GetMyActivitiesList': { get: { pageIndex: number; status: number }; row: Invitation }
  'HomeStudent/GetActivityDetail': { get: { id: string }; object: Activity & { Status: number } }
  'HomeStudent/DealActivity': { json: { Id: string; Status: 2 | 3 } }
  /** Takes what the code at the activity says. */
  'HomeStudent/EditActivitySign': { json: { Content: string } }

  'HomeStudent/GetFestivalList': { get: None; row: Period }
  'HomeStudent/GetPersonClassScheduleDateList': { get: Days & { pageIndex: number; termId: string }; row: Lesson }
  'HomeStudent/GetWeekDateList': { get: { startDate: string }; row: WeekDay }
  'HomeStudent/GetMySchoolProve': { get: None; object: Certificate }
  'HomeStudent/GetMyScoreProve': { get: None; object: ScoreCertificate }

  'HomeStudent/GetAttendRangeList': { get: None; row: { EnumValue: number; Desction: string } }
  'HomeStudent/AddAttendMain': {
    form: { AttendType: number; StartDate: string; EndDate: string; ReMark: string; AttendRange: Id[] }
  }
  'HomeStudent/GetAttendMianList': { get: { pageIndex: number; status: number }; row: Leave }
  /** `status` 1 asks for those that wait, -1 for all. */
  'HomeSchool/GetAuditAttendMianList': { get: { pageIndex: number; status: number }; row: Leave }
  'HomeSchool/AttendMainAudit': { form: { IdList: Id[]; Status: 2 | 3 } }

  /** Takes the remark escaped once. */
  'HomeStudent/AddVolunteerRecord': { json: VolunteerOffer }
  /** With `existStatus` only those that have been decided. */
  'HomeStudent/GetMyVolunteerRecordList': {
    get: { pageIndex: number; applyStatus: number; existStatus?: number }
    row: VolunteerRecord
  }
  /** `status` 1 asks for those that wait, 2 for the decided ones. */
  'HomeSchool/GetVolunteerRecordList': { get: { pageIndex: number; status: number }; row: VolunteerRecord }
  'HomeSchool/VolunteerAudit': { json: { ApplyStatus: 2 | 3; IdList: Id[] } }

  'HomeStudent/AddAdvisoryRecord': { json: { Problem: string } }
  /** Questions that many have had, with the school's answer. */
  'HomeStudent/GetSearchHelpList': {
    get: { pageIndex: number; searchKey: string; top: number }
    row: { Id: Id; Problem: string }
  }
  'HomeStudent/GetQueryDetails': {
    get: { queryId: string }
    object: { Problem: string; ReplyContent: string; CreateTime: string }
  }
  /** Without days those of all time. */
  'HomeStudent/GetMyAdvisoryRecordList': { get: Days & { pageIndex: number; status: number }; row: Enquiry }
  'HomeSchool/GetAdvisoryRecordList': { get: Days & { pageIndex: number }; row: Enquiry }
  'HomeSchool/ReplyAdvisoryRecord': { json: { Id: Id; Content: string } }
}
