import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** A number, or its text as the user typed it. */
type Figure = number | string

// Moments come as "2027-01-02T08:30:00"; a length of leave is the hours.minutes text of `interval`.

/** The attendance rule of one day. */
export interface DayRule {
  StartDate: string
  EndDate: string
  /** Hours of the working day. */
  LeaveTtime: number
  Longitude: number
  Latitude: number
  Radius: number
}

/** Clock-ins of a day. A missing one has the time at which it was due. */
export interface ClockedDay {
  AmSignInDate: string | null
  PmSignInDate: string | null
  AmStatus: number
  PmStatus: number
}

/** The user's attendance today. On days off there is no rule. */
export interface AttendToday {
  UserName: string
  DepartName: string
  AmSignInDate: string | null
  PmSignInDate: string | null
  AttendDateModel: DayRule | null
}

/** States are codes of `getKQStatusName`. */
export interface DayRecord {
  /** Place of the day in the month's `StateList`. */
  index: number
  KQStartDate: string
  KQEndDate: string
  StartDate: string | null
  EndDate: string | null
  AmStatus: number
  PmStatus: number
  ClockFrequency: number
  /** Hours worked. */
  LeaveTtime: number
}

export interface MonthDay {
  /** 1 normal, 2 something is missing or late, 4 leave. */
  State: number
  StateDate: string
}

export interface MonthReport {
  CurrentDate: string
  Today: string
  StateList: MonthDay[] | null
  AttendReportInfoList: DayRecord[] | null
}

export interface AttendCounters {
  UserId: Id
  UserName: string
  AttendNum: number
  RestNum: number
  LaterNum: number
  LeaveEarlyNum: number
  MissingCardNum: number
  AbsenteeismNum: number
  OutWorkNum: number
}

/** The office place of the last attendance rule. */
export interface OfficePlace {
  AddressTitle: string
  Address: string
  Longitude: Figure
  Latitude: Figure
  Radius: number
}

/** An attendance rule as the administrator sets it. */
export interface AttendSetting extends OfficePlace {
  StartDate: string
  EndDate: string
  /** "h:i" */
  StartTime: string
  EndTime: string
  IsAttend: boolean
  /** Weekdays, 1 Monday to 7 Sunday. */
  AttendDateList: number[]
  LeaveTtime: Figure
  /** Minutes around the start of work in which the morning clock-in counts. */
  ClockFirst: Figure
  /** Minutes before the end of work from which on leaving counts as early. */
  ClockLeaveEarly: Figure
}

export interface SettingLog {
  /** First or last day of the rule with the time at which work starts or ends. */
  StartDate: string
  EndDate: string
  LeaveTtime: number
  /** Weekdays, joined by ",". */
  CheckWeekStr: string | null
  ClockFirst: number
  ClockLeaveEarly: number
  Radius: number
  AddressTitle: string
}

export interface AttendUser {
  UserId: Id
  UserName: string
  /** Position: a code of `getUserPosition`. */
  Administrative: number
}

export interface AttendDepart {
  DepartName: string
  UserCount: number
  UserList: AttendUser[] | null
}

/** A request for leave or for a make-up clock-in. */
export interface AddAttend {
  AttendType: Id
  StartDate: string
  EndDate: string
  LeaveTtime: string
  HandlerUserIds: Id[]
  CcUserIds: Id[]
  Remark: string
  ImgList: string[]
}

export interface RequestRow {
  Id: Id
  UserName: string
  AttendType: number
  StartDate: string
  EndDate: string
  Remark: string
}

export interface RecordRow extends RequestRow {
  CurrentHandlerName: string
  /** 0 and 1 in approval, 2 agreed, 3 refused. */
  CurrentNode: number
  /** Of agreed leave: 1 may be cancelled, 2 cancellation asked, 3 agreed, 4 refused. */
  DestroyStatus: number
}

export interface FlowStep {
  HandlerUserId: Id
  HandlerUserName: string
  CurrentNode: number
  CreateTime: string
}

