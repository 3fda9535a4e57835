import { nextTick, watch } from 'vue'

/** Takes the keyboard along into what opens over the screen, and afterwards back to where it was. */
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
