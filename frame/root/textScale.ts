/** How large the browser shows a text of this size, in px. */
function shown(size: string) {
  // Measured on a new element: on an existing one a transition would still report the size before.
  const sample = document.createElement('span')
  sample.style.fontSize = size
  document.body.append(sample)
  const px = Number.parseFloat(getComputedStyle(sample).fontSize)
  sample.remove()
  return px
}

/**
 * Sizes follow the window's width, so a larger font size in the browser's settings would change nothing. Texts grow
 * with it, up to a quarter: beyond that they no longer fit their rows. The installed app and messengers enlarge all texts
 * themselves if the phone has a large font, so that is taken off again.
 */
export function followTextSize() {
  const phoneFont = shown('16px') / 16
  const scale = Math.min(1.25, Math.max(1, shown('medium') / 16)) / phoneFont
  const { style } = document.documentElement
  style.setProperty('--phone-font', String(phoneFont))
  style.setProperty('--text-scale', String(scale))
}
