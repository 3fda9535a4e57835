/**
 * Sizes follow the window's width, so a larger font size in the browser's settings would change nothing. Texts grow
 * with it, up to a quarter: beyond that they no longer fit their rows.
 */
export function followTextSize() {
  // Measured on a new element: on an existing one a transition would still report the size before.
  const sample = document.createElement('span')
  sample.style.fontSize = 'medium'
  document.body.append(sample)
  const size = Number.parseFloat(getComputedStyle(sample).fontSize)
  sample.remove()
  document.documentElement.style.setProperty('--text-scale', String(Math.min(1.25, Math.max(1, size / 16))))
}
