/** The kit is made for fingers: its wheels, slides and pads follow nothing else. At a desk the mouse stands in for them. */
export function touchAtDesk() {
  let held: EventTarget | null = null
  let dragged = false

  function follow(event: PointerEvent) {
    if (event.pointerType !== 'mouse') return
    const starts = event.type === 'pointerdown'
    if (starts) {
      held = event.target
      dragged = false
    }
    if (!held) return
    const { clientX, clientY, pageX, pageY } = event
    const finger = { identifier: 0, target: held, clientX, clientY, pageX, pageY }
    const touches = event.buttons ? [finger] : []
    const type = starts ? 'touchstart' : event.buttons ? 'touchmove' : 'touchend'
    const touch = new Event(type, { bubbles: true, cancelable: true })
    held.dispatchEvent(Object.assign(touch, { touches, targetTouches: touches, changedTouches: [finger] }))
    dragged ||= type === 'touchmove' && touch.defaultPrevented
    if (!event.buttons) held = null
  }
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const)
    document.addEventListener(type, follow)

  // Nor do cells, wheels and cards hear the keyboard.
  document.addEventListener('keydown', ({ key, target }) => {
    if (
      key === 'Enter' &&
      target instanceof HTMLElement &&
      target.tabIndex >= 0 &&
      !target.matches('button, a, input, textarea, [contenteditable]')
    )
      target.click()
  })

  // What was dragged is not clicked as well.
  document.addEventListener('click', (event) => dragged && event.stopPropagation(), { capture: true })
}
