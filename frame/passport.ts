/*
 * Maps each request path of one service to what it takes and gives back, and hands that map to
 * `createSui`. In an entry, `json`, `form`, `get` or `files` types what is sent, while `object` or
 * `row` types the answer; an entry with neither declares no result. The notice requests join
 * through `extends`. The types vanish at run time, so an answer of another shape passes unnoticed.
 */
import type { NoticeService } from './notices/service'
import { createSui, type None } from './sui'

/**
 * The `Record` part lets callers read fields not listed here, as `unknown`, so a misspelled name
 * compiles too.
 */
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

/**
 * `Id` may be absent, so `ProgramNo` is the key to rely on; `CommonPassport/EditOwnProgram` also
 * takes these numbers.
 */
export interface ProgramItem {
  Id?: string | number
  ProgramNo: string
  ProgramName: string
}
export interface ProgramGroup {
  ProgramTypeName: string
  ProgramList: ProgramItem[] | null
}
export interface SignInResult {
  Token: string
  UserName: string
  UserId: string
}
export interface QYSignInResult extends SignInResult {
  QYUserId: string
  QYToken: string
  /**
   * As text, even "false" is truthy, so check the type before testing it.
   */
  IsEnterpriseCustomers: string | boolean
}
export interface ToDoRow {
  /**
   * May be a number or text, and `===` finds 5 and "5" different.
   */
  Id: string | number
  LinkUrl: string
  BusinessSystem: string
  CreateTime: string
  Description: string
}

/** The passport service: sign-in, user profiles, the modules of a user, and the school's notices and news. */
export interface PassportService extends NoticeService {
  'CommonPassport/Login': {
    /**
     * Keys are lower-case here but capitalised in `CommonPassport/QYLogin`, so the two bodies
     * aren't interchangeable.
     */
    json: { mobile: string; password: string; isSignProtocol: boolean }
    object: SignInResult
  }
  'CommonPassport/IsLogin': { json: { token: string; isQYWeChat?: boolean } }
  'CommonPassport/GetPrograms': {
    get: None
    object: {
      User: PassportUser | null
      ProgramList: ProgramItem[] | null
      /**
       * Reading the grouped items takes two null checks: this list, then the `ProgramList` of each
       * group.
       */
      ProgramTypeList: ProgramGroup[] | null
    }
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
}

/** Used by the launcher and all module pages. Requests contain the token of the page that sends them. */
export const passport = createSui<PassportService>('index')
