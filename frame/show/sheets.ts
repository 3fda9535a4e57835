import { onBeforeUnmount, shallowReactive, watch, type Ref } from 'vue'
import { onReturn } from '../visits'

/** Functions that close the open sheets, the topmost last. */
export const openSheets = shallowReactive<(() => void)[]>([])

/**
 * Lets the phone's back button close something that was opened over the screen. Call the returned function once it is
 * closed.
 */
export function overScreen(close: () => void) {
  openSheets.push(close)
  return () => {
    const place = openSheets.indexOf(close)
    if (place >= 0) openSheets.splice(place, 1)
  }
}

/**
 * Lets the phone's back button close a sheet, and closes it when the user leaves the screen. Returns the function that
 * closes it.
 */
export function closesFirst(show: Ref<boolean>) {
  const close = () => (show.value = false)
  let shut: (() => void) | undefined
  function note(open: boolean) {
    shut?.()
    shut = open ? overScreen(close) : undefined
  }
  watch(show, note, { immediate: true })
  onBeforeUnmount(() => note(false))
  // Vant hides the sheet when the user leaves the screen, but would show it again on the way back.
  onReturn(close)
  return close
}
