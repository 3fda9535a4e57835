import { moduleOf } from '../frame/modules'
import { serviceBase } from '../frame/settings'
import { IsNullOrEmpty } from '../frame/text'

/** Maximum time without new data while a file is loading, in ms. */
const timeOut = 30000

/** The stored path of the file, from the page's address. */
export function askedPath(search: string) {
  // Paths may contain "+", which URLSearchParams would read as a space.
  const path = new URLSearchParams(search.replace(/\+/g, '%2B')).get('Id')
  if (IsNullOrEmpty(path)) return ''
  // Links of the older form have "_" for every "/".
  return path.includes('/') ? path : path.replace(/_/g, '/')
}

function bytesOf(base64: string) {
  const text = atob(base64)
  const bytes = new Uint8Array(text.length)
  for (let i = 0; i < text.length; i += 1) bytes[i] = text.charCodeAt(i)
  return bytes
}

/** The file's bytes, empty if there is no such file. This request needs no sign-in. */
export async function readFile(path: string) {
  const stop = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(() => stop.abort(), timeOut)
  }
  wait()
  try {
    const address = `${serviceBase(moduleOf('gongwen').port)}/Sponsor/ReadFileToByte`
    const response = await fetch(`${address}?filepath=${encodeURIComponent(path)}`, {
      headers: { 'Content-Type': 'text/plain' },
      signal: stop.signal,
    })
    if (!response.ok) throw new Error(String(response.status))
    const reader = response.body!.getReader()
    const decoder = new TextDecoder()
    let text = ''
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      text += decoder.decode(part.value, { stream: true })
      wait()
    }
    return bytesOf(text)
  } finally {
    clearTimeout(timer)
  }
}
