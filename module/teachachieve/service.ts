import type { Achievement } from '../../frame/achievements'
import type { UserRow } from '../../frame/people'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** A kind of achievement, with the number of its claims. Names of honours have the same fields. */
export interface Category {
  Id: Id
  /** "001" to "013". */
  ConfigCode: string
  ConfigDesc: string
  Count: number
}

/** The service's record of a kind of claim. */
export interface KindEntry {
  Id: Id
  /** Prefixes of book or journal numbers. */
  PrefixList: string[] | null
}

export interface News {
  UserName: string
  Title: string
  FileList: string[] | null
  CreateTime: string
}

/** A claim in the lists of a category. `CurrentNode`: 0 waiting, 1 under way, 2 agreed, 3 refused. */
export interface ListedClaim extends Achievement {
  BusinessId: Id
  CurrentNode: number
}

/** What all lists of the user's own claims have. */
export interface OwnClaim {
  Id: Id
  EnumDataId: Id
  CurrentNode: number
}

interface FlowStep {
  CreateUserId: Id
  CreateUserName: string
  OriginCreateUserName: string
  CurrentNode: number
  CreateTime: string
}
interface Photo {
  ImgUrl: string
}
export interface ClaimDetail extends Achievement {
  UserName: string
  CreateTime: string
  ConfigCode: string
  CurrentNode: number
  /** The approver whose turn it is. */
  CurrentHandler: Id
  FlowList: FlowStep[] | null
  ImgList: Photo[] | null
  FlieList: Photo[] | null
}

export interface Level {
  Value: number
  Text: string
}
export interface ConfirmLevel extends Level {
  /** Only the level "学会" has these. */
  SecondConfirmLevelList: Level[] | null
}

interface OwnPage {
  pageIndex: number
  top: 0
}

/** Teachers claim achievements. Approvers decide one after the other, and give each a level of recognition. */
export interface TeachAchieveService {
  /** `top` is the number of rows, or 0 for a full page. */
  'AchieveTeacher/GetDynamicList': { get: { pageIndex: number; top: number; enumDataCode?: '' }; row: News }
  'AchieveTeacher/GetEnumDataByCode': { get: { configCode: string }; object: KindEntry }
  'AchieveTeacher/GetUserList': { get: { searchKey: string; userType: 1 }; row: UserRow }
  'AchieveTeacher/UpLoadImage': { files: { systemName: 'Achieve'; ImageUr: File }; object: string }
  'AchieveTeacher/AddAchieveProjectResearch': {
    form: {
      ProjectTitle: string
      ListItemTime: string
      ListItemUnit: string
      OverItemTime: string
      HostIdList: Id[]
      JoinIdList: Id[]
      FilePath: string[]
    }
  }
  'AchieveTeacher/AddAchievePublication': {
    form: {
      EnumDataId: Id
      PublicationTitle: string
      serialNumber: string
      PublicationTime: string
      Press: string
      FilePath: string[]
    }
  }
  'AchieveTeacher/AddAchieveAppraising': {
    form: { HonorTypeId: Id; WinAwardDate: string; LicenseUnits: string; Remark: string; FilePath: string[] }
  }
  'AchieveTeacher/AddAchieveWinAward': {
    form: {
      EnumDataId: Id
      AwardTitle: string
      AuthorizedUnit: string
      AwardTime: string
      WinFilePath: string[]
      CoursFilePath: string[]
    }
  }
  'AchieveTeacher/GetMyProjectResearchList': {
    get: OwnPage
    row: OwnClaim & {
      ProjectTitle: string
      ListItemTime: string
      OverItemTime: string
      ListItemUnit: string
      HostUserList: string[] | null
      JoinUserList: string[] | null
    }
  }
  'AchieveTeacher/GetMyPublicationList': {
    get: OwnPage & { enumDataCode: string }
    row: OwnClaim & { PublicationTitle: string; SerialNumber: string; Press: string; PublicationTime: string }
  }
  'AchieveTeacher/GetMyAppraisingList': {
    get: OwnPage
    row: OwnClaim & { HonorTypeName: string; WinAwardDate: string; LicenseUnits: string }
  }
  'AchieveTeacher/GetMyWinAwardList': {
    get: OwnPage & { enumDataCode: string }
    row: OwnClaim & { AwardTitle: string; AuthorizedUnit: string; AwardTime: string }
  }
  /** The user's decided claims: 2 agreed, 3 refused. */
  'AchieveTeacher/GetApprovalResultList': { get: { status: number }; row: Category }
  'AchieveTeacher/GetResultList': {
    get: { typeId: string; status: string; pageIndex: number; existStatus: -1 }
    row: ListedClaim
  }
  /** `category` 1: kinds with claims for the approver, `status` 1 waiting or 2 decided. `category` 2: names of honours. */
  'AchieveAdmin/GetApprovalTypeList': { get: { category: 1 | 2; status: number }; row: Category }
  'AchieveAdmin/GetApprovalList': { get: { typeId: string; status: string; pageIndex: number }; row: ListedClaim }
  /** Ids are unique only within a kind. */
  'AchieveAdmin/GetApprovalDetail': { get: { typeId: string; id: string }; object: ClaimDetail }
  'AchieveAdmin/GetConfirmLevelList': { get: None; row: ConfirmLevel }
  /** `Status`: 1 agrees, 2 refuses. At most one of the two levels is not 0. */
  'AchieveAdmin/Aduit': {
    form: { Id: string; TypeId: string; Status: 1 | 2; ConfirmLevel: number; XueHuiConfirmLevel: number }
  }
}
