import { computed, ref, watch } from 'vue'

// The second tap of a double tap hits whatever has appeared under the finger since the first. These functions keep it from
// doing anything there.

/** `settle()` sets `settling` for `time` ms. Bind it to a class with `pointer-events: none`. */
export function useSettling(time = 300) {
  const settling = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  function settle() {
    clearTimeout(timer)
    settling.value = true
    timer = setTimeout(() => (settling.value = false), time)
  }
  return { settling, settle }
}

/**
 * For the `close-on-click-overlay` of a popup: the second tap of a double tap may hit the dark area, and must not close what
 * the first one has opened.
 */
export function useMayClose(isOpen: () => unknown) {
  const { settling, settle } = useSettling(400)
  watch(isOpen, (open) => open && settle(), { immediate: true })
  return computed(() => !settling.value)
}

let lastRemoval: MouseEvent | undefined

/**
 * Whether this tap soon follows the `first` one at the same place: it was not meant for what has appeared there. By default
 * the first one is the last removal.
 */
export const isSecondTap = (tap: MouseEvent, first = lastRemoval, within = 400) =>
  first !== undefined &&
  tap.timeStamp - first.timeStamp < within &&
  Math.hypot(tap.clientX - first.clientX, tap.clientY - first.clientY) < 20

/** Removes an entry, but not the next one as well on a double tap. */
export function removeOnce(tap: MouseEvent, remove: () => void) {
  if (isSecondTap(tap)) return
  lastRemoval = tap
  remove()
}
