import {
  defineComponent,
  h,
  onActivated,
  onBeforeUnmount,
  onDeactivated,
  onErrorCaptured,
  provide,
  ref,
  shallowRef,
  watch,
  type Component,
} from 'vue'
import { routeLocationKey, type RouteLocationNormalizedLoaded } from 'vue-router'
import { moments, writing } from './busy'
import LoadAgain from './show/LoadAgain.vue'

// A visit begins when a screen is opened and ends when the user goes back. While the user is on a screen opened from it,
// the screen stays mounted. Going back restores it; opening the same route again creates a new one.

/** The part of a visit that is saved in the browser's history, so that it is known after a page reload. */
interface Step {
  key: string
  /** Index in the browser's history. */
  position: number
  name: string
  path: string
}

export interface Visit extends Step {
  route?: RouteLocationNormalizedLoaded
  screen?: Component
  /** Scroll position. */
  top: number
  /** Answers that arrived while the screen was hidden. */
  waiting: (() => void)[]
}

/** The visits that lead to the visible screen, which is the last one. */
export const visits = shallowRef<Visit[]>([])
export const onShow = () => visits.value[visits.value.length - 1]
/** The same, also before the first screen after a page reload: then from the browser's history. */
export const wayHere = (): readonly Step[] =>
  onShow() ? visits.value : ((history.state as { way?: Step[] } | null)?.way ?? [])

/**
 * Number of screens that stay mounted. Older ones are created again when needed, because old phones have little memory.
 */
const kept = 12
export const keptScreens = () => visits.value.slice(-kept).map(({ key }) => key)

const visitOf = ({ key, position, name, path }: Step): Visit => ({ key, position, name, path, top: 0, waiting: [] })

let begun = 0
function begin(route: RouteLocationNormalizedLoaded, position: number) {
  const key = `visit-${Date.now()}-${(begun += 1)}`
  return visitOf({ key, position, name: String(route.name), path: route.fullPath })
}

/** How Vue names errors in setup, render functions and updates. Production builds only give numbers. */
const whileDrawing = /^(setup function|render function|component update)$|#runtime-(0|1|15)$/

function show(visit: Visit, route: RouteLocationNormalizedLoaded, behind: Visit[]) {
  const screen = route.matched[route.matched.length - 1]!.components!.default as Component
  visit.route ??= route
  visit.screen ??= defineComponent({
    name: visit.key,
    setup() {
      // `useRoute()` returns the screen's own route, also while another screen is visible.
      provide(routeLocationKey, route)
      const failed = ref(false)
      onErrorCaptured((_error, _part, during) => {
        if (whileDrawing.test(during)) failed.value = true
      })
      return () => (failed.value ? h(LoadAgain, { onClick: startAfresh }) : h(screen))
    },
  })
  visits.value = [...behind, visit]
  const way = visits.value.map(({ key, position, name, path }): Step => ({ key, position, name, path }))
  history.replaceState({ ...history.state, way }, '')
}

const leftKey = 'Frame_Left'
/**
 * A reload without a connection shows the browser's error page, which clears the state of the history entry. So the state
 * is also saved when the page is left, and put back if the page is then loaded at the same address. If the history has
 * become longer, the user has opened that address anew.
 */
export function reviveWay() {
  const [address, length, state] = JSON.parse(sessionStorage.getItem(leftKey) ?? '[]') as unknown[]
  if (!history.state && address === location.href && length === history.length) history.replaceState(state, '')
  const keep = () => sessionStorage.setItem(leftKey, JSON.stringify([location.href, history.length, history.state]))
  document.addEventListener('visibilitychange', keep)
  addEventListener('pagehide', keep)
}

/** Shows a route: restores its screen if the user went back, otherwise begins a new visit. */
export function arrive(route: RouteLocationNormalizedLoaded) {
  const { position, way = [] } = history.state as { position: number; way?: Step[] }
  const left = onShow()
  const known = left ? visits.value : way.map(visitOf)
  const visit = known.find((one) => one.position === position && one !== left && one.path === route.fullPath)
  const behind = known.filter((one) => one.position < position)
  moments.arrival = performance.now()
  show(visit ?? begin(route, position), route, behind)
  onShow()!
    .waiting.splice(0)
    .forEach((answer) => answer())
}

/** Creates the visible screen again. Unlike a page reload this keeps toasts. */
export function startAfresh() {
  const visit = onShow()!
  const renew = () => {
    if (visit === onShow()) show(begin(visit.route!, visit.position), visit.route!, visits.value.slice(0, -1))
  }
  // The answer of a write is only passed to the screen that sent it. A new screen would block navigation for ever.
  if (writing.value) watch(writing, renew, { once: true })
  else renew()
}

/** Waits until the screen that sent a request is visible again. For a closed screen the promise never settles. */
export function whileOnShow(asker: Visit | undefined) {
  if (!asker || asker === onShow()) return undefined
  return new Promise<void>((resolve) => asker.waiting.push(resolve))
}

/** Runs when the user returns to the screen, also from another page. Use it to refresh data. */
export function onReturn(again: () => void) {
  let left = false
  // On the way back from another page, the browser may restore this one without loading it.
  const onPage = ({ persisted }: PageTransitionEvent) => persisted && !left && again()
  addEventListener('pageshow', onPage)
  onBeforeUnmount(() => removeEventListener('pageshow', onPage))
  onDeactivated(() => (left = true))
  onActivated(() => {
    if (left) again()
    left = false
  })
}
