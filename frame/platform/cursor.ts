/**
 * What is typed into a field replaces its number: after a tap into "1", typing 5 would order 15 or 51. In other fields, a tap
 * beside a right-aligned text sets the cursor before it, where the delete key does nothing, so it moves to the end.
 */
export function placeCursor() {
  /** The field whose cursor is in its place. It stays there when the user types, taps again, or comes back to the window. */
  let placed: Element | null = null
  const keep = () => (placed = document.activeElement)
  /** A mouse may be selecting a part of the text. */
  let held = false

  function place() {
    const field = document.activeElement
    if (held || field === placed) return
    keep()
    if (!(field instanceof HTMLInputElement) || field.selectionStart !== field.selectionEnd) return
    if (['numeric', 'decimal'].includes(field.inputMode)) field.select()
    else if (field.selectionEnd === 0) field.setSelectionRange(field.value.length, field.value.length)
  }
  // Safari sets the cursor after these events.
  const placeSoon = () => setTimeout(place)

  addEventListener('focusin', placeSoon)
  addEventListener('input', keep, true)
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
