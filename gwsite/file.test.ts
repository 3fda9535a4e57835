/*
 * Checks how a stored path is taken from a page address, and that loading a file is given up only
 * after a long silence. The read tests run on fake timers with a stubbed `fetch`, so no real time
 * passes.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { askedPath, readFile } from './file'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test.each([
  [`?Id=${encodeURIComponent('UpLoad/公文_2027_15号.pdf')}`, 'UpLoad/公文_2027_15号.pdf'],
  [`?Id=${encodeURIComponent('a/100%+b&c=d.pdf')}`, 'a/100%+b&c=d.pdf'],
  // Links of the older form
  ['?Id=UpLoad_2027_%E5%85%AC%E6%96%87+1.pdf', 'UpLoad/2027/公文+1.pdf'],
  ['?Id=undefined', ''],
  ['', ''],
])('%s asks for "%s"', (search, path) => expect(askedPath(search)).toBe(path))

test.each([
  ['comes slowly is read', 20_000, 'school'],
  ['no longer comes is given up', 31_000, undefined],
])('a file that %s', async (_, apart, text) => {
  vi.useFakeTimers()
  const parts = ['c2No', 'b29s']
  vi.stubGlobal('fetch', async (_address: string, { signal }: RequestInit) => {
    const read = () =>
      new Promise((come, fail) => {
        signal!.addEventListener('abort', fail)
        const part = parts.shift()
        // Two parts and the end at 20 s each take 60 s, twice the limit, yet succeed because every
        // part restarts the timer. At 31 s the abort at 30 s comes first.
        setTimeout(() => come({ done: !part, value: new TextEncoder().encode(part) }), apart)
      })
    return { ok: true, body: { getReader: () => ({ read }) } }
  })
  const read = readFile('a.pdf').then(
    (bytes) => new TextDecoder().decode(bytes),
    () => undefined,
  )
  await vi.advanceTimersByTimeAsync(100_000)
  expect(await read).toBe(text)
})
