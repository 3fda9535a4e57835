import { createApp, watch, type Component } from 'vue'
import {
  createRouter,
  createWebHashHistory,
  type RouteLocationNormalized,
  type RouteLocationRaw,
  type Router,
  type RouteRecordRaw,
} from 'vue-router'
import { watchAbsence } from './absence'
import { moving, setOff, watchTaps, writing } from './busy'
import { fetchCode, reachable } from './code'
import { reviveDrafts } from './draft'
import { toast, uncover, wait } from './flow'
import { tellHandedOver } from './go'
import { clientEnvironment } from './keys'
import { ofRoute, opened, type OfRoute, type OpenedPage, type ScreenMeta } from './opened'
import { watchOwner } from './owner'
import { picking } from './pick'
import { placeCursor } from './platform/cursor'
import { touchAtDesk } from './platform/desk'
import { holdTextAreas } from './platform/textAreas'
import { closeTopmost } from './root/backButton'
import PageRoot from './root/PageRoot.vue'
import { replaceLostPictures } from './show/lostPictures'
import Tips from './show/Tips.vue'
import { arrive, onShow, reviveWay } from './visits'
// The kit's other parts build on these and must outweigh them, so these styles come first.
import 'vant/es/field/style/index'
import 'vant/es/popup/style/index'
import 'vant/es/button/style/index'
import 'vant/es/image/style/index'
import './style.css'

const codeTimeOut = 120000

class CodeMissing extends Error {}
/** The user has ended the wait for the screen's code. */
class Unwanted extends Error {}

type Code = () => Promise<{ default: Component }>
const isCode = (given: Component | Code): given is Code => typeof given === 'function'

/**
 * Creates the route of a screen. With an import function, the code is loaded when the route is first opened. Home
 * screens are passed as components, because they are part of the page's first load.
 */
export function screen(
  name: string,
  title: OfRoute<string>,
  code: Component | Code,
  meta: ScreenMeta = {},
): RouteRecordRaw {
  const route = { path: `/${name}`, name, meta: { authLogin: true, nav: name, title, ...meta } }
  if (!isCode(code)) return { ...route, component: code }
  return {
    ...route,
    meta: { ...route.meta, code },
    component: async () => {
      const arrived = wait('')
      let timer: ReturnType<typeof setTimeout> | undefined
      try {
        const late = new Promise<never>((_, reject) => {
          timer = setTimeout(reject, codeTimeOut)
        })
        const loaded = await Promise.race([fetchCode(code), late])
        if (arrived()) return loaded.default
      } catch (cause) {
        console.error(cause)
        throw new CodeMissing(name)
      } finally {
        clearTimeout(timer)
        arrived()
      }
      throw new Unwanted()
    },
  }
}

/** The route for all other addresses. */
export const notFound = (meta: ScreenMeta): RouteRecordRaw => ({
  ...screen('errorpage', '404', () => import('./root/ErrorPage.vue'), meta),
  path: '/:any(.*)*',
})

const reloadKey = 'Frame_ReloadedFor'

/**
 * Reloads the page at the address of a screen whose code couldn't be loaded: after a release the old files may be gone.
 * Only once for each address, so that a missing file can't cause endless reloads.
 */
async function reloadFor(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  const done = wait('')
  if ((await reachable()) && sessionStorage.getItem(reloadKey) !== to.fullPath) {
    sessionStorage.setItem(reloadKey, to.fullPath)
    // Adds a history entry, so that going back leads to the screen that was left. The entry copies the state, which holds
    // the list of visits: without it the screens behind would lose their entries.
    const leaving = from.matched.length > 0 && from.name !== 'redirect'
    const here = history.state as { position: number }
    const state = { ...here, current: to.fullPath, position: here.position + Number(leaving) }
    history[leaving ? 'pushState' : 'replaceState'](state, '', `#${to.fullPath}`)
    location.reload()
  } else {
    sessionStorage.removeItem(reloadKey)
    done()
    toast('页面加载失败，请重试')
  }
}

/**
 * Going back twice within a moment counts once, as a double tap would also leave the previous screen. And the browser's
 * back button first closes a dialog or sheet, like the app's: otherwise the user would leave the form below it.
 */
function guardSteps(router: Router) {
  const { go } = router
  let steppedAt = 0
  router.go = (steps) => {
    if (Date.now() - steppedAt < 1000) return
    steppedAt = Date.now()
    setOff()
    go(steps)
  }
  router.back = () => router.go(-1)
  router.afterEach(() => (steppedAt = 0))
  // When the browser's back button was pressed, the history has already moved.
  router.beforeEach(() => {
    const back = !steppedAt && onShow() && history.state?.position < onShow()!.position
    return !(back && closeTopmost())
  })
}

/** Closes dialogs, pickers and wait overlays of the screen that the user leaves. */
function closeOverlays() {
  uncover()
  picking.value?.answer(undefined)
}

/**
 * Lets the browser ask before it leaves the page during a write. iPhones don't ask. There the user learns from the next
 * question that the write may have been stored, see frame/unanswered.ts.
 */
function guardWrites() {
  const stay = (event: Event) => event.preventDefault()
  watch(writing, (now) => (now ? addEventListener('beforeunload', stay) : removeEventListener('beforeunload', stay)), {
    flush: 'sync',
  })
}

type Admit = (to: RouteLocationNormalized) => true | RouteLocationRaw

/** Starts a page with its routes. `admit` runs before each route and may redirect. */
export function startPage(page: OpenedPage, routes: RouteRecordRaw[], admit: Admit) {
  opened.value = page
  try {
    clientEnvironment()
  } catch {
    const text = '浏览器无法保存登录信息。请在浏览器设置中允许Cookie和网站数据，并确认存储空间未满，然后重新打开本页。'
    return void createApp(Tips, { text }).mount(`#${page.name}`)
  }
  watchOwner()
  reviveWay()
  reviveDrafts()
  const router = createRouter({ history: createWebHashHistory(), routes })
  guardSteps(router)
  router.beforeEach(async (to, from) => {
    // Code after a write runs only while its screen is visible, so the user can't leave before the answer.
    if (writing.value) return false
    moving.value = true
    clientEnvironment()
    const admitted = admit(to)
    if (admitted !== true) return admitted
    const allowed = (await to.meta.allow?.(to, from)) ?? true
    return allowed === false ? { name: page.home() } : allowed
  })
  router.afterEach((to, _from, failure) => {
    moving.value = false
    if (failure) return
    arrive(to)
    sessionStorage.removeItem(reloadKey)
    if (page.titled) document.title = ofRoute(to.meta.title, to) || document.title
  })
  router.onError((error, to, from) => {
    moving.value = false
    if (error instanceof CodeMissing) void reloadFor(to, from)
    else if (!(error instanceof Unwanted)) console.error(error)
  })
  watch(onShow, closeOverlays, { flush: 'sync' })
  guardWrites()
  watchTaps()
  watchAbsence()
  touchAtDesk()
  holdTextAreas()
  placeCursor()
  replaceLostPictures()
  tellHandedOver()
  createApp(PageRoot).use(router).mount(`#${page.name}`)
}
