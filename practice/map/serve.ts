import { join } from 'node:path'

let script: Promise<string> | undefined

async function make() {
  const { rolldown } = await import('rolldown')
  const sources = await rolldown({ input: join(import.meta.dirname, 'script.ts') })
  const { output } = await sources.generate({ format: 'iife' })
  return output[0].code
}

/** The stand-in for the map service's script, made into one file when it is first asked for. */
export const mapScript = () => (script ??= make())
