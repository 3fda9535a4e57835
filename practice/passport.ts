/*
 * Signs people in against the practice data and answers the passport calls from memory. A
 * successful login hands out a token and stores the user id under it; a later request is matched
 * back to its person through that token. A caller without a stored token gets through on a short
 * list of open paths and is refused elsewhere. The module list and the role fields sent after
 * login both come from moduleCatalog.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { moduleCatalog } from '../frame/modules'
import type { PassportService } from '../frame/passport'
import { Refusal, seeded, type Handlers } from './core'
import { password, people, schoolName, type Person } from './people'

const state = seeded(() => ({ tokens: new Map<string, string>(), issued: 0 }))

function signIn(account: string, typed: string) {
  const who = people().find((one) => one.account === account || one.UserCode === account)
  if (!who || typed !== password) throw new Refusal('账号或密码错误')
  return newToken(who)
}

export function newToken(who: Person) {
  // The counter keeps tokens apart: a second login by the same person yields a new number, and the
  // earlier token stays valid beside it.
  const Token = `practice-${who.account}-${(state.issued += 1)}`
  state.tokens.set(Token, who.UserId)
  return { Token, UserName: who.UserName, UserId: who.UserId }
}

/**
 * An unknown token looks up undefined, which matches no UserId, so the result is undefined and not
 * an exception.
 */
export const personOfToken = (token: string) => people().find((one) => one.UserId === state.tokens.get(token))

const open = ['Login', 'IsLogin', 'GetProtocolInfo', 'FindUserPwd', 'GetQYUserInfo', 'QYLogin', 'SaveOpen'].map(
  (one) => `CommonPassport/${one}`,
)

/** Whoever asks without a valid token: welcome on a few paths only. */
export function guest(path: string): Person {
  if (open.includes(path)) return people()[0]!
  throw new Refusal('登录已失效，请重新登录')
}

/** The school grants the modules that exist. */
export const grantedModules = moduleCatalog.filter(({ page }) =>
  existsSync(join(import.meta.dirname, '../module', page, 'page.ts')),
)

export const passportService: Partial<Handlers<PassportService>> = {
  'CommonPassport/Login': ({ mobile, password: typed }) => signIn(mobile, typed),
  'CommonPassport/IsLogin': ({ token }) => {
    if (!state.tokens.has(token)) throw new Refusal('登录已失效，请重新登录')
  },
  'CommonPassport/GetPrograms': (_, who) => ({
    User: {
      IsStudent: who.IsStudent,
      UserCode: who.UserCode,
      DepartName: who.DepartName,
      HeadImg: who.HeadImg,
      Email: who.Email,
      UserState: who.UserState,
      UserType: who.UserType,
      ChantName: schoolName,
      NeedToDoNum: 0,
      IsAssort: true,
      IsMiddayCheck: false,
      ...Object.fromEntries(moduleCatalog.map(({ page, roleField }) => [roleField, who.roles[page] ?? '-1'])),
    },
    ProgramList: grantedModules.map(({ programNo, title }) => ({ ProgramNo: programNo, ProgramName: title })),
    ProgramTypeList: [],
  }),
}
