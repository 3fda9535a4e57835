export const timeOut = 30000

const scripts = new Map<string, Promise<void>>()

/**
 * Brings a script from outside, once; one that didn't arrive is asked for again the next time. It is ready once it has
 * run, unless it tells by itself: `tells` then gives it what to call.
 */
export function loadScript(address: string, tells?: (ready: () => void) => void) {
  const known = scripts.get(address)
  if (known) return known
  const script = new Promise<void>((resolve, reject) => {
    const element = document.createElement('script')
    if (tells) tells(resolve)
    else element.addEventListener('load', () => resolve())
    element.addEventListener('error', reject)
    setTimeout(reject, timeOut)
    element.src = address
    document.head.append(element)
  }).catch((error: unknown) => {
    scripts.delete(address)
    throw error
  })
  scripts.set(address, script)
  return script
}
