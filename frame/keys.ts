import { moduleCatalog, passportPort, type ModuleRow } from './modules'
import type { PassportUser, ProgramItem } from './passport'
import { serviceBase } from './settings'
import { IsNullOrEmpty, pictureAddress } from './text'

// Everything that passes from one page to the next beside the address: texts in the browser's store.

export const getToken = (key: string) => localStorage.getItem(key)
export const setToken = (key: string, value: unknown) => localStorage.setItem(key, String(value))
export const removeToken = (...keys: string[]) => keys.forEach((key) => localStorage.removeItem(key))
/** True when the key holds any text. */
export const isLogin = (key: string) => Boolean(getToken(key))
/** The stored text, or the empty text for everything that counts as empty. */
export const readKey = (key: string) => {
  const value = getToken(key)
  return IsNullOrEmpty(value) ? '' : value
}

export const ClientType = { messenger: 1, officeMessenger: 2, app: 4 } as const
export const applicationType = () => Number.parseInt(getToken('ApplicationType') ?? '', 10)

/** Stores in which client the page runs; everything but the two messengers counts as the app. */
export function clientEnvironment(userAgent = navigator.userAgent) {
  const agent = userAgent.toLowerCase()
  const inMessenger = agent.includes('micromessenger')
  const type = !inMessenger
    ? ClientType.app
    : agent.includes('wxwork')
      ? ClientType.officeMessenger
      : ClientType.messenger
  setToken('ApplicationType', type)
}

/** The three keys of a page's sign-in inside the office messenger. */
export const messengerKeys = (QYPrefix: string) => ({
  authorizeToken: `${QYPrefix}_AuthorizeToken`,
  userId: `${QYPrefix}_QYUserId`,
  customers: `${QYPrefix}_IsEnterpriseCustomers`,
})

export interface ProgramsAnswer {
  User?: PassportUser | null
  ProgramList?: ProgramItem[] | null
}

/** Turns the user's record and the school's modules into profile keys, role keys and module tokens. */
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

/** A module's keys that end with the sign-in; the role in lunch care outlives it. */
const passingKeys = ({ tokenKey, roleKey }: ModuleRow) =>
  roleKey === 'Sys_MiddayUserType' ? [tokenKey] : [tokenKey, roleKey]

/** Removes what a sign-in has stored; preferences and the privacy agreement stay. */
export const removeSignIn = () => removeToken(...signInKeys, ...moduleCatalog.flatMap(passingKeys))

/** Removes the sign-in of one page, and the launcher's with it; other modules keep theirs. */
export const removeModuleSignIn = (module: ModuleRow) => removeToken('Login_TOKEN', ...passingKeys(module))
