import type { Router } from 'vue-router'
import { reachable } from './code'
import { messages, toast } from './flow'
import { onShow, visits } from './visits'

// The ways through the client, beside `router.push`.

export { startAfresh } from './visits'

const toastKey = 'Frame_Toast'
/** What the page before this one has told last: it would be lost with that page. */
export function tellHandedOver() {
  toast(sessionStorage.getItem(toastKey) ?? '')
  sessionStorage.removeItem(toastKey)
}

/** Opens another page, at one of its routes when named. Only the address and the stored keys cross. */
export async function pageSwitch(page: string, route = '', query: Record<string, string | number> = {}) {
  // Without a connection the browser would leave the client for an error page of its own.
  if (!navigator.onLine && !(await reachable())) return toast('页面加载失败，请重试')
  const fields = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()
  const target = route ? `${page}.html#/${route}${fields && `?${fields}`}` : `${page}.html`
  if (messages.toast) sessionStorage.setItem(toastKey, messages.toast)
  // Within one page file the browser would only change the fragment.
  const samePage = route && !location.search && new URL(target, location.href).pathname === location.pathname
  location.href = target
  if (samePage) location.reload()
}

/**
 * Leads back to a route: to its nearest visit, however many steps behind, so that nobody walks back through forms that
 * are done. Without one the route takes this screen's place.
 */
export function backTo(router: Router, name: string) {
  const behind = visits.value.slice(0, -1).filter((one) => one.name === name)
  const nearest = behind[behind.length - 1]
  if (nearest) router.go(nearest.position - onShow()!.position)
  else void router.replace({ name })
}
