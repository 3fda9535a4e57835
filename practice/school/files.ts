import { readFile } from 'node:fs/promises'
import { join, normalize } from 'node:path'
import { seeded } from './core'

interface StoredFile {
  type: string
  bytes: Uint8Array
}

const store = seeded(() => ({ files: new Map<string, StoredFile>() }))

/** Stores an uploaded file and returns its path. Only documents keep their names. */
export async function storeFile(file: File) {
  // Files of one form are read in parallel, so each gets its number only when it is stored.
  const bytes = new Uint8Array(await file.arrayBuffer())
  const number = store.files.size + 1
  const path = file.type.startsWith('image/')
    ? `UpLoad/${number}${file.type === 'image/png' ? '.png' : '.jpg'}`
    : `UpLoad/${number}/${file.name.replace(/[/#?%]/g, '-')}`
  store.files.set(path, { type: file.type, bytes })
  return path
}

export const storedFile = (path: string) => store.files.get(path)

/** The school's own pictures, in the folder `pictures`. */
export async function pictureFiles(path: string): Promise<StoredFile | undefined> {
  const folder = join(import.meta.dirname, 'pictures')
  const file = join(folder, normalize(`/${decodeURIComponent(path)}`))
  if (!file.endsWith('.svg')) return undefined
  return readFile(file).then(
    (bytes) => ({ type: 'image/svg+xml', bytes }),
    () => undefined,
  )
}
