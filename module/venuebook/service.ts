import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface BookingDay {
  /** 1 Monday to 7 Sunday. */
  Week: number
  Date: string
}

export interface VenueSlot {
  Id: Id
  StartTime: string
  EndTime: string
  /** The slot can be picked. */
  IsStatus: boolean
  IsOccupy: boolean
}
export interface HalfDaySlots<Slot = VenueSlot> {
  /** 1 morning, 2 afternoon. */
  TimeType: number
  DateList: Slot[] | null
}
export interface VenueSchedule {
  Id: Id
  PlaceName: string
  ImgUrl: string
  DateModel: HalfDaySlots[] | null
}

export interface TodayVenueSlot {
  PlaceDataLinkId: Id
  PlaceName: string
  ImgUrl: string
  UseType: number
  StartDate: string
  EndDate: string
  /** 1 free, 2 in use, 3 booked by somebody else, 4 booked by the user. */
  Status: number
}

export interface VenueApplication {
  Id: Id
  UserName: string
  UseType: number
  CreateTime: string
  /** Rich text. */
  Remark: string
  ReplyContent: string | null
  /** 1 waiting, 2 refused, 3 cancelled. */
  ApplyStatus: number
}

export interface VenueApplicationDetail {
  ImgUrl: string
  PlaceName: string
  ApplyUseTime: string
  TimeTypeList: HalfDaySlots<Pick<VenueSlot, 'StartTime' | 'EndTime'>>[] | null
}

/** Teachers book slots of venues; logistics staff reply to the applications or refuse them. */
export interface VenueBookService {
  'PlaceCommon/GetWithinWeekDateList': {
    get: { startDate: string; isFromNowDate: true; getDayCount: number }
    row: BookingDay
  }
  'PlaceCommon/GetUseTypeList': { get: None; row: { EnumValue: number; Desction: string } }
  'PlaceTeacher/GetPlaceListByDate': { get: { pageIndex: number; applyDate: string }; row: VenueSchedule }
  'PlaceTeacher/ApplyPlace': {
    form: { PlaceDateLinkIdList: Id[]; UseType: Id; ApplyUseTime: string; Remark: string }
  }
  /** `top` asks for the first few rows, 0 for whole pages. */
  'PlaceTeacher/GetCurDatePlaceList': { get: { pageIndex: number; top: number }; row: TodayVenueSlot }
  'PlaceTeacher/GetPlaceApplyRecordList': { get: { pageIndex: number; applyStatus: -1 }; row: VenueApplication }
  'PlaceTeacher/EditApplyPlaceRecord': { form: { Id: Id; ApplyStatus: 2 | 3 } }
  'PlaceTeacher/GetRecordDetailById': { get: { recordId: string }; row: VenueApplicationDetail }
  'PlaceLogistics/GetLogisticsList': { get: { pageIndex: number; top: 0 }; row: VenueApplication }
  'PlaceLogistics/Reply': { json: { Id: Id; ReplyContent: string } }
}
