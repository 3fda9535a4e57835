let last: MouseEvent | undefined

/** The second tap of a hurried finger: what it hits has just moved up there, and isn't meant. */
export const isSecondTap = (tap: MouseEvent) =>
  last !== undefined &&
  tap.timeStamp - last.timeStamp < 400 &&
  Math.hypot(tap.clientX - last.clientX, tap.clientY - last.clientY) < 20

/** Takes something out of a row of its kind, once for a double tap. */
export function removeOnce(tap: MouseEvent, remove: () => void) {
  if (isSecondTap(tap)) return
  last = tap
  remove()
}
