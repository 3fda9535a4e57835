import { useRoute, type LocationQueryRaw, type Router } from 'vue-router'
import { setOff, writing } from './busy'
import { reachable } from './code'
import { toast, unreadToast, wait } from './flow'
import { connectionText } from './sui'
import { onShow, visits } from './visits'

// Navigation besides `router.push`.

export { startAfresh } from './visits'

const toastKey = 'Frame_Toast'
/** Shows the toast that the previous page had no time to show. The session storage carries it over. */
export function tellHandedOver() {
  const tell = () => {
    toast(sessionStorage.getItem(toastKey) ?? '')
    sessionStorage.removeItem(toastKey)
  }
  tell()
  // On the way back the browser may restore a page without loading it again.
  addEventListener('pageshow', tell)
}

async function leave(go: () => void) {
  // The answer of a write would be lost, and with it what the user has to know.
  if (writing.value) return
  setOff()
  const done = wait(undefined, { quiet: true })
  // Without a connection the browser would leave the client for an error page of its own.
  if (!navigator.onLine && !(await reachable())) {
    done()
    return toast(connectionText)
  }
  // The browser may bring this page back as it was left. An address that is a download never leaves it.
  addEventListener('pagehide', done, { once: true })
  setTimeout(done, 10_000)
  sessionStorage.setItem(toastKey, unreadToast())
  go()
}

/** Leaves the page for another address of the client, or one that a service hands out. */
export const leaveFor = (address: string) =>
  leave(() => {
    const [page, route] = new URL(address, location.href).href.split('#')
    if (!route || page !== location.href.split('#')[0]) return void (location.href = address)
    // Within one page file the browser would only change the fragment.
    history.pushState(null, '', address)
    location.reload()
  })

/**
 * Goes back to the page that opened this one, past all screens of this one. If that was another page, `page` opens at
 * `route` and replaces the screen on show.
 */
export const returnTo = (page: string, route: string) =>
  leave(() => {
    const address = `${page}.html`
    const isBehind = document.referrer.split('#')[0]!.endsWith(`/${address}`)
    if (isBehind) history.go(visits.value[0]!.position - onShow()!.position - 1)
    else location.replace(`${address}#/${route}`)
  })

/** Opens another page, optionally at one of its routes. Nothing in memory survives this. */
export function pageSwitch(page: string, route = '', query: Record<string, string | number> = {}) {
  const fields = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()
  return leaveFor(`${page}.html${route && `#/${route}`}${route && fields && `?${fields}`}`)
}

/** A query parameter of the screen's address, for its setup. It is an empty text when the address has none. */
export const useQuery = (name: string) => String(useRoute().query[name] ?? '')

/**
 * Goes back to the last visit of a route and skips the screens in between, such as forms that were sent. If the route
 * wasn't visited, it replaces this screen, with the given query.
 */
export function backTo(router: Router, name: string, query?: LocationQueryRaw) {
  const behind = visits.value.slice(0, -1).filter((one) => one.name === name)
  const nearest = behind[behind.length - 1]
  if (nearest) router.go(nearest.position - onShow()!.position)
  else void router.replace({ name, query })
}
