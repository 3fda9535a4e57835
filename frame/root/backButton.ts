import { useRoute, useRouter } from 'vue-router'
import { uploading, writing } from '../busy'
import { endWait, messages, toast } from '../flow'
import { isHome } from '../opened'
import { picking } from '../pick'
import { onBackButton, quitApp } from '../platform/appRuntime'
import { openSheets } from '../show/sheets'

const secondPress = 1000

/**
 * Ends a wait, or closes the topmost dialog, picker or sheet. Returns false if there is none. While a write or an upload is
 * under way nothing closes: a sheet may hold the form that is being sent.
 */
export function closeTopmost() {
  if (writing.value || uploading.value || endWait()) return true
  const question = messages.question ?? picking.value
  if (question) question.answer(undefined)
  else if (openSheets.length) openSheets[openSheets.length - 1]!()
  else return false
  return true
}

/**
 * Handles the phone's back button in the app: closes what is open or goes back. With `quits`, two presses on a home
 * screen quit the app.
 */
export function useBackButton(quits: boolean) {
  const route = useRoute()
  const router = useRouter()
  let pressed = false

  void onBackButton(() => {
    if (closeTopmost()) return
    if (!quits || !isHome(route)) return router.back()
    if (pressed) return void quitApp()
    pressed = true
    toast('再按一次退出应用')
    setTimeout(() => (pressed = false), secondPress)
  })
}
