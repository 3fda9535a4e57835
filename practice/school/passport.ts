/*
 * Signs users in, recognises them by their token and works out which modules, favourites and
 * things to do each of them gets. A sign-in by password or by messenger code ends in newToken, and
 * personOfToken later turns that token back into a person; guest covers the paths that need none.
 * What a user sees starts from modulesOf, which combines the school's subscription with the user's
 * roles. Changed passwords and chosen favourites are kept in state, and the notice handlers are
 * served along with these.
 */
import { createHmac } from 'node:crypto'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { two } from '../../frame/date'
import { moduleCatalog, type ModuleRow } from '../../frame/modules'
import type { PassportService, ToDoRow } from '../../frame/passport'
import { distinctList } from '../../frame/text'
import { pageOf, Refusal, seeded, type Handlers } from './core'
import { daysBack } from './days'
import { noticeService } from './notices'
import { folderOf } from './pages'
import { password, people, schoolName, type Person } from './people'
import { privacyText } from './privacy'

/** The modules that have a page in this client. */
const grantedModules = moduleCatalog.filter(({ page }) =>
  existsSync(join(import.meta.dirname, '../../module', page, 'page.ts')),
)

/**
 * Both maps have the UserId as key. A missing entry means that the default applies.
 */
const state = seeded(() => ({
  /** Only for users who have changed theirs. */
  passwords: new Map<string, string>(),
  favourites: new Map<string, string[]>(),
}))

/** The modules that the school has subscribed to. Tests may change them. */
export const subscription = seeded(() => ({ modules: grantedModules as readonly ModuleRow[] }))

/**
 * Accepts the account or the UserCode exactly as written: 周敏 signs in as admin or T201, but not as
 * t201. An unknown account and a wrong password give the same message.
 */
function signIn(account: string, typed: string) {
  const who = people().find((one) => one.account === account || one.UserCode === account)
  if (!who || typed !== passwordOf(who)) throw new Refusal('账号或密码错误')
  return newToken(who)
}
const passwordOf = (who: Person) => state.passwords.get(who.UserId) ?? password

/** Derived from the password, so it stays valid after a restart and expires when the password changes. */
const tokenOf = (who: Person) =>
  `${who.account}.${createHmac('sha256', passwordOf(who)).update(who.account).digest('hex')}`

export const newToken = (who: Person) => ({ Token: tokenOf(who), UserName: who.UserName, UserId: who.UserId })

/**
 * The part before the dot only finds the person; the whole token is then derived again and
 * compared. No list of tokens is kept, so a token from before a password change simply stops
 * matching. Returns undefined instead of throwing, and the caller decides what follows.
 */
export function personOfToken(token: string) {
  const who = people().find(({ account }) => account === token.split('.')[0])
  return who && token === tokenOf(who) ? who : undefined
}

/**
 * Compared with the full path, so a handler that must work before sign-in needs its exact path
 * here.
 */
const open = [
  // The preview of attachments sends no token.
  'Sponsor/ReadFileToByte',
  ...['Login', 'IsLogin', 'GetProtocolInfo', 'FindUserPwd', 'GetQYUserInfo', 'QYLogin', 'SaveOpen'].map(
    (one) => `CommonPassport/${one}`,
  ),
  // Visitors of a competition sign in with a code of the messenger.
  'CompetitionCommon/GetAppId',
  'CompetitionCommon/SaveOpen',
]

/** The only paths that accept requests without a valid token. */
export function guest(path: string): Person {
  // Handlers expect a person, so these requests get the first one in the list as a substitute. An
  // open handler must not take that person for the one who is asking.
  if (open.includes(path)) return people()[0]!
  throw new Refusal('登录已失效，请重新登录')
}

/** Each user sees one of the two lunch-care pages. */
const pagesFor = (who: Person, modules: readonly ModuleRow[]) =>
  modules.filter(({ page }) => page !== (who.IsStudent ? 'teacher' : 'student'))

