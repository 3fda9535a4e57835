import { createApp, watch, type Component } from 'vue'
import {
  createRouter,
  createWebHashHistory,
  type RouteLocationNormalized,
  type RouteLocationRaw,
  type Router,
  type RouteRecordRaw,
} from 'vue-router'
import { fetchCode, reachable } from './code'
import { reviveDrafts } from './draft'
import { toast, uncover, wait } from './flow'
import { tellHandedOver } from './go'
import { clientEnvironment } from './keys'
import { cameFrom, ofRoute, opened, type OfRoute, type OpenedPage, type ScreenMeta } from './opened'
import { watchOwner } from './owner'
import { picking } from './pick'
import { touchAtDesk } from './platform/desk'
import { closeTopmost } from './root/backButton'
import PageRoot from './root/PageRoot.vue'
import { replaceLostPictures } from './show/lost'
import Tips from './show/Tips.vue'
import { arrive, onShow, writing } from './visits'
// The kit's other parts build on these and must outweigh them, so these styles come first.
import 'vant/es/field/style/index'
import 'vant/es/popup/style/index'
import 'vant/es/button/style/index'
import 'vant/es/image/style/index'
import './style.css'

const codeTimeOut = 120000

class CodeMissing extends Error {}

type Code = () => Promise<{ default: Component }>
const isCode = (given: Component | Code): given is Code => typeof given === 'function'

/**
 * A screen whose code comes when its route is first entered, behind a spinner. A home screen is given as it is: it
 * comes with the page.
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
        return (await Promise.race([fetchCode(code), late])).default
      } catch (cause) {
        console.error(cause)
        throw new CodeMissing(name)
      } finally {
        clearTimeout(timer)
        arrived()
      }
    },
  }
}

/** For every address that no screen has. */
export const notFound = (authLogin: boolean): RouteRecordRaw => ({
  ...screen('errorpage', '404', () => import('./root/ErrorPage.vue'), { authLogin }),
  path: '/:any(.*)*',
})

const reloadKey = 'Frame_ReloadedFor'

/** After a new release the old files are gone: one more load of the page at the same address brings the new ones. */
async function loadAgain(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  const done = wait('')
  if ((await reachable()) && sessionStorage.getItem(reloadKey) !== to.fullPath) {
    sessionStorage.setItem(reloadKey, to.fullPath)
    // One step back then leads to the screen that was left, but never to the start of the page. The new entry takes the
    // way here along, or the screens behind would be blank.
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
 * Of a double tap only the first one leads back: the second would leave the screen that it comes to. The back key of a
 * phone's browser shuts what lies over the screen, as the one of the app does: a form below would be lost.
 */
function guardSteps(router: Router) {
  const { go } = router
  let steppedAt = 0
  router.go = (steps) => {
    if (Date.now() - steppedAt < 1000) return
    steppedAt = Date.now()
    go(steps)
  }
  router.back = () => router.go(-1)
  router.afterEach(() => (steppedAt = 0))
  // A browser's own step has moved the history by the time the route is asked for.
  router.beforeEach(() => {
    const back = !steppedAt && onShow() && history.state?.position < onShow()!.position
    return !(back && closeTopmost())
  })
}

/** What a screen has put over itself goes with it. */
function leaveNothing() {
  uncover()
  picking.value?.answer(undefined)
}

export type Admit = (to: RouteLocationNormalized) => true | RouteLocationRaw

/** Sets a page up: its root, its routes and the check before each of them. */
export function startPage(page: OpenedPage, routes: RouteRecordRaw[], admit: Admit) {
  opened.value = page
  try {
    clientEnvironment()
  } catch {
    const text = '浏览器无法保存登录信息。请在浏览器设置中允许Cookie和网站数据，并确认存储空间未满，然后重新打开本页。'
    return void createApp(Tips, { text }).mount(`#${page.name}`)
  }
  watchOwner()
  reviveDrafts()
  const router = createRouter({ history: createWebHashHistory(), routes })
  guardSteps(router)
  router.beforeEach(async (to, from) => {
    // The answer of a write reaches only the screen that sent it.
    if (writing.value) return false
    clientEnvironment()
    const admitted = admit(to)
    if (admitted !== true) return admitted
    const allowed = (await to.meta.allow?.(to, from)) ?? true
    return allowed === false ? { name: page.home() } : allowed
  })
  router.afterEach((to, from, failure) => {
    if (failure) return
    cameFrom.value = from
    arrive(to)
    sessionStorage.removeItem(reloadKey)
    if (page.titled) document.title = ofRoute(to.meta.title, to) || document.title
  })
  router.onError((error, to, from) => {
    if (error instanceof CodeMissing) void loadAgain(to, from)
    else console.error(error)
  })
  watch(onShow, leaveNothing, { flush: 'sync' })
  touchAtDesk()
  replaceLostPictures()
  tellHandedOver()
  createApp(PageRoot).use(router).mount(`#${page.name}`)
}
