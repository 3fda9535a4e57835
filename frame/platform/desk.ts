/** Turns mouse events into touch events: the kit's wheels, slides and signature pads only handle touch. */
export function touchAtDesk() {
  let held: EventTarget | null = null
  let dragged = false

  function follow(event: PointerEvent) {
    if (event.pointerType !== 'mouse') return
    const starts = event.type === 'pointerdown'
    if (starts) held = event.target
    if (!held) return
    const { clientX, clientY, pageX, pageY } = event
    const finger = { identifier: 0, target: held, clientX, clientY, pageX, pageY }
    const touches = event.buttons ? [finger] : []
    const type = starts ? 'touchstart' : event.buttons ? 'touchmove' : 'touchend'
    const touch = new Event(type, { bubbles: true, cancelable: true })
    held.dispatchEvent(Object.assign(touch, { touches, targetTouches: touches, changedTouches: [finger] }))
    dragged ||= type === 'touchmove' && touch.defaultPrevented
    if (event.buttons) return
    held = null
    // Right after the click that ends the drag. A later one may come from a finger or the Enter key.
    setTimeout(() => (dragged = false))
  }
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const)
    document.addEventListener(type, follow)

  // Firefox would drag the picture and send no more moves.
  document.addEventListener('dragstart', (event) => event.target instanceof HTMLImageElement && event.preventDefault())

  // The kit's cells and our cards only handle clicks, not the Enter key.
  document.addEventListener('keydown', ({ key, target }) => {
    if (
      key === 'Enter' &&
      target instanceof HTMLElement &&
      target.tabIndex >= 0 &&
      !target.matches('button, a, input, textarea, [contenteditable]')
    )
      target.click()
  })

  // The browser fires a click at the end of a drag, which must be ignored.
  document.addEventListener('click', (event) => dragged && event.stopPropagation(), { capture: true })
}
