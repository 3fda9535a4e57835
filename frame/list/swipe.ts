import type { Ref } from 'vue'

/** Event handlers for a horizontal swipe: `move` gets 1 for the next item, -1 for the previous one. */
export function onSwipe(move: (by: -1 | 1) => void) {
  let start: { x: number; y: number } | undefined
  return {
    onTouchstartPassive({ touches: [finger], target }: TouchEvent) {
      // In a text field a swipe moves the cursor.
      start = (target as Element).closest(':read-write') ? undefined : { x: finger!.clientX, y: finger!.clientY }
    },
    onTouchendPassive({ changedTouches: [finger] }: TouchEvent) {
      if (!start) return
      const [right, down] = [finger!.clientX - start.x, finger!.clientY - start.y]
      if (Math.abs(right) > 60 && Math.abs(right) > 2 * Math.abs(down)) move(right > 0 ? -1 : 1)
    },
  }
}

/** Event handlers that change the tab on a swipe. Bind them to the content below the tabs. */
export const swipeTabs = (tab: Ref<number>, count: () => number) =>
  onSwipe((by) => {
    const next = tab.value + by
    if (next >= 0 && next < count()) tab.value = next
  })
