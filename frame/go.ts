import { reactive } from 'vue'
import type { Router } from 'vue-router'

// The ways through the client, beside `router.push`.

/** Opens another page, at one of its routes when named. Only the address and the stored keys cross. */
export function pageSwitch(page: string, route = '', query: Record<string, string | number> = {}) {
  const fields = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)])).toString()
  const target = route ? `${page}.html#/${route}${fields && `?${fields}`}` : `${page}.html`
  // Within one page file the browser would only change the fragment.
  const samePage = route && !location.search && new URL(target, location.href).pathname === location.pathname
  location.href = target
  if (samePage) location.reload()
}

/** Leads back to a route. A real step back, where one leads there, keeps its query and leads on back from there. */
export function backTo(router: Router, name: string) {
  const before: unknown = history.state?.back
  if (typeof before === 'string' && router.resolve(before).name === name) router.back()
  else router.replace({ name })
}

export const screenState = reactive({ round: 0 })
/** Makes the current screen afresh at its address, so that a toast stays readable. */
export const startAfresh = () => (screenState.round += 1)
