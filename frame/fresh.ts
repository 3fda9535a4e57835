import { shallowRef, watch } from 'vue'
import { onReturn, onShow } from './visits'

// Keeps true what a screen shows: decides when it is loaded again, and when the old data may not stay.

/** When a write was last accepted on this page. What was asked for before is outdated. */
export const accepted = shallowRef(0)

/**
 * Why data is loaded again: the user came back to the screen, took the phone out again, or has sent a write. The service
 * may have refused the write, or not have answered.
 */
export type Cause = 'return' | 'wake' | 'write'

const due = shallowRef<{ cause: Cause }>()
/** Lets the visible screen load its data again. */
export const loadAgain = (cause: Cause) => (due.value = { cause })

/** For a write that a queue has decided, after the user may have gone on to another screen. */
export function decidedLate() {
  accepted.value = performance.now()
  loadAgain('write')
}

/** Calls `again` whenever the data of this screen has to be loaded again. */
export function onStale(again: (cause: Cause) => void) {
  const own = onShow()
  onReturn(() => again('return'))
  watch(due, (now) => own === onShow() && again(now!.cause), { flush: 'sync' })
}