export interface RequestDetail {
  UserName: string
  DepartName: string
  CreateTime: string
  StartDate: string
  EndDate: string
  LeaveTtime: string
  Remark: string
  ImgPath: string[] | null
  CurrentNode: number
  /** The viewer is the approver whose turn it is, or who decided last. */
  IsCurrentHandler: boolean
  AttendFlowList: FlowStep[] | null
}

interface Paged {
  pageIndex: number
}

/** Clock-ins, leave and make-up requests with their approval, and the rules that they follow. */
export interface AttendService {
  'AttendTeacher/GetAttendDetailByUserId': { get: None; object: AttendToday }
  'AttendAdmin/ClockIn': { json: { Longitude: number; Latitude: number; Address: string; AddressTitle: string } }

  /** `upOrDown`: -99 the month of `reportDate`, 0 the one before, 1 the one after. */
  'AttendAdmin/GetAttendReportList': { get: { reportDate: string; upOrDown: -99 | 0 | 1 }; object: MonthReport }
  'AttendTeacher/GetAttendStaticsByUserId': { get: None; object: AttendCounters }

  'AttendAdmin/GetLastSettingData': { get: { startDate: string; endDate: string }; object: OfficePlace }
  'AttendAdmin/AttendSet': { json: AttendSetting }
  'AttendAdmin/GetAttendDataLogList': { get: Paged; row: SettingLog }

  /** All kinds of requests except `exsitType`. */
  'AttendCommon/GetAttendTypeList': { get: { exsitType: number }; row: { EnumValue: number; Desction: string } }
  /** User codes of those who choose all their approvers themselves. */
  'AttendCommon/GetExsitUserList': { get: None; object: string | string[] }
  /** `attendFlag`: 1 approvers, 2 people to copy. */
  'AttendCommon/GetAttendUserList': {
    get: { attendType: Id; countTime: Figure; attendFlag: 1 | 2 }
    row: AttendUser
  }
  'AttendCommon/GetDepartLeaderList': { get: None; row: AttendUser }
  'AttendCommon/GetDepartUserList': { get: { searchKey: string; dePartId: string }; row: AttendDepart }
  'AttendCommon/GetUserList': {
    get: { searchKey: string; dePartId: string }
    row: AttendUser & { DepartName: string }
  }
  'AttendCommon/UpLoadImage': { files: { ImageUrl: Blob }; object: string }
  'AttendTeacher/AddAttend': { form: AddAttend }

  /** The day as "y/m/d 0:0:0". */
  'AttendTeacher/GetAttendRecordDetail': {
    get: { attendDate: string }
    object: ClockedDay
  }
  /** The user's own requests of one kind, or of every kind but one. */
  'AttendTeacher/GetAttendRecordList': {
    get: Paged & { attendType?: number; existAttendType?: number }
    row: RecordRow
  }
  'AttendTeacher/ApplyDestroy': { form: { id: Id } }

  /** `attendType`: 1 waiting for the user, 2 decided by the user, 3 copied to the user. */
  'AttendAdmin/GetAddAttendanceList': { get: Paged & { attendType: 1 | 2 | 3 }; row: RequestRow }
  'AttendAdmin/GetAuditAttendDetailsById': { get: { attendRecordId: string }; object: RequestDetail }
  /** `AuditStatus`: 2 agrees, 3 refuses. */
  'AttendAdmin/AuditAttend': { json: { AttendRecordIdList: Id[]; AuditStatus: 2 | 3; Remark?: string } }

  /** `destroyStatus`: 2 the cancellations that wait, 0 all. */
  'AttendAdmin/GetAttendDestroyList': { get: Paged & { destroyStatus: 0 | 2 }; row: RecordRow }
  /** `Status`: 3 agrees, 4 refuses. */
  'AttendAdmin/HandleDestroy': { form: { IdList: Id[]; Status: 3 | 4 } }
}
