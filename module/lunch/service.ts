import type { None } from '../../frame/sui'

type Id = number | string
interface Days {
  StartDate: string
  EndDate: string
}
interface Page {
  pageIndex: number
}
interface Decision {
  /** The decided records, as `looseList` writes them. */
  CheckStr: string
  /** 1 agrees, 0 refuses: not the numbers of the records' own states. */
  Type: 0 | 1
}
interface Named {
  Id: Id
  UserName: string
}

export interface Application extends Days {
  Id: Id
  Student: { UserName: string }
  MiddayType: number
  /** Why it was refused. */
  ReMark: string
}
/** What waits for the head teacher. */
export interface PupilRequest extends Days {
  Id: Id
  StudentName: string
}
export interface LeaveRequest extends PupilRequest {
  /** As it was written: HTML. */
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
  /** Who has answered. */
  HeadMaster: string
}
export interface Incident extends Written {
  ReMark: string
  ImageList: string[] | null
}

export interface Substitution extends Days {
  Id: Id
  ApplyUserName: string
  /** Who takes over. */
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
  /** The duty teacher has checked who is there. */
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
  /** Who is on duty there that day, if anybody is. */
  TeacherId: Id
  TeacherName: string
  IsHasEvaluate: boolean
}
/** Grades count from 0, which is an A. */
interface Evaluation {
  CEvaluateLevel: number
  TEvaluateLevel: number
  ClassReMark: string
  TeacherReMark: string
}

/** Some forms with a photo want this word in its place when there is none. */
type Photo = Blob | 'null'

/** Lunch care: pupils apply for it, teachers are on duty, head teachers and the administration decide and evaluate. */
export interface LunchService {
  'Home/LocalTerm': { get: None; object: Days }
  'Home/CookBookDetail': {
    get: None
    object: Record<'MonDay' | 'TuesDay' | 'WednesDay' | 'ThursDay' | 'FriDay', string[] | null>
  }
  'Home/DayClassEvaluationDetail': {
    get: { newsId?: string }
    row: { GradeName: string; ClassList: { ClassName: string; Result: string }[] }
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
  /** Who of the class has applied (1) and who hasn't (0). */
  'MiddayManager/GetMiddayApplyInfoList': { get: None; row: { StudentName: string; ApplyStatus: number } }

  'Attend/SaveWuTuoAttend': { json: Days & { ReMark: string | null } }
  'Attend/AttendRecordList': { get: Page; row: Days & { Student: { UserName: string }; AttendStatusType: number } }
  'MiddayManager/AttendStudentApplyList': { get: Page; row: LeaveRequest }
  'MiddayManager/AttendStudentCheck': { json: Decision }
  'MiddayManager/HeadAttendStudentApplyList': { get: Page; row: LeaveRequest & { AttendStatusType: number } }

  /** The pupils whom the user looks after on a day. */
  'MiddayManager/AttendUserList': { get: { CheckDate: string }; row: Named }
  'MiddayManager/MiddayClassCheck': {
    json: { EvaluateLevel: number; ReMark: string; AttendStudentStr: string; DateTime: string }
  }
  'MiddayManager/GetDutyCheckReportList': {
    get: { date: string }
    row: { GradeName: string; ReportClassModel: ReportedClass[] }
  }
  'MiddayManager/GetMiddayClassInfo': { get: { ClassId: string; DateTime: string }; object: ClassCheck }

  /** Goes to the class's head teacher: no `TeacherId` is named. */
  'MiddayManager/ContactMasterAdd': { json: { TeacherId: ''; ContactReMark: string } }
  'MiddayManager/ContactTeacherList': { get: Page; row: Message }
  'MiddayManager/ContactHeadTeacherList': { get: Page; row: Message }
  'MiddayManager/ReplyMasterAdd': { json: { ReId: Id; TeacherId: Id; ClassId: Id; ReplyReMark: string } }

  'MiddayManager/EmergenciesReportAdd': { files: { file: Photo; remark: string } }
  'MiddayManager/EmergenciesReportList': { get: Page; row: Incident }
  'MiddayManager/AdminEmergenciesReportList': { get: Page; row: Incident }
  'MiddayManager/ReplyAdminAdd': { json: { ReportId: Id; TeacherId: Id; ClassId: Id; ReplyReMark: string } }

  /** Who can take over: from a colleague (1), or where the administration arranges it (4). */
  'MiddayManager/SubClassUserList': { get: { type: 1 | 4 }; row: Named }
  /** Takes the reason escaped once. */
  'MiddayManager/SubClassTeacherAdd': { json: SubstitutionRequest }
  'MiddayManager/SubClassApplyList': { get: Page; row: Substitution & { StatusTypeID: number } }
  'MiddayManager/SubClassTeacherApplyList': { get: Page; row: Substitution }
  'MiddayManager/SubClassTeacherCheck': { json: Decision }
  'MiddayManager/SubClassTeacherList': { get: Page; row: Substitution & { StatusType: number } }
  /** Takes the reason as it is. */
  'MiddayManager/SubClassAdminAdd': { json: SubstitutionRequest }
  'MiddayManager/SubClassAdminList': { get: Page; row: Substitution & { StatusType: number } }

  'MiddayManager/MiddayTeacherClassList': {
    get: { dateTime: string }
    row: { GradeName: string; EvaluateClassModel: EvaluatedClass[] }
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
