import { toast, wait } from './flow'

// Code that comes when it is first needed.

export const reachable = () =>
  fetch(location.pathname, { method: 'HEAD', cache: 'no-store' }).then(
    (response) => response.ok,
    () => false,
  )

/** A browser never asks again for code that it once failed to fetch; so not without a connection. */
export async function fetchCode<T>(code: () => Promise<T>) {
  if (!navigator.onLine && !(await reachable())) throw new Error('no connection')
  return code()
}

/** The same behind a spinner, for what opens over a screen; nothing after telling that it didn't come. */
export async function codeOnTop<T>(code: () => Promise<T>) {
  const arrived = wait('')
  try {
    return await fetchCode(code)
  } catch {
    return void toast('页面加载失败，请重试')
  } finally {
    arrived()
  }
}
