import type { Router } from 'vue-router'
import { load, toast } from '../frame/flow'
import { deriveModuleTokens, removeSignIn } from '../frame/signin/session'
import { getToken } from '../frame/keys'
import { passport } from '../frame/passport'

/** Tests the stored sign-in; a refused one leads to the sign-in form. */
export async function testSignIn(router: Router) {
  const answer = await passport.pwdPost('CommonPassport/IsLogin', { token: String(getToken('Login_TOKEN')) })
  if (answer && !answer.IsPass) await router.replace({ name: 'login' })
  return answer && answer.IsPass
}

const getPrograms = () => passport.request('CommonPassport/GetPrograms', {}, 'get')
/** The user and the school's modules. A refusal is not told: the screens then stay as they are. */
export const loadPrograms = async () => (await load(getPrograms, { wait: false, silent: true }))?.ReturnObject

/** The user's record, after the keys that every page reads were stored from it. */
export async function loadUser() {
  const programs = await loadPrograms()
  deriveModuleTokens(programs)
  return programs?.User
}

export const loadFavourites = async () =>
  (await load(() => passport.request('CommonPassport/GetOwnUserProgram', {}, 'get'), { wait: false }))?.ReturnList ?? []

export function signOut(router: Router) {
  removeSignIn()
  toast('退出成功')
  void router.replace({ name: 'login' })
}
