import { useRoute, type LocationQueryRaw, type Router } from 'vue-router'
import { reachable } from './code'
import { toast, unreadToast, wait } from './flow'
import { connectionText } from './sui'
import { onShow, visits } from './visits'

// The ways through the client, beside `router.push`.

export { startAfresh } from './visits'

const toastKey = 'Frame_Toast'
/** Shows the toast that the previous page had no time to show. */
export function tellHandedOver() {
  toast(sessionStorage.getItem(toastKey) ?? '')
  sessionStorage.removeItem(toastKey)
}

/** Leaves the page for another address of the client, or one that a service hands out. */
export async function leaveFor(address: string) {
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
  const [page, route] = new URL(address, location.href).href.split('#')
  if (!route || page !== location.href.split('#')[0]) return void (location.href = address)
  // Within one page file the browser would only change the fragment.
  history.pushState(null, '', address)
  location.reload()
}

/** Opens another page, optionally at one of its routes. Nothing in memory survives this. */
export function pageSwitch(page: string, route = '', query: Record<string, string | number> = {}) {
  const fields = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()
  return leaveFor(`${page}.html${route && `#/${route}`}${route && fields && `?${fields}`}`)
}

/** A query parameter of the screen's address, for its setup. It is an empty text when the address has none. */
export const useQuery = (name: string) => String(useRoute().query[name] ?? '')

/**
 * Goes back to the nearest visit of a route, however many steps away, so that nobody steps back through forms that are
 * done. Without such a visit the route replaces this screen, with the query given.
 */
export function backTo(router: Router, name: string, query?: LocationQueryRaw) {
  const behind = visits.value.slice(0, -1).filter((one) => one.name === name)
  const nearest = behind[behind.length - 1]
  if (nearest) router.go(nearest.position - onShow()!.position)
  else void router.replace({ name, query })
}
