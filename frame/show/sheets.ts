import { onBeforeUnmount, shallowReactive, watch, type Ref } from 'vue'
import { onReturn } from '../visits'

/** What closes that which lies over the screen, the last one first. */
export const openSheets = shallowReactive<(() => void)[]>([])

/** Something opens over the screen: the phone's back button is to close it. Gives back what to call once it is shut. */
export function overScreen(close: () => void) {
  openSheets.push(close)
  return () => {
    const place = openSheets.indexOf(close)
    if (place >= 0) openSheets.splice(place, 1)
  }
}

/** What opens and shuts over a screen: the phone's back button closes it first, and it ends with its screen. */
export function closesFirst(show: Ref<boolean>) {
  const close = () => (show.value = false)
  let shut: (() => void) | undefined
  function note(open: boolean) {
    shut?.()
    shut = open ? overScreen(close) : undefined
  }
  watch(show, note, { immediate: true })
  onBeforeUnmount(() => note(false))
  // The kit closes it when the screen is left, and would open it again.
  onReturn(close)
  return close
}
