import { shallowReactive } from 'vue'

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
