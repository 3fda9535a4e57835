import { beforeEach, vi } from 'vitest'

/** The content of the local storage in unit tests. Each test starts with an empty one. */
export const stored = new Map<string, string>()

const store = {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, value: string) => stored.set(key, value),
  removeItem: (key: string) => stored.delete(key),
}
// `Object.keys(localStorage)` returns the stored keys, as in a browser.
vi.stubGlobal(
  'localStorage',
  new Proxy(store, {
    ownKeys: () => [...stored.keys()],
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  }),
)
vi.stubGlobal('sessionStorage', { clear() {}, getItem: () => null, setItem() {}, removeItem() {} })
beforeEach(() => stored.clear())
