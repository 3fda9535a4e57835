import type { Achievement } from '../../frame/achievements'
import type { UserRow } from '../../frame/people'
import type { None } from '../../frame/sui'

export type Id = number | string

/** A kind of achievement, with the number of its claims; honours come in the same form. */
export interface Category {
  Id: Id
  /** "001" to "013". */
  ConfigCode: string
  ConfigDesc: string
  Count: number
}

/** What a kind of claim is filed under. */
export interface KindEntry {
  Id: Id
  /** Beginnings of its numbers, such as those of books. */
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
  /** Whose turn it is. */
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
  /** Only a society's recognition has levels of its own. */
  SecondConfirmLevelList: Level[] | null
}

interface OwnPage {
  pageIndex: number
  top: 0
}

/** Teachers claim what they have achieved; approvers decide step by step, and agree with a level of recognition. */
export interface TeachAchieveService {
  /** `top` asks for the first few, 0 for whole pages. */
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
  /** The approver's categories, `status` 1 for what waits and 2 for what is decided; with `category` 2 the honours. */
  'AchieveAdmin/GetApprovalTypeList': { get: { category: 1 | 2; status: number }; row: Category }
  'AchieveAdmin/GetApprovalList': { get: { typeId: string; status: string; pageIndex: number }; row: ListedClaim }
  /** Ids may repeat between categories. */
  'AchieveAdmin/GetApprovalDetail': { get: { typeId: string; id: string }; object: ClaimDetail }
  'AchieveAdmin/GetConfirmLevelList': { get: None; row: ConfirmLevel }
  /** Agrees (1) or refuses (2); of the two levels one at most is not 0. */
  'AchieveAdmin/Aduit': {
    form: { Id: string; TypeId: string; Status: 1 | 2; ConfirmLevel: number; XueHuiConfirmLevel: number }
  }
}
