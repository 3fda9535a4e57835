import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** One day of a month. */
export interface DutyDay {
  DutyDate: string
  /** 1 rest, 2 duty. */
  State: number
  /** On the first day of a list: the user may open the plan of all duties. */
  IsShowDutyIcon?: boolean
}
export interface DutyMonth {
  StateList: DutyDay[] | null
  /** The day to select when the month opens. */
  CurrentDate: string
  Today: string
  IsShowDutyIcon: boolean
}

/** One period of a day. */
export interface DutySlot {
  DutyDate: string
  DutyDateName: string
  /** Times of day. */
  StartTimePoint: string
  EndTimePoint: string
}
/** A period with the user's own sign-in, and the people on duty with them. */
export interface OwnSlot extends DutySlot {
  ClockStartTime: string | null
  ClockEndTime: string | null
  /** 0 missing, 1 in time, 2 not in time. */
  SignStatus: number
  SignStatusName: string
  LaterSignStatus: number
  LaterSignStatusName: string
  /** 1 duty officer, 2 duty teacher; the user is called "我". */
  DutyUserList: { UserName: string; DutyType: number; DutyPlaceName: string }[] | null
}
/** A period with all people on duty. */
export interface PlannedSlot extends DutySlot {
  SignUserList: { DutyUserName: string; DutyPlaceName: string }[] | null
}
export interface Signer {
  DutyUserName: string
  DutyPlaceName: string
  SignTime: string | null
  DutyUserDateLinkId: Id
  SginFeedback: string | null
}
export interface SignSlot extends DutySlot {
  /** 1 Monday to 7 Sunday, which may be 0 too. */
  Week: number
  /** True once people can sign in. */
  IsPassTime: boolean
  SignUserList: Signer[] | null
}

/** The user's duty at the present time. */
export interface CurrentDuty {
  DutyUserId: Id
  DateLinkId: Id
  ReportContent: string | null
}
/** The user's duty that a scanned code belongs to. */
export interface ScannedDuty extends Omit<CurrentDuty, 'DateLinkId'> {
  DutyUserDateLinkId: Id
  ImgList: { ImgId: Id; ImgPath: string }[] | null
}

export interface DutyWeek {
  Year: number
  CurMonth: number
  MonthList: number[] | null
  /** Number of the week within its month. */
  Week: number
  CurMonthWeekTotal: number
  DateList: { Date: string; Week: number; IsCurDate: boolean }[] | null
}

export interface DutyReport {
  /** Of the duty that is reported on. */
  Id: Id
  ReportContent: string
  ImgList: string[] | null
  ReprotFeedback: string | null
}
export interface OwnReport extends DutyReport {
  UserName: string
  /** The person who answered the report. */
  UpdateName: string
}

export interface Feedback {
  UpdateTime: string
  SignFeeback: string
  DutyDate: string
  StartTimePoint: string
  EndTimePoint: string
}

/** A request to a colleague to take over duties. */
export interface Substitution {
  Id: Id
  StartDate: string
  EndDate: string
  DaiBanTeacherName: string
  ApplyTeacherName: string
  Remark: string
  /** 1 agreed, 2 waiting, 3 refused. */
  StatusType: number
}

/** 1 duty officer, 2 duty teacher. */
export type DutyType = 1 | 2

/** Duties, sign-ins, duty reports and substitutions. */
export interface DutyService {
  'DutyTeacher/GetMessageCount': { get: None; object: number }
  'DutyTeacher/GetReadDaiBanInfo': { get: None; object: { HasReadCount: number; UnReadCount: number } }

  'DutyTeacher/GetMyMonthDuty': { get: { dutyDate: string }; row: DutyDay }
  'DutyTeacher/GetMyDutyByDate': { get: { dutyDateTime: string }; row: OwnSlot }
  'DutyTeacher/GetDuDLInfoByCurDateTime': { get: None; object: CurrentDuty & { IsAfterWork: boolean } }
  /** Signs in, or out after work. */
  'DutyTeacher/EditDutySign': {
    json: {
      EncoderData: string
      DutyUserId: Id
      DateLinkId: Id
      ReportContent?: string
      ImgList?: string[]
      DelImgList?: Id[]
    }
  }
  'DutyTeacher/GetCurDayDutyReportInfo': {
    get: { encoderData: string }
    object: ScannedDuty
  }

  /** -99 is the month of the date, 0 the one before, 1 the one after. */
  'DutyAdmin/GetDutyDateList': { get: { dutyDate: string; upOrDown: -99 | 0 | 1 }; object: DutyMonth }
  'DutyAdmin/GetSignList': { get: { date: string }; row: SignSlot }
  'DutyAdmin/FanKui': { json: { DutyUserDateLinkId: Id; FeedbackContent: string } }
  'DutyTeacher/GetMessageList': { get: { pageIndex: number }; row: Feedback }
  /** Weeks are counted from the one that 0 asks for. */
  'DutyTeacher/GetWithinWeekDateList': {
    get: { startDate: ''; isFromNowDate: true; curWeekNum: number; month: number }
    object: DutyWeek
  }
  'DutyAdmin/GetAllSignList': { get: { dutyDate: string }; row: PlannedSlot }

  'DutyTeacher/GetCurDayDutyInfo': { get: None; object: CurrentDuty }
  'DutyTeacher/UpLoadImage': { files: { systemName: 'duty'; ImageUr: File }; object: string }
  'DutyTeacher/AddDutyDateReport': {
    json: { DateLinkId: Id; ReportContent: string; DutyUserId: Id; ImgList: string[] }
  }
  'DutyTeacher/GetDutyReportList': {
    get: { pageIndex: number }
    row: OwnReport & { PlaceName: string; UpdateTime: string }
  }
  'DutyAdmin/GetAdminDutyReportList': { get: { pageIndex: number }; row: OwnReport & { CreateTime: string } }
  'DutyAdmin/GetReprotList': {
    get: { pageIndex: number }
    row: DutyReport & { CreateUserName: string; PlaceName: string; CreateTime: string; ReplayUserName: string }
  }
  'DutyAdmin/ReportFeedback': { json: { DutyUserDateLinkId: Id; FeedbackContent: string } }

  'DutyTeacher/GetUserList': { get: { userType: DutyType }; row: { UserId: Id; UserName: string } }
  'DutyTeacher/ApplyDaiBan': {
    form: { StartDate: string; EndDate: string; Remark: string; DaiBanTeacherId: Id; DutyType: DutyType }
  }
  /** 1: the user's own requests; 2: requests that name the user as substitute. */
  'DutyTeacher/GetDaiBanApplyList': { get: { pageIndex: number; type: 1 | 2 }; row: Substitution }
  'DutyTeacher/GetApproveApplyList': { get: { pageIndex: number; isRecord: boolean }; row: Substitution }
  'DutyTeacher/ApproveApply': { json: { DaiBanApplyIdList: Id[]; StatusType: 1 | 3 } }
}
