// Starts one of the project's commands on any machine with Node.js and npm: what is missing is installed first.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const root = join(import.meta.dirname, '..')

function run(command, ...args) {
  const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}

/** The packages that are installed are those that the lock file names. */
function installed() {
  const mark = join(root, 'node_modules/.package-lock.json')
  if (!existsSync(mark)) return false
  const have = JSON.parse(readFileSync(mark, 'utf8')).packages
  const want = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8')).packages
  return Object.entries(want).every(
    ([name, { version, optional }]) => !name || optional || have[name]?.version === version,
  )
}

const commands = {
  dev: [['vite', '--mode', 'practice']],
  build: [['vite', 'build']],
  start: [
    ['vite', 'build', '--mode', 'practice', '--logLevel', 'warn'],
    ['tsx', 'practice/school/start.ts'],
  ],
  test: [
    ['prettier', '--check', '--log-level', 'warn', '.'],
    ['oxlint', '--quiet'],
    // Names the components for the types.
    ['vite', 'build', '--mode', 'practice', '--logLevel', 'warn'],
    ['vue-tsc', '--noEmit'],
    ['vitest', 'run'],
    ['playwright', 'test'],
  ],
}

if (!installed()) run('npm', 'ci', '--no-audit', '--no-fund')
for (const [command, ...args] of commands[process.argv[2]]) run('npx', '--no-install', command, ...args)
