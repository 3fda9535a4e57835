import { join } from 'node:path'

const made = new Map<string, Promise<string>>()

async function make(source: string) {
  const { rolldown } = await import('rolldown')
  const sources = await rolldown({ input: join(import.meta.dirname, source) })
  const { output } = await sources.generate({ format: 'iife' })
  return output[0].code
}

/** Bundles the mock of an external script when it is first requested. */
export function script(source: string) {
  if (!made.has(source)) made.set(source, make(source))
  return made.get(source)!
}
