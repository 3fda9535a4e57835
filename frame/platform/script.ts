export const timeOut = 30000

const scripts = new Map<string, Promise<void>>()

/**
 * Loads an external script once; after a failure the next call tries again. The script is ready when it has run, unless
 * it calls back by itself: `tells` then receives the function to call.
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
