import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

interface Days {
  StartDate: string
  EndDate: string
}
interface Page {
  pageIndex: number
}
interface Decision {
  /** Ids of the records, written by `looseList`. */
  CheckStr: string
  /** 1 agrees, 0 refuses. The states of the records have other numbers. */
  Type: 0 | 1
}
interface Named {
  Id: Id
  UserName: string
}

export interface Application extends Days {
  Id: Id
  Student: { UserName: string } | null
  MiddayType: number
  /** Why it was refused. */
  ReMark: string
}
/** A request that the head teacher decides on. */
export interface PupilRequest extends Days {
  Id: Id
  StudentName: string
}
export interface LeaveRequest extends PupilRequest {
  /** HTML. */
  ReMark: string
}

interface Written {
  Id: Id
  DutyTeacher: string
  DutyTeacherId: Id
  MiddayClassId: Id
  IsReply: number
  ReplyReMark: string
}
export interface Message extends Written {
  ContactReMark: string
  /** Name of the head teacher who has answered. */
  HeadMaster: string
}
export interface Incident extends Written {
  ReMark: string
  ImageList: string[] | null
}

export interface Substitution extends Days {
  Id: Id
  ApplyUserName: string
  /** Name of the substitute. */
  UserName: string
  ReMark: string
}
interface SubstitutionRequest extends Days {
  ReMark: string | null
  SubUserID: Id
}

export interface ReportedClass {
  MiddayClassId: Id
  ClassName: string
  DutyTeacherName: string
  /** The teacher on duty has sent the attendance check. */
  IsEvaluateLevel: boolean
  ActualStudent: number
  ShouldBeStudent: number
}
export interface ClassCheck {
  TotalNum: number
  RealNum: number
  MiddayDate: string
  AbsenceStudentList: string[] | null
  AttendStudentList: { StudentName: string; AttendReason: string }[] | null
  ClassEvaluate: string
  ReMark: string
}

export interface EvaluatedClass {
  ClassId: Id
  ClassName: string
  /** The teacher on duty that day. Empty if there is none. */
  TeacherId: Id
  TeacherName: string
  IsHasEvaluate: boolean
}
/** Levels: 0 to 3 are A to D. */
interface Evaluation {
  CEvaluateLevel: number
  TEvaluateLevel: number
  ClassReMark: string
  TeacherReMark: string
}

/** Some multipart forms expect the text "null" if there is no photo. */
type Photo = Blob | 'null'

/** Lunch care: applications, leave, duty, attendance checks and evaluations. */
export interface LunchService {
  'Home/LocalTerm': { get: None; object: Days }
  'Home/CookBookDetail': {
    get: None
    object: Record<'MonDay' | 'TuesDay' | 'WednesDay' | 'ThursDay' | 'FriDay', string[] | null>
  }
  'Home/DayClassEvaluationDetail': {
    get: { newsId?: string }
    row: { GradeName: string; ClassList: { ClassName: string; Result: string }[] | null }
  }

  'Apply/SaveWuTuoApply': { json: Days & { IsMove: boolean } }
  'Apply/MiddayApplyList': { get: Page; row: Application }
  'MiddayManager/GetPayInfo': {
    get: { ApplyId: string }
    object: { WuToJYValue: string; PayMoney: number; PayLaterDate: string }
  }
  /** The photo of a payment voucher. */
  'Apply/Image': { files: { file: Blob; applyId: string } }
  'MiddayManager/MiddayApplyList': { get: Page; row: PupilRequest }
  'MiddayManager/MiddayApplyCheck': { json: Decision }
  /** The pupils of the class. `ApplyStatus` is 1 for those who have applied, else 0. */
  'MiddayManager/GetMiddayApplyInfoList': { get: None; row: { StudentName: string; ApplyStatus: number } }

  'Attend/SaveWuTuoAttend': { json: Days & { ReMark: string | null } }
  'Attend/AttendRecordList': {
    get: Page
    row: Days & { Student: { UserName: string } | null; AttendStatusType: number }
  }
  'MiddayManager/AttendStudentApplyList': { get: Page; row: LeaveRequest }
  'MiddayManager/AttendStudentCheck': { json: Decision }
  'MiddayManager/HeadAttendStudentApplyList': { get: Page; row: LeaveRequest & { AttendStatusType: number } }

  /** The pupils of the class in which the user is on duty that day. */
  'MiddayManager/AttendUserList': { get: { CheckDate: string }; row: Named }
  'MiddayManager/MiddayClassCheck': {
    json: { EvaluateLevel: number; ReMark: string; AttendStudentStr: string; DateTime: string }
  }
  'MiddayManager/GetDutyCheckReportList': {
    get: { date: string }
    row: { GradeName: string; ReportClassModel: ReportedClass[] | null }
  }
  'MiddayManager/GetMiddayClassInfo': { get: { ClassId: string; DateTime: string }; object: ClassCheck }

  /** The service finds the head teacher: `TeacherId` is always empty. */
  'MiddayManager/ContactMasterAdd': { json: { TeacherId: ''; ContactReMark: string } }
  'MiddayManager/ContactTeacherList': { get: Page; row: Message }
  'MiddayManager/ContactHeadTeacherList': { get: Page; row: Message }
  'MiddayManager/ReplyMasterAdd': { json: { ReId: Id; TeacherId: Id; ClassId: Id; ReplyReMark: string } }

  'MiddayManager/EmergenciesReportAdd': { files: { file: Photo; remark: string } }
  'MiddayManager/EmergenciesReportList': { get: Page; row: Incident }
  'MiddayManager/AdminEmergenciesReportList': { get: Page; row: Incident }
  'MiddayManager/ReplyAdminAdd': { json: { ReportId: Id; TeacherId: Id; ClassId: Id; ReplyReMark: string } }

  /** Possible substitutes: for the user's own duty (1), or for the administration to choose from (4). */
  'MiddayManager/SubClassUserList': { get: { type: 1 | 4 }; row: Named }
  /** Expects the reason as escaped HTML. */
  'MiddayManager/SubClassTeacherAdd': { json: SubstitutionRequest }
  'MiddayManager/SubClassApplyList': { get: Page; row: Substitution & { StatusTypeID: number } }
  'MiddayManager/SubClassTeacherApplyList': { get: Page; row: Substitution }
  'MiddayManager/SubClassTeacherCheck': { json: Decision }
  'MiddayManager/SubClassTeacherList': { get: Page; row: Substitution & { StatusType: number } }
  /** Expects the reason as HTML, not escaped. */
  'MiddayManager/SubClassAdminAdd': { json: SubstitutionRequest }
  'MiddayManager/SubClassAdminList': { get: Page; row: Substitution & { StatusType: number } }

  'MiddayManager/MiddayTeacherClassList': {
    get: { dateTime: string }
    row: { GradeName: string; EvaluateClassModel: EvaluatedClass[] | null }
  }
  'MiddayManager/NewAdminClassEvaluate': {
    form: { DateTime: string; ClassEvaluateList: (Evaluation & { ClassId: string; TeacherId: string })[] }
  }
  'MiddayManager/GetClassEvaluation': {
    get: { middayClassId: string; dateTime: string }
    object: Evaluation & { Image: string }
  }
  'MiddayManager/AdminClassEvaluate': {
    files: Evaluation & { file: Photo; ClassId: string; TeacherId: string; DateTime: string }
  }
}
