import { createSui, type None } from './sui'

export type PassportUser = {
  IsStudent: boolean
  UserCode: string
  DepartName: string
  HeadImg: string
  Email: string
  UserState: number
  NeedToDoNum: number
  IsAssort: boolean
  IsMiddayCheck: boolean
  ChantName: string
  UserType: number
} & Record<string, unknown>

export interface ProgramItem {
  Id?: string | number
  ProgramNo: string
  ProgramName: string
}
export interface ProgramGroup {
  ProgramTypeName: string
  ProgramList: ProgramItem[]
}
export interface SignInResult {
  Token: string
  UserName: string
  UserId: string
}
export interface QYSignInResult extends SignInResult {
  QYUserId: string
  QYToken: string
  IsEnterpriseCustomers: string | boolean
}
export interface NoticeNew {
  Id: string | number
  /** 0 lunch notice, 1 course notice, 2 course news, 4 club notice, 5 home-school notice, 6 home-school news */
  NewType: number
  Newtitle: string
  NewContext: string
  ReDateTime: string
  DepartName: string
  CreateUserName: string
  ImgList: string[]
  ImgIdList: (string | number)[]
  ApplyStatus: number
  ApplyContent: string
  IsRead: boolean
}
export interface ToDoRow {
  Id: string | number
  LinkUrl: string
  BusinessSystem: string
  CreateTime: string
  Description: string
}

interface NoticeFilter {
  pageIndex: number
  applyStatus: number
  top: number
  newType: number
  isMultiNewsType: boolean
  newsTypeStr: string
}

/** Signs users in, describes them and their modules, and serves the school's notices and news. */
export interface PassportService {
  'CommonPassport/Login': {
    json: { mobile: string; password: string; isSignProtocol: boolean }
    object: SignInResult
  }
  'CommonPassport/IsLogin': { json: { token: string; isQYWeChat?: boolean } }
  'CommonPassport/GetPrograms': {
    get: None
    object: { User: PassportUser; ProgramList: ProgramItem[]; ProgramTypeList: ProgramGroup[] }
  }
  'CommonPassport/GetQYUserInfo': { form: { Code: string; ApplicationType: number }; object: QYSignInResult }
  'CommonPassport/QYLogin': {
    json: { Mobile: string; Password: string; RedirectUrl: string; State: number; ApplicationType: number }
    object: QYSignInResult & { Url: string }
  }
  'CommonPassport/GetOwnUserProgram': { get: None; row: ProgramItem }
  'CommonPassport/EditOwnProgram': { form: { AddProgramNos: string[]; DelProgramNos: string[] } }
  'CommonPassport/ChangePwd': { json: { pwd: string; newPwd: string; confirmPwd: string } }
  'CommonPassport/FindUserPwd': { json: { userCode: string; eMail: string } }
  'CommonPassport/GetUserEmail': { get: None; object: { Email: string } }
  'CommonPassport/BingUserEmail': { json: { eMail: string } }
  'CommonPassport/GetUserToDoList': { get: { pageIndex: number }; row: ToDoRow }
  'CommonPassport/GetProtocolInfo': { get: None; object: { Content: string } }
  'CommonPassport/UpLoadHeadImage': { files: { headfile: Blob }; object: string }
  'CommonPassport/SaveOpen': { get: { OpenCode: string } }
  'CommonPassport/UpLoadImage': { files: { systemName: string; ImageUr: Blob }; object: string }
  'CommonPassport/CheckWxJSSDK': {
    get: { urlStr: string }
    object: { Appid: string; TimeStamp: string; NonceStr: string; Sign: string }
  }
  'NoticeNewCommon/GetNoticeList': { get: NoticeFilter & { isNeedValid: boolean; isEdit: boolean }; row: NoticeNew }
  'NoticeNewCommon/GetNoticeNewDetails': { get: { noticeNewId: string }; object: NoticeNew }
  'NoticeNewCommon/GetSearchList': { get: { search: string; pageIndex: number; top: number }; row: NoticeNew }
  'NoticeNewCommon/GetNoticeNewTypeList': { get: { type: number }; row: { EnumValue: number; Desction: string } }
  'NoticeNewCommon/EditNoticeNew': {
    json: {
      Id?: string
      NewType: number
      Newtitle: string
      NewContext: string
      DepartName?: string
      ImgList: string[]
      ImgIdList?: (string | number)[]
    }
  }
  'NoticeNewCommon/ApplyNoticeNew': { json: { Id: string; Status: number; Content?: string } }
  'NoticeNewCommon/GetReleaseNNList': { get: NoticeFilter; row: NoticeNew }
  'NoticeNewCommon/GetAuditNNList': { get: NoticeFilter; row: NoticeNew }
}

/** Requests to the passport and notice services carry the token of the page that sends them. */
export const passport = createSui<PassportService>('index')
