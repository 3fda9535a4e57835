/**
 * Sizes follow the window's width, so a larger font size in the browser's settings would change nothing. Texts grow
 * with it, up to a quarter: beyond that they no longer fit their rows.
 */
export function followTextSize() {
  const root = document.documentElement
  const own = root.style.fontSize
  root.style.fontSize = 'medium'
  const size = Number.parseFloat(getComputedStyle(root).fontSize)
  root.style.fontSize = own
  root.style.setProperty('--text-scale', String(Math.min(1.25, Math.max(1, size / 16))))
}
