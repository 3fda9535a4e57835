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
import LoadAgain from './show/LoadAgain.vue'

// A visit begins when a screen is opened and ends when the user steps back out of it. While he is further on, its
// screen is kept: back brings it back as it was left, and a new way in starts anew.

/** What the history keeps of a visit, so that the way back is known after a load of the page. */
interface Step {
  key: string
  /** Place in the browser's history. */
  position: number
  name: string
  path: string
}

export interface Visit extends Step {
  route?: RouteLocationNormalizedLoaded
  screen?: Component
  /** How far it is scrolled. */
  top: number
  /** Answers that came while it was left. */
  waiting: (() => void)[]
}

/** The way to the screen on show, which is the last one. */
export const visits = shallowRef<Visit[]>([])
export const onShow = () => visits.value[visits.value.length - 1]
/** The same before the page has shown its first screen: the history has kept it over a page reload. */
export const wayHere = (): readonly Step[] =>
  onShow() ? visits.value : ((history.state as { way?: Step[] } | null)?.way ?? [])

/** Screens further back are made anew from their address: an old phone has little memory. */
const kept = 12
export const keptScreens = () => visits.value.slice(-kept).map(({ key }) => key)

const visitOf = ({ key, position, name, path }: Step): Visit => ({ key, position, name, path, top: 0, waiting: [] })

let begun = 0
function begin(route: RouteLocationNormalizedLoaded, position: number) {
  const key = `visit-${Date.now()}-${(begun += 1)}`
  return visitOf({ key, position, name: String(route.name), path: route.fullPath })
}

/** Vue's words for errors of setup functions, of render functions and of updates; the built client has only their numbers. */
const whileDrawing = /^(setup function|render function|component update)$|#runtime-(0|1|15)$/

function show(visit: Visit, route: RouteLocationNormalizedLoaded, behind: Visit[]) {
  const screen = route.matched[route.matched.length - 1]!.components!.default as Component
  visit.route ??= route
  visit.screen ??= defineComponent({
    name: visit.key,
    setup() {
      // What a screen reads of its address stays its own while another one is on show.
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

/** The page shows this route now: by a step back, or as a new visit. */
export function arrive(route: RouteLocationNormalizedLoaded) {
  const { position, way = [] } = history.state as { position: number; way?: Step[] }
  const left = onShow()
  const known = left ? visits.value : way.map(visitOf)
  const visit = known.find((one) => one.position === position && one !== left && one.path === route.fullPath)
  const behind = known.filter((one) => one.position < position)
  show(visit ?? begin(route, position), route, behind)
  onShow()!
    .waiting.splice(0)
    .forEach((answer) => answer())
}

/** A write was sent and is not answered yet. */
export const writing = shallowRef(false)

/** Makes the screen on show afresh at its address, so that a toast stays readable. */
export function startAfresh() {
  const visit = onShow()!
  const renew = () => {
    if (visit === onShow()) show(begin(visit.route!, visit.position), visit.route!, visits.value.slice(0, -1))
  }
  // An answer reaches only the screen that asked; without it the page would wait for ever.
  if (writing.value) watch(writing, renew, { once: true })
  else renew()
}

/** Holds an answer back until the screen that asked is on show again; one that is gone never gets it. */
export function whileOnShow(asker: Visit | undefined) {
  if (!asker || asker === onShow()) return undefined
  return new Promise<void>((resolve) => asker.waiting.push(resolve))
}

/** Runs when the user comes back to the screen, from another page too: what it shows may have changed meanwhile. */
export function onReturn(again: () => void) {
  let left = false
  // The browser may have kept the whole page as it was left.
  const onPage = ({ persisted }: PageTransitionEvent) => persisted && !left && again()
  addEventListener('pageshow', onPage)
  onBeforeUnmount(() => removeEventListener('pageshow', onPage))
  onDeactivated(() => (left = true))
  onActivated(() => {
    if (left) again()
    left = false
  })
}
