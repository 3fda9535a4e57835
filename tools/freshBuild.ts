import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync, statSync, utimesSync } from 'node:fs'
import { join } from 'node:path'
import { root } from './pages'

const sources = 'frame launcher module gwsite img practice tools vite.config.ts package-lock.json'.split(' ')
const manifest = join(root, 'dist-practice/.vite/manifest.json')

/** Checks folders too, because their time changes when a file is deleted. */
function isOld() {
  const built = existsSync(manifest) ? statSync(manifest).mtimeMs : 0
  const isNewer = (file: string) => statSync(file).mtimeMs > built
  return sources.some((source) => {
    const path = join(root, source)
    const inside = statSync(path).isDirectory() ? readdirSync(path, { recursive: true }) : []
    return [path, ...inside.map((file) => join(path, String(file)))].some(isNewer)
  })
}

/** Builds the client for the practice school if the code has changed since the last build. */
export default function freshBuild() {
  if (!isOld()) return
  const begun = new Date()
  const command = ['--no-install', 'vite', 'build', '--mode', 'practice', '--logLevel', 'warn']
  const { status } = spawnSync('npx', command, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) throw new Error('the client could not be built')
  // Sets the time to the start of the build, so that a file saved during the build leads to another one.
  utimesSync(manifest, begun, begun)
}
