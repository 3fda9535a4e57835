/**
 * What is typed into a field replaces its number: after a tap into "1", typing 5 would order 15 or 51. Longer numbers that the
 * user has typed are not replaced, because people come back to correct a digit.
 *
 * A tap beside a right-aligned or centred text sets the cursor before it, where the delete key does nothing, so it moves to
 * the end.
 */
export function placeCursor() {
  /** The field whose cursor is in its place. It stays there when the user types, taps again, or comes back to the window. */
  let placed: Element | null = null
  const keep = () => (placed = document.activeElement)
  /** What the user has typed into each field. The client may have changed it since. */
  const typed = new WeakMap<Element, string>()
  /** A mouse may be selecting a part of the text. */
  let held = false

  function place() {
    const field = document.activeElement
    if (held || field === placed) return
    keep()
    if (!(field instanceof HTMLInputElement) || field.selectionStart !== field.selectionEnd) return
    const { inputMode, value } = field
    const isTyped = value.length > 1 && value === typed.get(field)
    if (['numeric', 'decimal'].includes(inputMode) && !isTyped) field.select()
    else if (field.selectionEnd === 0 && ['right', 'center'].includes(getComputedStyle(field).textAlign))
      field.setSelectionRange(value.length, value.length)
  }
  // Safari sets the cursor after these events.
  const placeSoon = () => setTimeout(place)

  addEventListener('focusin', placeSoon)
  addEventListener(
    'input',
    ({ target }) => {
      keep()
      if (target instanceof HTMLInputElement) typed.set(target, target.value)
    },
    // Before the field's own handlers, which may correct the number.
    true,
  )
  addEventListener(
    'pointerdown',
    () => {
      keep()
      held = true
    },
    true,
  )
  const release = () => {
    held = false
    placeSoon()
  }
  for (const end of ['pointerup', 'pointercancel']) addEventListener(end, release, true)
}