/**
 * The role value '-1' means no access, and a page without a role value counts the same.
 */
const modulesOf = (who: Person) =>
  pagesFor(who, subscription.modules).filter(({ page }) => (who.roles[page] ?? '-1') !== '-1')

const programItem = ({ programNo, tile }: ModuleRow) => ({ ProgramNo: programNo, ProgramName: tile.text })

/**
 * GetPrograms searches these strings for a programNo, which works because the numbers have three
 * digits and a space between them. A module whose number is in no group is missing from
 * ProgramTypeList. The order within a group comes from the modules, not from here.
 */
const groups: Record<string, string> = {
  行政办公: '003 011 014 024 018 013 023',
  教学教研: '022 004 005 006 017 021 020 015',
  学生成长: '002 008 012 016 025 009',
  后勤资产: '007 019 010',
}

/** Default favourites, for users who may open them. */
const usual = '011 014 022 003 002 016 017'.split(' ')
/** Favourites that users have chosen. */
const firstFavourites: Record<string, string[]> = {
  leader: ['003', '011', '014'],
  section: ['022', '011'],
}

/**
 * Takes the user's own choice, else the preset for the account, else the usual ones. An empty list
 * that the user has saved counts as a choice and stays empty. The filter runs on each call, so a
 * module that the user can no longer open disappears without a change to the saved list.
 */
function favouritesOf(who: Person) {
  const own = modulesOf(who).map((one) => one.programNo)
  const chosen = state.favourites.get(who.UserId) ?? firstFavourites[who.account] ?? usual
  return chosen.filter((programNo) => own.includes(programNo))
}

/** One teacher and the students see a few fixed tiles instead of favourites. */
const hasFavourites = (who: Person) => !who.IsStudent && who.account !== 't801'

/** A thing to do opens a screen, so it is left out if that module doesn't exist. */
const toDos = (who: Person): ToDoRow[] =>
  modulesOf(who)
    .flatMap(({ page, tile }) =>
      (folderOf(page)?.todos?.[who.account] ?? []).map(([daysAgo, screen, Description], i) => ({
        Id: `${page}-${i}`,
        LinkUrl: `${page}.html#/${screen}`,
        // Messages use the full name of this module.
        BusinessSystem: tile.text === '午餐' ? '午餐系统' : tile.text,
        CreateTime: daysBack(daysAgo, `${two(17 - (Description.length % 9))}:${10 + ((i * 7) % 50)}`),
        Description,
      })),
    )
    .sort((a, b) => b.CreateTime.localeCompare(a.CreateTime))

/**
 * Kept so that a code that has been used is refused the second time.
 */
const used = seeded(() => ({ codes: new Set<string>() }))
/** Codes of the messenger's sign-in contain the account and are valid once. */
export function personOfCode(code: string) {
  // The hyphen after the account matters: without it a code for teacher2 would also match teacher.
  const who = people().find(({ account }) => code.startsWith(`practice-${account}-`))
  if (!who || used.codes.has(code)) throw new Refusal('授权码已失效，请重新进入')
  used.codes.add(code)
  return who
}

/**
 * Token and QYToken have the same value, because a token depends only on the account and the
 * password.
 */
function messengerSignIn(who: Person) {
  return { ...newToken(who), QYUserId: `qy-${who.account}`, QYToken: newToken(who).Token, IsEnterpriseCustomers: false }
}

/**
 * The notice handlers come first, so an entry below with the same path would replace one of them.
 */
