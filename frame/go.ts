import { useRoute, type LocationQueryRaw, type Router } from 'vue-router'
import { reachable } from './code'
import { toast, unreadToast } from './flow'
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
  // Without a connection the browser would leave the client for an error page of its own.
  if (!navigator.onLine && !(await reachable())) return toast('页面加载失败，请重试')
  sessionStorage.setItem(toastKey, unreadToast())
  const [page, route] = new URL(address, location.href).href.split('#')
  if (!route || page !== location.href.split('#')[0]) return void (location.href = address)
  // Within one page file the browser would only change the fragment.
  history.pushState(null, '', address)
  location.reload()
}

/** Opens another page, at one of its routes when named. Only the address and the stored keys cross. */
export function pageSwitch(page: string, route = '', query: Record<string, string | number> = {}) {
  const fields = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()
  return leaveFor(`${page}.html${route && `#/${route}`}${route && fields && `?${fields}`}`)
}

/** What a screen's address says under this name, for its setup: always a text, the empty one where it says nothing. */
export const useQuery = (name: string) => String(useRoute().query[name] ?? '')

/**
 * Leads back to a route: to its nearest visit, however many steps behind, so that nobody walks back through forms that
 * are done. Without one the route takes this screen's place, with the query given.
 */
export function backTo(router: Router, name: string, query?: LocationQueryRaw) {
  const behind = visits.value.slice(0, -1).filter((one) => one.name === name)
  const nearest = behind[behind.length - 1]
  if (nearest) router.go(nearest.position - onShow()!.position)
  else void router.replace({ name, query })
}
