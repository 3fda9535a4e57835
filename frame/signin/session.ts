import { getToken, messengerKeys, removeToken, setToken } from '../keys'
import { moduleCatalog, passportPort, type ModuleRow } from '../modules'
import { takeOver } from '../owner'
import type { PassportUser, ProgramItem, SignInResult } from '../passport'
import { serviceBase } from '../settings'
import { IsNullOrEmpty, pictureAddress } from '../text'

// The stored keys of a sign-in. The launcher writes them, every module page reads them, sign-out removes them.

interface ProgramsAnswer {
  User?: PassportUser | null
  ProgramList?: ProgramItem[] | null
}

/** Stores the user's profile and roles, and a token for every module that the user may open. */
export function deriveModuleTokens(answer: ProgramsAnswer | null | undefined) {
  const user = answer?.User
  if (!user) return
  const token = getToken('Login_TOKEN')
  setToken('Email', user.Email)
  setToken('HeadImg', pictureAddress(serviceBase(passportPort), user.HeadImg))
  setToken('IsMiddayCheck', user.IsMiddayCheck)
  setToken('IsStudent', user.IsStudent)
  setToken('usertype', user.UserType)
  for (const { roleKey, roleField } of moduleCatalog) setToken(roleKey, user[roleField])
  setToken('Sys_UserCode', user.UserCode)
  setToken('Sys_DepartName', user.DepartName)
  setToken('Sys_UserState', user.UserState)
  setToken('Sys_ChantName', user.ChantName)

  for (const { ProgramNo } of answer.ProgramList ?? []) {
    const module = moduleCatalog.find(
      (one) =>
        one.programNo === ProgramNo && (ProgramNo !== '002' || (one.page === 'student') === Boolean(user.IsStudent)),
    )
    if (!module || token === null) continue
    const role = user[module.roleField]
    if (!IsNullOrEmpty(role) && (String(role) !== '-1' || ProgramNo === '025')) setToken(module.tokenKey, token)
  }
}

const signInKeys = [
  'OpenId_Token',
  'Login_TOKEN',
  'Sys_UserName',
  'Sys_UserId',
  'Sys_UserCode',
  'Sys_DepartName',
  'Sys_UserState',
  'Sys_ChantName',
  'IsMiddayCheck',
  'usertype',
  'ExamH5_HomeTab',
]

/** The keys of a module that sign-out removes. The lunch-care role stays. */
const passingKeys = ({ tokenKey, roleKey }: ModuleRow) =>
  roleKey === 'Sys_MiddayUserType' ? [tokenKey] : [tokenKey, roleKey]

const messengerSignIns = () =>
  moduleCatalog.flatMap(({ QYPrefix }) => (QYPrefix ? Object.values(messengerKeys(QYPrefix)) : []))

/** Signs the user out everywhere. Preferences and the privacy agreement stay. */
export function removeSignIn() {
  removeToken(...signInKeys, ...moduleCatalog.flatMap(passingKeys), ...messengerSignIns())
  takeOver()
}

/** Signs the user out of one module and of the launcher. Other modules stay signed in. */
export function removeModuleSignIn(module: ModuleRow, ...more: string[]) {
  removeToken('Login_TOKEN', ...passingKeys(module), ...more)
  takeOver()
}

/** Keys that stay when another user signs in. */
const sharedKeys = ['ApplicationType', 'isAgreeProtocol']
const lastUserKey = 'Frame_User'

/** Stores who has signed in. If the last user was somebody else, everything stored for that user is removed first. */
export function storeUser({ Token, UserName, UserId }: SignInResult) {
  if (getToken(lastUserKey) !== String(UserId))
    removeToken(...Object.keys(localStorage).filter((key) => !sharedKeys.includes(key)))
  removeToken(...moduleCatalog.flatMap(passingKeys))
  const values = { Login_TOKEN: Token, Sys_UserName: UserName, Sys_UserId: UserId, [lastUserKey]: UserId }
  for (const [key, value] of Object.entries(values)) setToken(key, value)
  takeOver()
}