export const passportService: Handlers<PassportService> = {
  ...noticeService,

  'CommonPassport/Login': ({ mobile, password: typed }) => signIn(mobile, typed),

  'CommonPassport/IsLogin': ({ token }) => {
    if (!personOfToken(token)) throw new Refusal('登录已失效，请重新登录')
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
      NeedToDoNum: toDos(who).length,
      IsAssort: hasFavourites(who),
      IsMiddayCheck: who.IsMiddayCheck,
      ...Object.fromEntries(
        pagesFor(who, moduleCatalog).map(({ page, roleField }) => [roleField, who.roles[page] ?? '-1']),
      ),
    },
    ProgramList: distinctList(subscription.modules.map(programItem), 'ProgramNo'),
    ProgramTypeList: Object.entries(groups)
      .map(([ProgramTypeName, numbers]) => ({
        ProgramTypeName,
        ProgramList: modulesOf(who)
          .filter(({ programNo }) => numbers.includes(programNo))
          .map(programItem),
      }))
      .filter(({ ProgramList }) => ProgramList.length),
  }),

  'CommonPassport/GetQYUserInfo': ({ Code }) => messengerSignIn(personOfCode(Code)),

  'CommonPassport/QYLogin': ({ Mobile, Password, RedirectUrl }) => {
    // signIn throws if the password is wrong and otherwise returns only the token data, so the
    // person is looked up again by UserId and is sure to be found.
    const { UserId } = signIn(Mobile, Password)
    return { ...messengerSignIn(people().find((one) => one.UserId === UserId)!), Url: RedirectUrl }
  },

  'CommonPassport/GetOwnUserProgram': (_, who) =>
    favouritesOf(who).map((programNo, i) => ({
      Id: i + 1,
      ...programItem(moduleCatalog.find((one) => one.programNo === programNo)!),
    })),

  'CommonPassport/EditOwnProgram': ({ AddProgramNos = [], DelProgramNos = [] }, who) => {
    // Starts from the favourites the user sees now, so the first edit turns the defaults into a
    // list of the user's own.
    const left = favouritesOf(who).filter((programNo) => !DelProgramNos.includes(programNo))
    // The set drops numbers that are already there: 011 and 014 with 014 and 022 added give 011,
    // 014, 022.
    const chosen = [...new Set([...left, ...AddProgramNos])]
    // Checked after removing and adding, so a user with eight favourites can swap one for another
    // in a single request.
    if (chosen.length > 8) throw new Refusal('常用应用不能超过八个应用')
    state.favourites.set(who.UserId, chosen)
  },

  'CommonPassport/ChangePwd': ({ pwd, newPwd, confirmPwd }, who) => {
    if (pwd !== passwordOf(who)) throw new Refusal('原密码错误')
    if (newPwd !== confirmPwd) throw new Refusal('两次输入的密码不一致')
    if (newPwd.length < 6) throw new Refusal('新密码不能少于6位')
    // Tokens are derived from the password, so this also ends the user's existing sign-ins,
    // including the one that made the request.
    state.passwords.set(who.UserId, newPwd)
  },

  'CommonPassport/FindUserPwd': ({ userCode, eMail }) => {
    const who = people().find((one) => one.account === userCode || one.UserCode === userCode)
    if (!who || who.Email !== eMail) throw new Refusal('账号与绑定的邮箱不一致')
  },

  'CommonPassport/GetUserEmail': (_, who) => ({ Email: who.Email }),

  'CommonPassport/BingUserEmail': ({ eMail }, who) => {
    // The user's own entry is left out, so binding the same address again is accepted.
    if (people().some((one) => one !== who && one.Email === eMail)) throw new Refusal('该邮箱已被其他账号绑定')
    who.Email = eMail
  },

  'CommonPassport/GetUserToDoList': ({ pageIndex }, who) => pageOf(toDos(who), pageIndex),

  'CommonPassport/GetProtocolInfo': () => ({ Content: privacyText }),

  'CommonPassport/UpLoadHeadImage': ({ headfile }, who) => (who.HeadImg = headfile),

  'CommonPassport/SaveOpen': () => {},

  'CommonPassport/UpLoadImage': ({ ImageUr }) => ImageUr,

  'CommonPassport/CheckWxJSSDK': () => ({
    Appid: 'practice',
    TimeStamp: String(Math.floor(Date.now() / 1000)),
    NonceStr: 'practice',
    Sign: 'practice',
  }),
}
