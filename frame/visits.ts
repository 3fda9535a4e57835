import { defineComponent, h, onActivated, onDeactivated, provide, shallowRef, type Component } from 'vue'
import { routeLocationKey, type RouteLocationNormalizedLoaded } from 'vue-router'

// A visit begins when a screen is opened and ends when the user steps back out of it. While he is further on, its
// screen is kept: back brings it back as it was left, and a new way in starts anew.

export interface Visit {
  key: string
  /** Place in the browser's history. */
  position: number
  route: RouteLocationNormalizedLoaded
  screen: Component
  /** How far it is scrolled. */
  top: number
  /** Answers that came while it was left. */
  waiting: (() => void)[]
}

/** The way to the screen on show, which is the last one. */
export const visits = shallowRef<Visit[]>([])
export const onShow = () => visits.value[visits.value.length - 1]

/** Screens further back are made anew from their address: an old phone has little memory. */
const kept = 12
export const keptScreens = () => visits.value.slice(-kept).map(({ key }) => key)

let begun = 0
function begin(route: RouteLocationNormalizedLoaded, position: number): Visit {
  const screen = route.matched[route.matched.length - 1]!.components!.default as Component
  const key = `visit-${(begun += 1)}`
  const own = defineComponent({
    name: key,
    setup() {
      // What a screen reads of its address stays its own while another one is on show.
      provide(routeLocationKey, route)
      return () => h(screen)
    },
  })
  return { key, position, route, screen: own, top: 0, waiting: [] }
}

/** The page shows this route now: by a step back, or as a new visit. */
export function arrive(route: RouteLocationNormalizedLoaded) {
  const position = Number(history.state?.position)
  const left = onShow()
  const known = visits.value.find((one) => one.position === position && one !== left)
  const returns = known?.route.fullPath === route.fullPath
  const visit = returns ? known! : begin(route, position)
  visits.value = [...visits.value.filter((one) => one.position < position), visit]
  visit.waiting.splice(0).forEach((answer) => answer())
}

/** Makes the screen on show afresh at its address, so that a toast stays readable. */
export function startAfresh() {
  const { route, position } = onShow()!
  visits.value = [...visits.value.slice(0, -1), begin(route, position)]
}

/** Holds an answer back until the screen that asked is on show again; one that is gone never gets it. */
export function whileOnShow(asker: Visit | undefined) {
  if (!asker || asker === onShow()) return undefined
  return new Promise<void>((resolve) => asker.waiting.push(resolve))
}

/** Runs when the user comes back to the screen: what it shows may have changed meanwhile. */
export function onReturn(again: () => void) {
  let left = false
  onDeactivated(() => (left = true))
  onActivated(() => {
    if (left) again()
    left = false
  })
}
