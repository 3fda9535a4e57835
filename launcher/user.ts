import { computed } from 'vue'
import type { Router } from 'vue-router'
import { toast } from '../frame/flow'
import { getToken } from '../frame/keys'
import { useAsked, useThing } from '../frame/asked'
import { passport } from '../frame/passport'
import { deriveModuleTokens, removeSignIn } from '../frame/signin/session'

/** Loads the user and the school's modules. Opens the sign-in form when the stored token is no longer valid. */
export async function loadPrograms(router: Router) {
  const signedIn = await passport.pwdPost('CommonPassport/IsLogin', { token: String(getToken('Login_TOKEN')) })
  if (signedIn && signedIn.IsPass) return passport.request('CommonPassport/GetPrograms', {}, 'get')
  if (signedIn) await router.replace({ name: 'login' })
  return signedIn && { ...signedIn, ReturnObject: null }
}

/** As `loadPrograms`, and stores the profile, role and token keys that the module pages read. */
export async function loadUser(router: Router) {
  const answer = await loadPrograms(router)
  if (answer && answer.IsPass) deriveModuleTokens(answer.ReturnObject)
  return answer
}

/** Loads what a screen with tiles shows: the user, the school's modules and the user's favourites. */
export function useTiles(load: () => ReturnType<typeof loadPrograms>) {
  const programs = useThing(load, { lasting: true })
  const own = useAsked(() => passport.request('CommonPassport/GetOwnUserProgram', {}, 'get'), {
    wait: false,
    lasting: true,
  })
  const reload = async () => void (await Promise.all([programs.reload(), own.reload()]))
  /** Users without favourites see fixed tiles. */
  const needed = () => (programs.thing.value?.User?.IsAssort === false ? [programs] : [programs, own])
  return {
    programs: programs.thing,
    favourites: computed(() => own.answer.value?.ReturnList ?? []),
    /** The request that has no answer to show yet, for `<Instead>`. */
    missing: computed(() => {
      const one = needed().find(({ there }) => !there.value)
      return one && { ...one, reload }
    }),
  }
}

export function signOut(router: Router) {
  removeSignIn()
  toast('退出成功')
  void router.replace({ name: 'login' })
}
