import { moments, uploading, writing } from './busy'
import { reachable } from './code'
import { formatDate } from './date'
import { holdToast, wait } from './flow'
import { loadAgain } from './fresh'

// Phones keep a page open for days. When the user takes the phone out again, the data on the screen may be outdated.

const minute = 60_000
const hour = 60 * minute

/** How long the page waits for a connection. */
const longest = 5000

/**
 * Waits for a connection, which a phone that has just woken up doesn't have yet. Asks once a second, because a request may
 * hang. Those that are left are ended: a few of them block all other requests of the page.
 */
function connected() {
  const requests = new AbortController()
  return new Promise<boolean>((resolve) => {
    const ask = async () => (await reachable(requests.signal)) && resolve(true)
    for (let time = 0; time < longest; time += 1000) setTimeout(ask, time)
    setTimeout(resolve, longest, false)
  }).finally(() => requests.abort())
}

/** False without a connection, or if the user has gone on meanwhile. */
async function mayReload() {
  const backAt = performance.now()
  const done = wait('', { atMost: longest })
  const isConnected = await connected()
  // A photo may have arrived from the camera.
  return done() && isConnected && moments.tap < backAt && !writing.value && !uploading.value
}

/** Until the new page arrives, the old one can't be used: it would store things under the day before. */
function reload() {
  // The browser may bring this page back as it was left, or the user may stop the reload.
  addEventListener('pagehide', wait('', { atMost: 30_000 }), { once: true })
  location.reload()
}

/** Refreshes the visible screen after a minute, and reloads the page after an hour if another day has begun. */
export function watchAbsence() {
  const today = () => formatDate('y-m-d', new Date())
  const day = today()
  let isOld = false
  let hiddenAt = 0
  let showToast: (() => void) | undefined

  async function comeBack() {
    showToast?.()
    const away = Date.now() - hiddenAt
    // A shorter absence may be the camera.
    if (away < minute) return
    isOld ||= away > hour && today() !== day
    // What can't be reloaded now is reloaded at the next return.
    if (isOld && (await mayReload())) reload()
    else loadAgain('wake')
  }

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) {
      hiddenAt = Date.now()
      showToast = holdToast()
    } else void comeBack()
  })
}
