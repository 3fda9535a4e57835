/*
 * Checks which stored keys survive a sign-out, a failed module sign-in and a change of user. The
 * tests fill the storage through signedIn, call session.ts and look at the key names left in
 * `stored`. The values hardly matter: only the user id decides what storeUser removes.
 */
import { expect, test } from 'vitest'
import { setToken } from '../keys'
import { moduleCatalog, moduleOf } from '../modules'
import { stored } from '../storage.fixture'
import { removeModuleSignIn, removeSignIn, storeUser } from './session'

const lasting = 'IsStudent Email HeadImg Sys_MiddayUserType ApplicationType isAgreeProtocol Search_Record'.split(' ')
const passing = 'Login_TOKEN OpenId_Token Sys_UserName Sys_UserId Sys_UserState Sys_ChantName usertype'.split(' ')

function signedIn() {
  const modules = moduleCatalog.flatMap(({ tokenKey, roleKey }) => [tokenKey, roleKey])
  for (const key of [...lasting, ...passing, ...modules]) setToken(key, 'x')
}

test('signing out leaves preferences and nothing of the sign-in', () => {
  signedIn()
  removeSignIn()
  expect(new Set(stored.keys())).toEqual(new Set(lasting))
})

test.each([
  ['research', ['Login_TOKEN', 'ResearchSys_TOKEN', 'Sys_ResearchType']],
  ['teacher', ['Login_TOKEN', 'WTTeacher_TOKEN']],
])('a failed sign-in on the page %s removes its own keys and the launcher token', (page, removed) => {
  signedIn()
  // A copy, because removeModuleSignIn shrinks `stored` itself.
  const before = [...stored.keys()]
  removeModuleSignIn(moduleOf(page))
  expect(new Set(before.filter((key) => !stored.has(key)))).toEqual(new Set(removed))
})

const session = (UserId: string) => ({ Token: 'new', UserName: '周敏', UserId })
/**
 * storeUser writes the first four; the last two are its sharedKeys, left over from signedIn.
 */
const fresh = ['Login_TOKEN', 'Sys_UserName', 'Sys_UserId', 'Frame_User', 'ApplicationType', 'isAgreeProtocol']

test('a sign-in keeps what the same user had chosen, and nothing of another', () => {
  // Puts user 1 into Frame_User. Without this the next storeUser would find no last user and
  // remove Search_Record too.
  storeUser(session('1'))
  signedIn()
  setToken('Research_AuthorizeToken', 'x')
  storeUser(session('1'))
  expect(stored.has('Search_Record')).toBe(true)
  expect(stored.has('MeetingSys_TOKEN')).toBe(false)
  storeUser(session('2'))
  expect(new Set(stored.keys())).toEqual(new Set(fresh))
})
