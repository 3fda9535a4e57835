import { messages, toast, wait } from './flow'

// Loading code that is not part of the page's first load.

export const reachable = (signal?: AbortSignal) =>
  fetch(location.pathname, { method: 'HEAD', cache: 'no-store', signal }).then(
    (response) => response.ok,
    () => false,
  )

/**
 * Imports code, but only with a connection: after a failed import a browser never requests the same file again until
 * the page is reloaded.
 */
export async function fetchCode<T>(code: () => Promise<T>) {
  if (!navigator.onLine && !(await reachable())) throw new Error('no connection')
  return code()
}

/** Imports code behind a spinner, for what opens over a screen. Shows a toast and returns nothing if that fails. */
export async function codeOnTop<T>(code: () => Promise<T>) {
  const arrived = wait('')
  try {
    const loaded = await fetchCode(code)
    return arrived() ? loaded : undefined
  } catch {
    return void toast('页面加载失败，请重试')
  } finally {
    arrived()
  }
}

export const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Waits until the screen has its answers and the browser has nothing to do. */
async function idle() {
  do await pause(200)
  while (messages.waits.length)
  // Safari has no idle callback.
  if ('requestIdleCallback' in window) await new Promise((resolve) => requestIdleCallback(resolve))
}

const queue: (() => Promise<unknown>)[] = []

/**
 * Imports code in advance, one file at a time, while the page is idle. It then opens at once, and still opens when a
 * new release has removed the old files from the server.
 */
export async function preload(...code: (() => Promise<unknown>)[]) {
  const isRunning = queue.length > 0
  queue.push(...code)
  if (isRunning) return
  for (; queue.length; queue.shift()) {
    await idle()
    // A failure is reported when the code is needed.
    await fetchCode(queue[0]!).catch(() => {})
  }
}
