import { nextTick, watch } from 'vue'

/** Moves the keyboard focus into a dialog when it opens, and back when it closes. */
export function takeFocus(isOpen: () => unknown, target: () => HTMLElement | null | undefined) {
  let before: Element | null = null
  watch(
    isOpen,
    async (open, last) => {
      if (!last) before = document.activeElement
      await nextTick()
      if (open) target()?.focus({ preventScroll: true })
      else if (before instanceof HTMLElement) before.focus({ preventScroll: true })
    },
    { immediate: true },
  )
}
