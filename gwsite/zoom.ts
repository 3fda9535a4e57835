import { nextTick, ref, type Ref } from 'vue'

const most = 4

interface Point {
  x: number
  y: number
}

/**
 * Zooms the content of a scrolling element with two fingers or by steps. The point between the fingers stays in place.
 */
export function useZoom(scroller: Ref<HTMLElement | undefined>, content: Ref<HTMLElement | undefined>) {
  const zoom = ref(1)
  let pinch: { apart: number; from: Point; factor: number; at: Point } | undefined

  const bound = (value: number) => Math.min(most, Math.max(1, value))

  /**
   * Zooms, and scrolls so that the content at `from` moves to `at`. Both are relative to the corner of the scroller.
   */
  async function zoomTo(value: number, from: Point, at = from) {
    const box = scroller.value!
    const factor = value / zoom.value
    const left = (box.scrollLeft + from.x) * factor - at.x
    const top = (box.scrollTop + from.y) * factor - at.y
    zoom.value = value
    await nextTick()
    box.scrollTo(left, top)
  }

  function zoomBy(factor: number) {
    const { clientWidth, clientHeight } = scroller.value!
    return zoomTo(bound(zoom.value * factor), { x: clientWidth / 2, y: clientHeight / 2 })
  }

  function fingers({ touches: [one, two] }: TouchEvent) {
    const { left, top } = scroller.value!.getBoundingClientRect()
    return {
      apart: Math.hypot(one!.clientX - two!.clientX, one!.clientY - two!.clientY) || 1,
      at: { x: (one!.clientX + two!.clientX) / 2 - left, y: (one!.clientY + two!.clientY) / 2 - top },
    }
  }

  const touches = {
    touchstart(event: TouchEvent) {
      if (event.touches.length !== 2) return
      const { apart, at } = fingers(event)
      pinch = { apart, from: at, at, factor: 1 }
    },
    touchmove(event: TouchEvent) {
      if (!pinch || event.touches.length !== 2) return
      if (event.cancelable) event.preventDefault()
      const { apart, at } = fingers(event)
      const { from } = pinch
      const factor = bound((zoom.value * apart) / pinch.apart) / zoom.value
      Object.assign(pinch, { at, factor })
      // During the gesture the pages are only stretched. They are drawn sharply once the fingers are lifted.
      const { scrollLeft, scrollTop } = scroller.value!
      Object.assign(content.value!.style, {
        transformOrigin: `${scrollLeft + from.x}px ${scrollTop + from.y}px`,
        transform: `translate(${at.x - from.x}px, ${at.y - from.y}px) scale(${factor})`,
      })
    },
    touchend() {
      if (!pinch) return
      const { factor, from, at } = pinch
      pinch = undefined
      content.value!.style.transform = ''
      void zoomTo(bound(zoom.value * factor), from, at)
    },
  }

  return { zoom, zoomBy, touches: { ...touches, touchcancel: touches.touchend }, most }
}
