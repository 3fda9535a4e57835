import { useRoute, useRouter } from 'vue-router'
import { messages, toast } from '../flow'
import { isHome } from '../opened'
import { picking } from '../pick'
import { onBackButton, quitApp } from '../platform/appRuntime'
import { openSheets } from '../show/sheets'

const secondPress = 1000

/** Shuts what lies over the screen, the last thing first. */
export function closeTopmost() {
  const question = messages.question ?? picking.value
  if (question) question.answer(undefined)
  else if (openSheets.length) openSheets[openSheets.length - 1]!()
  else return false
  return true
}

/** Inside the app the phone's back button closes what is open or goes one step back; some pages quit on their home. */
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
