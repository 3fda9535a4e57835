/*
 * Describes the data of the asset service and its calls, as types only, so nothing here runs or
 * checks an answer. `AssetService` maps each path to what is sent, under `get`, `form` or `files`,
 * and, where an answer is described, to `row` for lists or `object` for a single value. The record
 * types build on one another from `AssetRow`, so a field changed there reaches registrations,
 * change records, requests and inspections. Literal types such as `-1` fix a parameter to the one
 * value that callers may send.
 */
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** 1 new quantity, 2 move, 3 repair, 4 scrapping, 5 new asset. */
export type ChangeFlag = 1 | 2 | 3 | 4 | 5
/** 1 waiting, 2 agreed, 3 refused. */
type ApplyStatus = 1 | 2 | 3

export interface Place {
  Id: Id
  PlaceName: string
}

export interface AssetRow {
  Id: Id
  AssetsName: string
  TotalNum: number
  MeteringName: string
}
/**
 * Leaves out `Id`, so the types built on it have none unless they add it back, as `ChangeRequest`
 * does.
 */
export interface AssetItem extends Omit<AssetRow, 'Id'> {
  PlaceName: string
  PrincipalName: string
  TypeName: string
}

export interface Registration extends AssetItem {
  ImgPathList: string[] | null
  ApplyStatus: ApplyStatus
}

/** A request for a change. For a move `PlaceName` is the target. */
export interface ChangeRecord extends AssetItem {
  ChangeFlag: ChangeFlag
  CreateTime: string
  Remark: string
  ImgPathList: string[] | null
  ApplyStatus: ApplyStatus
}

/**
 * Stands apart from `ChangeRecord`: it has no photos or unit, but the quantity before and after.
 */
export interface DecidedChange {
  ChangeFlag: ChangeFlag
  CreateTime: string
  PlaceName: string
  AssetsName: string
  BeforeChangeTotalNum: number
  /** After the change. */
  TotalNum: number
  ChangPlaceName: string
  Remark: string
  ApplyStatus: ApplyStatus
}

/** A request as the director reads it. */
export interface ChangeRequest extends Omit<ChangeRecord, 'PrincipalName'> {
  Id: Id
  AssetsId: Id
  CreateUserName: string
  CurTotalNum: number
  BeforeChangeTotalNum: number
  BeforeChangePlaceName: string
  NewChangePlaceName: string
}

/** A line of the home screen. */
interface News {
  ChangeInfo: string
  PlaceName: string
  CreateTime: string
}

export interface Inspection extends AssetItem {
  /** 1 present, 2 missing, 3 needs repair, 4 to be scrapped. */
  InspectFlag: number
  Remark: string
}

export interface RequestSums {
  BaoFeiSum: number
  BaoXiuSum: number
  XinZengSum: number
  GengXinSum: number
  ZhuanYiSum: number
}

interface Filter {
  pageIndex: number
  typeId: Id
  placeId: Id
}
interface ChangeFilter extends Filter {
  /**
   * Only -1 is accepted, so an object for these fields must keep its literal types, as
   * `everyChange` does with `as const`.
   */
  applyStatus: -1
  changFlag: -1
}

/** Fixed assets: registration, requests for changes, the director's decisions and yearly inspections. */
export interface AssetService {
  'AssetsCommon/AssetPlaceList': { get: None; row: Place }
  'AssetsCommon/MyAssetPlaceList': { get: None; row: Place }
  'AssetsCommon/MasterAssetPlaceList': { get: None; row: Place }
  'AssetsCommon/AssetTypeList': { get: None; row: { Id: Id; AssetTypeName: string } }
  'AssetsCommon/AssetMeteringList': { get: None; row: { Id: Id; MeteringName: string } }
  'AssetsCommon/UpLoadImage': { files: { ImageUrl: Blob }; object: string }

  'AssetsAdmin/AssetCheckIn': {
    /**
     * The quantity goes out as text, though records bring `TotalNum` back as a number.
     */
    form: { AssetsName: string; PlaceId: Id; TotalNum: string; MeteringId: Id; TypeId: Id; ImgPathList: string[] }
  }
  'AssetsAdmin/GetAssetsRecordList': {
    get: { pageIndex: number; top?: number; notapplyStatus?: number }
    row: Registration & News
  }
  'AssetsAdmin/GetAdminAssetsList': { get: Filter & { applyStatus: 2 }; row: AssetRow }
  'AssetsAdmin/GetAssetsChangList': { get: ChangeFilter; row: ChangeRecord }
  'AssetsAdmin/GetAssetsChangListById': {
    get: { id: Id; pageIndex: number; applyStatus: 2; changFlag: string }
    row: ChangeRecord
  }
  'AssetsAdmin/GetNotYearInspectList': { get: Filter & { year: number }; row: AssetRow }
  'AssetsAdmin/AddYearInspect': {
    form: { AssetsId: Id; InspectFlag: number; Remark: string; SignatureImgUrl: string }
  }
  'AssetsAdmin/GetYearInspectList': {
    /**
     * `Filter` doesn't fit here, as the type goes by the name `assetTypeId`. `isDirector` is
     * either true or left out.
     */
    get: {
      pageIndex: number
      year: number
      inspectFlag: -1
      isDirector?: true
      assetTypeId?: Id
      placeId?: Id
    }
    row: Inspection
  }

  'AssetsTeacher/GetMyAssetsList': { get: Filter & { applyStatus: 2 }; row: AssetRow }
  'AssetsTeacher/GetAssetsInfo': { get: { assetsId: Id }; object: AssetItem }
  'AssetsTeacher/GetNotYearInspectAssetsInfo': { get: { assetsId: Id }; object: AssetItem }
  'AssetsTeacher/EditAssetsChange': {
    /**
     * The optional fields depend on the kind: by `changeKinds` a move has no quantity, and kinds 3
     * and 4 need a photo. The type itself doesn't enforce this.
     */
    form: {
      AssetsId: Id
      ChangeFlag: ChangeFlag
      Remark: string
      TotalNum?: string
      ImgList?: string[]
      ChangPlaceId?: Id
    }
  }
  'AssetsTeacher/GetMyAssetsChangList': {
    get: ChangeFilter & { notapplyStatus?: 1; top?: number }
    row: ChangeRecord & News
  }
  'AssetsTeacher/GetAssetsChangList': { get: ChangeFilter & { notapplyStatus: 1 }; row: DecidedChange }

  'AssetsDirector/GetAuditAssetsList': {
    get: { pageIndex: 1; isJustGetNum: true; applyStatus: number; changFlag: -1 }
    object: RequestSums
  }
  /** `applyStatus`: 1 pending, 4 decided. */
  'AssetsDirector/GetMyAuditAssetsList': {
    get: { pageIndex: number; applyStatus: number; changFlag: number; top: number; typeId?: Id; placeId?: Id }
    row: ChangeRequest & News
  }
  /** For a move the target is `PlaceName`. */
  'AssetsDirector/GetMyAuditAssetsRecordList': {
    /**
     * The 4 is a filter value only: the `ApplyStatus` of a record is 1, 2 or 3.
     */
    get: { pageIndex: number; applyStatus: 4; changFlag: -1 }
    row: ChangeRequest
  }
  'AssetsDirector/EditAssetsChange': {
    /**
     * One decision may cover several requests, which then share a `ChangeFlag` and an
     * `ApplyStatus`. Waiting, 1, can't be sent as a decision.
     */
    form: { ChangeFlag: number; ApplyStatus: 2 | 3; AssetItemsInfoList: { Id: Id; ChangeId: Id }[] }
  }
}
