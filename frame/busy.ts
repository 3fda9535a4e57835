import { shallowRef, watch } from 'vue'

// What the user is doing: sending something, going to another screen, tapping.

/** A write has been sent and not been answered yet. */
export const writing = shallowRef(false)

/** A photo is being uploaded. The phone's back button does nothing then, because the photo would be lost. */
export const uploading = shallowRef(false)

/** Whether the user is on the way to another screen or page. */
export const moving = shallowRef(false)
/** For a step that may lead nowhere, such as a download. */
export function setOff() {
  moving.value = true
  setTimeout(() => (moving.value = false), 1000)
}
/** Runs at once, or when the user has arrived. */
export function whenStill(run: () => void) {
  if (moving.value) watch(moving, run, { once: true })
  else run()
}

/** When the user came to the visible screen, and when they last tapped or typed something. */
export const moments = { arrival: 0, tap: 0 }
/** The last tap, also one on a wait overlay. */
export const lastTap = shallowRef<MouseEvent>()
export function watchTaps() {
  const note = ({ target }: Event) => {
    // A tap on the wait overlay does nothing.
    if (!(target as Element).closest('.waiting')) moments.tap = performance.now()
  }
  addEventListener('click', note, true)
  addEventListener('input', note, true)
  addEventListener('click', (tap) => (lastTap.value = tap), true)
}
