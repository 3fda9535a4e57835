import { ref } from 'vue'

// The second tap of a double tap hits whatever has appeared under the finger since the first. These two functions keep
// it from doing anything there: `useSettling` after something has opened, `removeOnce` after an entry was removed.

/** `settle()` sets `settling` for a moment. Bind it to a class with `pointer-events: none`. */
export function useSettling() {
  const settling = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  function settle() {
    clearTimeout(timer)
    settling.value = true
    timer = setTimeout(() => (settling.value = false), 300)
  }
  return { settling, settle }
}

let lastRemoval: MouseEvent | undefined

/** Whether this tap follows a removal at the same place: it was not meant for the element that has moved there. */
export const isSecondTap = (tap: MouseEvent) =>
  lastRemoval !== undefined &&
  tap.timeStamp - lastRemoval.timeStamp < 400 &&
  Math.hypot(tap.clientX - lastRemoval.clientX, tap.clientY - lastRemoval.clientY) < 20

/** Removes an entry, but not the next one as well on a double tap. */
export function removeOnce(tap: MouseEvent, remove: () => void) {
  if (isSecondTap(tap)) return
  lastRemoval = tap
  remove()
}
