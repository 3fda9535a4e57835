import type { Ref } from 'vue'

/** Hears a finger's swipe across the element that it is bound to: on to what comes next, or back. */
export function onSwipe(move: (by: -1 | 1) => void) {
  let start: { x: number; y: number } | undefined
  return {
    onTouchstartPassive({ touches: [finger], target }: TouchEvent) {
      // In a field the finger moves what is typed there.
      start = (target as Element).closest(':read-write') ? undefined : { x: finger!.clientX, y: finger!.clientY }
    },
    onTouchendPassive({ changedTouches: [finger] }: TouchEvent) {
      if (!start) return
      const [right, down] = [finger!.clientX - start.x, finger!.clientY - start.y]
      if (Math.abs(right) > 60 && Math.abs(right) > 2 * Math.abs(down)) move(right > 0 ? -1 : 1)
    },
  }
}

/** A swipe across turns to the tab beside: to be bound to the element that the tabs change. */
export const swipeTabs = (tab: Ref<number>, count: () => number) =>
  onSwipe((by) => {
    const next = tab.value + by
    if (next >= 0 && next < count()) tab.value = next
  })
