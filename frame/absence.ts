import { reachable } from './code'
import { formatDate } from './date'
import { holdToast } from './flow'
import { loadAgain } from './fresh'
import { uploading } from './photo'
import { writing } from './visits'

// The page stays open for days while the phone is in a pocket. Taking it out again is coming back: what is on the screen
// may be outdated.

const minute = 60_000
const hour = 60 * minute

/** Refreshes the visible screen after a minute, and reloads the page after an hour if another day has begun. */
export function watchAbsence() {
  const today = () => formatDate('y-m-d', new Date())
  const openedOn = today()
  let isOld = false
  let hiddenAt = 0
  let showToast: (() => void) | undefined

  async function comeBack() {
    showToast?.()
    // A shorter absence may be the camera.
    const away = Date.now() - hiddenAt
    // Without a connection the page is reloaded at the next return.
    isOld ||= away > hour && today() !== openedOn
    if (isOld && (await reachable()) && !writing.value && !uploading.value) location.reload()
    else if (away > minute) loadAgain('wake')
  }

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) {
      hiddenAt = Date.now()
      showToast = holdToast()
    } else void comeBack()
  })
}
