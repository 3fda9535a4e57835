import { moments, uploading, writing } from './busy'
import { reachable } from './code'
import { formatDate } from './date'
import { holdToast } from './flow'
import { loadAgain } from './fresh'

// Phones keep a page open for days. When the user takes the phone out again, the data on the screen may be outdated.

const minute = 60_000
const hour = 60 * minute

/** Refreshes the visible screen after a minute, and reloads the page after an hour if another day has begun. */
export function watchAbsence() {
  const today = () => formatDate('y-m-d', new Date())
  /** When the page was loaded, or when it was last found to be of another day. */
  let day = today()
  let hiddenAt = 0
  /** When the user came back to a page that has to be reloaded. */
  let backAt = 0
  let showToast: (() => void) | undefined
  // A reload would remove ticks and other things that the user has done since.
  const mayReload = () => moments.tap < backAt && !writing.value && !uploading.value

  async function comeBack() {
    showToast?.()
    const away = Date.now() - hiddenAt
    // A shorter absence may be the camera.
    if (away < minute) return
    if (away > hour && today() !== day) {
      day = today()
      backAt = performance.now()
    }
    // Without a connection the page is reloaded at the next return.
    if (mayReload() && (await reachable()) && mayReload()) location.reload()
    else loadAgain('wake')
  }

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) {
      hiddenAt = Date.now()
      showToast = holdToast()
    } else void comeBack()
  })
}
