import { computed } from 'vue'
import type { Router } from 'vue-router'
import { toast } from '../frame/flow'
import { getToken } from '../frame/keys'
import { useAsked, useThing } from '../frame/asked'
import { passport } from '../frame/passport'
import { deriveModuleTokens, removeSignIn } from '../frame/signin/session'

/** The user and the school's modules. A sign-in that has ended leads to the form. */
export async function loadPrograms(router: Router) {
  const signedIn = await passport.pwdPost('CommonPassport/IsLogin', { token: String(getToken('Login_TOKEN')) })
  if (signedIn && signedIn.IsPass) return passport.request('CommonPassport/GetPrograms', {}, 'get')
  if (signedIn) await router.replace({ name: 'login' })
  return signedIn && { ...signedIn, ReturnObject: null }
}

/** The same, and the keys that every page reads are stored from it. */
export async function loadUser(router: Router) {
  const answer = await loadPrograms(router)
  if (answer && answer.IsPass) deriveModuleTokens(answer.ReturnObject)
  return answer
}

/** What a screen of tiles needs: the user with the school's modules, and his favourites. */
export function useTiles(load: () => ReturnType<typeof loadPrograms>) {
  const programs = useThing(load)
  const own = useAsked(() => passport.request('CommonPassport/GetOwnUserProgram', {}, 'get'), { wait: false })
  const reload = async () => void (await Promise.all([programs.reload(), own.reload()]))
  /** Pupils have fixed tiles. */
  const needed = () => (programs.thing.value?.User?.IsAssort === false ? [programs] : [programs, own])
  return {
    programs: programs.thing,
    favourites: computed(() => own.answer.value?.ReturnList ?? []),
    /** Which of them has not come. */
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
