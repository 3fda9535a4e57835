/**
 * The kit fits a text area to its text by making it small for a moment, and the screen scrolls up meanwhile. With an input
 * method the browser doesn't scroll back to the line that is being typed. So the row keeps its height for that moment.
 */
export function holdTextAreas() {
  const hold = ({ target }: Event) => {
    if (!(target instanceof HTMLTextAreaElement)) return
    const { style, offsetHeight } = target.parentElement!
    style.minHeight = `${offsetHeight}px`
    requestAnimationFrame(() => (style.minHeight = ''))
  }
  for (const type of ['input', 'focus', 'blur']) addEventListener(type, hold, true)
}
