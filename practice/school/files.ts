import { readFile } from 'node:fs/promises'
import { join, normalize } from 'node:path'
import { seeded } from './core'

interface StoredFile {
  type: string
  bytes: Uint8Array
}

const store = seeded(() => ({ files: new Map<string, StoredFile>() }))

/** Keeps an uploaded file and gives the path it can be fetched under. Only documents keep their names. */
export async function storeFile(file: File) {
  // The files of one form are read side by side: each takes its number when it is stored.
  const bytes = new Uint8Array(await file.arrayBuffer())
  const number = store.files.size + 1
  const path = file.type.startsWith('image/')
    ? `UpLoad/${number}${file.type === 'image/png' ? '.png' : '.jpg'}`
    : `UpLoad/${number}/${file.name.replace(/[/#?%]/g, '-')}`
  store.files.set(path, { type: file.type, bytes })
  return path
}

export const storedFile = (path: string) => store.files.get(path)

/** The school's own pictures, drawn for it and kept beside this file. */
export async function pictureFiles(path: string): Promise<StoredFile | undefined> {
  const folder = join(import.meta.dirname, 'pictures')
  const file = join(folder, normalize(`/${decodeURIComponent(path)}`))
  if (!file.endsWith('.svg')) return undefined
  return readFile(file).then(
    (bytes) => ({ type: 'image/svg+xml', bytes }),
    () => undefined,
  )
}
