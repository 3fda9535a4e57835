import { beforeEach, vi } from 'vitest'

/** The browser's store for unit tests; every test finds it empty. */
export const stored = new Map<string, string>()

const store = {
  getItem: (key: string) => stored.get(key) ?? null,
  setItem: (key: string, value: string) => stored.set(key, value),
  removeItem: (key: string) => stored.delete(key),
}
// As in a browser, its own keys are those that are stored.
vi.stubGlobal(
  'localStorage',
  new Proxy(store, {
    ownKeys: () => [...stored.keys()],
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  }),
)
vi.stubGlobal('sessionStorage', { clear() {}, getItem: () => null, setItem() {}, removeItem() {} })
beforeEach(() => stored.clear())
