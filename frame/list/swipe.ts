import type { Ref } from 'vue'

/** A swipe across turns to the tab beside: to be bound to the element that the tabs change. */
export function swipeTabs(tab: Ref<number>, count: () => number) {
  let start = { x: 0, y: 0 }
  return {
    onTouchstartPassive({ touches: [finger] }: TouchEvent) {
      start = { x: finger!.clientX, y: finger!.clientY }
    },
    onTouchendPassive({ changedTouches: [finger] }: TouchEvent) {
      const [right, down] = [finger!.clientX - start.x, finger!.clientY - start.y]
      const next = tab.value - Math.sign(right)
      if (Math.abs(right) > 60 && Math.abs(right) > 2 * Math.abs(down) && next >= 0 && next < count()) tab.value = next
    },
  }
}
