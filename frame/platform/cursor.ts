/**
 * What is typed into a field replaces its number: after a tap into "1", typing 5 would order 15 or 51. In other fields, a tap
 * beside a right-aligned text sets the cursor before it, where the delete key does nothing, so it moves to the end.
 */
export function placeCursor() {
  addEventListener('focusin', ({ target }) => {
    if (!(target instanceof HTMLInputElement)) return
    // Safari sets the cursor after this event.
    setTimeout(() => {
      if (['numeric', 'decimal'].includes(target.inputMode)) target.select()
      else if (target.selectionEnd === 0) target.setSelectionRange(target.value.length, target.value.length)
    })
  })
}
