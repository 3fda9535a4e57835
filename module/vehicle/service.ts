import type { UserRow } from '../../frame/people'
import type { Id } from '../../frame/text'

interface Rider {
  UserId: Id
  UserName: string
}

export interface Driver {
  DriverName: string
  DriverPhone: string
  LicensePlateNum: string
  VehicleType: string
}

/** Places and departure of a trip. */
export interface Way {
  DeparturePlace: string
  Destination: string
  DepartureTime: string
  /** Stops on the way, in their order. */
  MoreDestination?: string[] | null
}

/** A vehicle on one day, with its trip of that day if it has one. */
export interface VehicleDateTrip extends Driver, Way {
  /** 0 waits to depart, 1 is under way, 2 has ended; 3 is a vehicle without a trip. */
  TripStatus: number
  TripId: Id
  VehicleId: Id
  /** Free seats. */
  CanSseatNum: number
  /** Name of the school. */
  ChantName: string
}

export interface Application extends Way {
  ApplyId: Id
  /** 0 waits, 1 agreed, 2 refused, 3 cancelled. */
  ApplyStatus: number
  /** As in `VehicleDateTrip`. */
  TripStatus: number
}
export interface ApplicationDetail extends Application, Driver {
  RiderNames: string[] | null
  IsReturn: boolean
  ReMark: string
}

/** A rider's request to leave earlier or later. */
export interface TimeChange extends Way {
  ChangeId: Id
  ApplyerName: string
  DepartureChangeTime: string
  /** Minutes earlier; below 0 later. */
  TimeMinitues: number
  ReMark: string
  /** 0 waits for the answer, 1 agreed, 2 refused. */
  ChangeStatus: number
}

interface Trip extends Way {
  Id: Id
  /** 1 is for its riders alone, 2 can be joined by others. */
  TripInfo: number
  DriverReply: string | null
}
export interface CheckedTrip extends Trip {
  ApplyerName: string
  RiderNum: number
  /** Photos of vouchers. */
  ImgList: string[] | null
  /** 1 agreed, 2 refused. */
  IsCheckUseVehicle: number
  DriverName: string
}
export interface DriverTrip extends Trip {
  TripStatus: number
}

/** One of the bookings that share a trip. */
export interface TripPart extends Way {
  RiderNum: number
  /** Names in one text. */
  Riders: string | null
  IsReturn: boolean
  ReMark: string
}
export interface TripDetail extends Driver {
  Id: Id
  TripInfo: number
  VehicleApplyInfoList: TripPart[] | null
}

/** Staff book vehicles and join trips, administrators decide on bookings, drivers report departure and return. */
export interface VehicleService {
  /** `useType` 0: vehicles with enough seats, all on page 0. 1: all vehicles, page by page. */
  'VehicleManager/GetVehicleDateTripList': {
    get: { useType: 0 | 1; riderNum: number; useDate: string; pageIndex: number }
    row: VehicleDateTrip
  }
  'VehicleManager/GetVehicleTripCheckList': { get: { pageIndex: number; checkStatus: number }; row: CheckedTrip }
  'VehicleManager/VehicleTripCheckOperate': { form: { TripId: Id; TripInfo: 1 | 2; CheckStatus: 1 | 2 } }
  'VehicleManager/GetVehicleTripCheckInfo': {
    get: { tripid: Id }
    object: TripDetail & Pick<CheckedTrip, 'IsCheckUseVehicle'>
  }

  'VehicleTeacher/VehicleJoinTrip': {
    form: { TripId: Id; Destination: string; DepartureTime: string; ReMark: string; Riders: Rider[] }
  }
  /** `vehicleTripId` is the trip to join or the vehicle to book. */
  'VehicleTeacher/GetVehicleRiderList': {
    get: { searchName: ''; pageIndex: 0; vehicleTripId: string }
    row: Omit<UserRow, 'Administrative'> & { UserCode: string }
  }
  'VehicleTeacher/UpLoadImage': { files: { systemName: 'Achieve'; ImageUr: File }; object: string }
  'VehicleTeacher/CreateApplyVehicleTrip': {
    form: {
      VehicleInfoId: string
      DepartureTime: string
      DeparturePlace: string
      Destination: string
      ReMark: string
      /** Hours. */
      StayingTime: string
      IsReturn: boolean
      Riders: Rider[]
      FilePath: string[]
    }
  }
  'VehicleTeacher/GetVehicleUseApplyList': { get: { pageIndex: number }; row: Application & { CreateTime: string } }
  'VehicleTeacher/GetVehicleUseApplyInfo': { get: { applyid: Id }; object: ApplicationDetail }
  'VehicleTeacher/UrgeApplyVehicleTrip': { form: { ApplyId: Id } }
  'VehicleTeacher/CancelApplyVehicleTrip': { form: { ApplyId: Id } }
  'VehicleTeacher/GetVehicleTripChangeMessageList': { get: { pageIndex: number }; row: TimeChange }
  'VehicleTeacher/HandleVehicleChangeTrip': { json: { ChangeId: Id; CheckStatus: 1 | 2 } }

  /** `tripStatus` 0: trips that have not ended. 1: ended ones. */
  'VehicleDriver/GetDriverVehicleTripList': { get: { pageIndex: number; tripStatus: number }; row: DriverTrip }
  'VehicleDriver/GetVehicleTripInfo': { get: { tripid: Id }; object: TripDetail & Pick<DriverTrip, 'TripStatus'> }
  /** `TripStatus` 1 reports the departure, 2 the end of the trip. */
  'VehicleDriver/DriverVehicleTripOperate': { json: { TripId: Id; TripStatus: 1 | 2 } }
  'VehicleDriver/ReplyVehicleTrip': { json: { TripId: Id; ReplyInfo: string } }
}
