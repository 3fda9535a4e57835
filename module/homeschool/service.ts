import type { Lesson, Period, WeekDay } from '../../frame/show/WeekTimetable.vue'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** Numbers of new items for the message centre. */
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
/** An invitation that staff have sent to whole grades or classes. */
export interface SentActivity extends Activity {
  Id: Id
  CreateTime: string
  RecruitNameList: string[] | null
}
/** The same invitation in the list of one family. */
export interface Invitation {
  Id: Id
  CreateTime: string
  IsRead: boolean
  /** 1 not answered, 2 accepted, 3 refused; nothing can be done in other states. */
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
  TeacherClassList:
    { TeacherClassName: string; ShouldBeToCount: number; ActualCount: number; AttendRate: number }[] | null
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
  YearList:
    | {
        Year: string
        SubjectScoreList: { SubjectName: string; TermSubjsctList: { Score: number }[] | null }[] | null
      }[]
    | null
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
  /** 1 when the family has seen the decision. */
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

export interface HomeSchoolService {
  'HomeStudent/GetMyMessageCount': { get: None; object: MessageCounts }

  'HomeSchool/GetActivitiesPlaceList': { get: None; row: { Id: Id; PlaceName: string } }
  'HomeSchool/GetGradeList': { get: None; row: { Id: Id; GradeName: string } }
  'HomeSchool/GetClassList': {
    get: { gradeId: string; termId: string }
    row: { GradeName: string; ClassList: { Id: Id; ClassName: string }[] | null }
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
  /** Invitations that were sent on one day. */
  'HomeSchool/GetHomeSchoolActivities': { get: { pageIndex: number; activityDate: string }; row: SentActivity }
  /** `status` 1 asks for families who have accepted, 2 for the others. */
  'HomeSchool/GetActivitiesMemberFeedback': {
    get: { pageIndex: number; activitiesId: string; status: number }
    row: InvitedFamily
  }
  'HomeSchool/GetInviteStatistics': { get: { activityId: string }; row: GradeStatistics }

  'HomeStudent/GetMyActivitiesList': { get: { pageIndex: number; status: number }; row: Invitation }
  'HomeStudent/GetActivityDetail': { get: { id: string }; object: Activity & { Status: number } }
  'HomeStudent/DealActivity': { json: { Id: string; Status: 2 | 3 } }
  /** `Content` is the text of the QR code at the activity. */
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
  /** `status` 1 asks for waiting requests, -1 for all. */
  'HomeSchool/GetAuditAttendMianList': { get: { pageIndex: number; status: number }; row: Leave }
  'HomeSchool/AttendMainAudit': { form: { IdList: Id[]; Status: 2 | 3 } }

  /** The remark is sent through `htmlEncode`. */
  'HomeStudent/AddVolunteerRecord': { json: VolunteerOffer }
  /** With `existStatus` only decided applications. */
  'HomeStudent/GetMyVolunteerRecordList': {
    get: { pageIndex: number; applyStatus: number; existStatus?: number }
    row: VolunteerRecord
  }
  /** `status` 1 asks for waiting applications, 2 for decided ones. */
  'HomeSchool/GetVolunteerRecordList': { get: { pageIndex: number; status: number }; row: VolunteerRecord }
  'HomeSchool/VolunteerAudit': { json: { ApplyStatus: 2 | 3; IdList: Id[] } }

  'HomeStudent/AddAdvisoryRecord': { json: { Problem: string } }
  /** Frequent questions. */
  'HomeStudent/GetSearchHelpList': {
    get: { pageIndex: number; searchKey: string; top: number }
    row: { Id: Id; Problem: string }
  }
  'HomeStudent/GetQueryDetails': {
    get: { queryId: string }
    object: { Problem: string; ReplyContent: string; CreateTime: string }
  }
  /** Empty dates ask for enquiries of all time. */
  'HomeStudent/GetMyAdvisoryRecordList': { get: Days & { pageIndex: number; status: number }; row: Enquiry }
  'HomeSchool/GetAdvisoryRecordList': { get: Days & { pageIndex: number }; row: Enquiry }
  'HomeSchool/ReplyAdvisoryRecord': { json: { Id: Id; Content: string } }
}
