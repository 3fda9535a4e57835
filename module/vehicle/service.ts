import type { UserRow } from '../../frame/people'

type Id = number | string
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

/** Where a trip leads, and when. */
export interface Way {
  DeparturePlace: string
  Destination: string
  DepartureTime: string
  /** Stops on the way, in their order. */
  MoreDestination?: string[] | null
}

/** A vehicle on one day, with its trip if it has one. */
export interface VehicleDateTrip extends Driver, Way {
  /** 0 waits, 1 is under way, 2 has ended; 3 no trip. */
  TripStatus: number
  TripId: Id
  VehicleId: Id
  /** Free seats. */
  CanSseatNum: number
  /** The school. */
  ChantName: string
}

export interface Application extends Way {
  ApplyId: Id
  /** 0 waits, 1 agreed, 2 refused, 3 cancelled. */
  ApplyStatus: number
  /** As that of the vehicle. */
  TripStatus: number
}
export interface ApplicationDetail extends Application, Driver {
  RiderNames: string[] | null
  IsReturn: boolean
  ReMark: string
}

/** Somebody asks whether a trip may leave earlier or later. */
export interface TimeChange extends Way {
  ChangeId: Id
  ApplyerName: string
  DepartureChangeTime: string
  /** How much earlier; below 0 later. */
  TimeMinitues: number
  ReMark: string
  /** 0 waits for the answer, 1 agreed, 2 refused. */
  ChangeStatus: number
}

interface Trip extends Way {
  Id: Id
  /** 1 for its riders alone; 2 others may join. */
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

/** What one of those who share a trip has asked for. */
export interface TripPart extends Way {
  RiderNum: number
  /** Their names. */
  Riders: string | null
  IsReturn: boolean
  ReMark: string
}
export interface TripDetail extends Driver {
  Id: Id
  TripInfo: number
  VehicleApplyInfoList: TripPart[] | null
}

/** Staff book vehicles or join trips, the administrator decides, drivers drive. */
export interface VehicleService {
  /** `useType` 0 asks for vehicles to ride with, all on page 0; 1 for all there are. */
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
  /** `vehicleTripId` is a trip to join or a vehicle to book. */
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

  /** `tripStatus` 0 asks for what is still to be driven, 1 for what is done. */
  'VehicleDriver/GetDriverVehicleTripList': { get: { pageIndex: number; tripStatus: number }; row: DriverTrip }
  'VehicleDriver/GetVehicleTripInfo': { get: { tripid: Id }; object: TripDetail & Pick<DriverTrip, 'TripStatus'> }
  /** 1 departs, 2 ends the trip. */
  'VehicleDriver/DriverVehicleTripOperate': { json: { TripId: Id; TripStatus: 1 | 2 } }
  'VehicleDriver/ReplyVehicleTrip': { json: { TripId: Id; ReplyInfo: string } }
}
