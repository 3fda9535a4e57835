import { moments, uploading, writing } from './busy'
import { pause, reachable } from './code'
import { formatDate } from './date'
import { holdToast, wait } from './flow'
import { loadAgain } from './fresh'

// Phones keep a page open for days. When the user takes the phone out again, the data on the screen may be outdated.

const minute = 60_000
const hour = 60 * minute

/** Waits for a connection, which a phone that has just woken up doesn't have yet. False if the user has gone on meanwhile. */
async function mayReload() {
  const backAt = performance.now()
  const connected = wait('', { atMost: 5000 })
  let tries = 5
  while (!(await reachable()) && (tries -= 1)) await pause(1000)
  // A photo may have arrived from the camera.
  return connected() && tries > 0 && moments.tap < backAt && !writing.value && !uploading.value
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
    if (isOld && (await mayReload())) location.reload()
    else loadAgain('wake')
  }

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) {
      hiddenAt = Date.now()
      showToast = holdToast()
    } else void comeBack()
  })
}
