import type { UserRow } from '../../frame/people'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** What somebody in a plan confirms: 1 having read it, 2 having done their work, 3 being in place. */
export type EditType = 1 | 2 | 3

export interface JoinedPlan {
  Id: Id
  ProjectName: string
  VisitUnit: string
  AwardTime: string
  CreateUserName: string
  IsRead: boolean
}
export interface OwnPlan {
  Id: Id
  CreateTime: string
  ProjectName: string
  VisitUnit: string
  Leader: string
  VisitNum: number | string
  ReceptionTypeName: string
}
export interface PlanStep {
  StrokeName: string
  StrokeDateTime: string
  StrokePlaceName: string
  PrincipalUserName: string
  /** `UserType` 1 assists, 2 takes part. */
  FlowUserLinkList: { UserType: number; UserName: string }[] | null
}
export interface PlanDetail {
  ProjectName: string
  VisitUnit: string
  Leader: string
  VisitDate: string
  VisitNum: number | string
  FlowList: PlanStep[] | null
  /** Markup that names the staff. */
  UserLinkStr: string
  ReceptionTypeName: string
  JobRequire: string
  VisitTheme: string
  IsImplement: boolean
  IsInPlace: boolean
}
export interface NewPlan {
  ProjectName: string
  VisitUnit: string
  Leader: string
  LeaderPhone: string
  LeaderPosition: string
  VisitDate: string
  VisitNum: string
  /** HTML-escaped, as `JobRequire` is. */
  VisitTheme: string
  ReceptionTypeId: Id
  JobRequire: string
  AddFlowList: {
    StrokeName: string
    StrokeDateTime: string
    StrokePlaceName: string
    PrincipalUserId: Id
    FlowUserList: { UserType: number; UserId: Id }[]
  }[]
  UserList: { UserTypeId: Id; UserId: Id }[]
}
export interface StaffState {
  UserId: Id
  UserName: string
  ProjectName: string
  StartTime: string
}
export interface StaffGrade {
  UserTypeId: Id
  UserTypeName: string
  /** 1 to 4 for A to D; 0 or nothing while ungraded. */
  Level: number | string | null
}

/** Visits to the school: a plan says who does what, they confirm it, and staff are graded afterwards. */
export interface ReceptionService {
  'ReceptionCommon/GetMyJoinReceptionMainList': { get: { pageIndex: number; top: number }; row: JoinedPlan }
  /** Asking for it marks the plan read. */
  'ReceptionCommon/GetReceptionMainDetail': { get: { receptionMainId: string }; object: PlanDetail }
  'ReceptionCommon/EditReceptionUserLink': { json: { Id: string; EditType: EditType } }
  'ReceptionCommon/GetReceptionTypeList': { get: None; row: { Id: Id; TypeName: string } }
  'ReceptionCommon/GetUserList': { get: { userType: number; searchKey: string }; row: UserRow }
  'ReceptionCommon/GetReceptionUserTypeList': { get: None; row: { Id: Id; UserTypeName: string } }
  'ReceptionCommon/AddReceptionMain': { form: NewPlan }
  'ReceptionCommon/GetMyReceptionMainList': { get: { pageIndex: number }; row: OwnPlan }
  /** `status` 1 asks for those who have confirmed, 2 for the others. */
  'ReceptionCommon/GetReceptionUserStatusList': {
    get: { pageIndex: number; receptionMainId: string; status: number; type: EditType }
    row: StaffState
  }
  'ReceptionCommon/ReceptionRemind': { json: { ReceptionMainId: string; EditType: EditType; UserList: Id[] } }
  /** The user's own plans, or those that the user takes part in. */
  'ReceptionCommon/GetMyReceptionList': { get: { isMyJoin?: boolean }; row: { Id: Id; ProjectName: string } }
  'ReceptionCommon/GetReceptionLevelList': { get: { receptionMainId: Id; pageIndex: number }; row: StaffGrade }
  /** Here `Id` is the staff type's. */
  'ReceptionCommon/BatchEditUserLevel': {
    json: { ReceptionMainId: Id; UserLevelList: { Id: Id; Level: number | string }[] }
  }
}
