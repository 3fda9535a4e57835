// Runs the commands of package.json, also from a fresh clone: checks Node.js and the port, and installs missing packages.
import { spawn } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { createServer } from 'node:net'
import { fileURLToPath } from 'node:url'

const root = fileURLToPath(new URL('..', import.meta.url))
const read = (file) => JSON.parse(readFileSync(`${root}${file}`, 'utf8'))

function fail(reason) {
  console.error(reason)
  process.exit(1)
}

function checkNode() {
  const needed = read('package.json').engines.node.replace('>=', '')
  const isOlder = needed.localeCompare(process.versions.node, undefined, { numeric: true }) > 0
  if (isOlder) fail(`Node.js ${needed} or newer is needed. This is ${process.versions.node}.`)
}

/** Checks the port before the build, which takes a while. */
async function checkPort() {
  const { PORT = '8080', HOST = '127.0.0.1' } = process.env
  if (!/^\d+$/.test(PORT) || Number(PORT) > 65535) fail(`PORT must be a number up to 65535, not "${PORT}".`)
  const server = createServer()
  await new Promise((resolve) => {
    server.once('error', ({ code }) =>
      fail(
        code === 'EADDRINUSE'
          ? `Port ${PORT} is in use. Choose another one: PORT=8081 npm start`
          : `Cannot listen on ${HOST}, port ${PORT} (${code}).`,
      ),
    )
    server.listen(Number(PORT), HOST, () => server.close(resolve))
  })
}

/** Whether the installed packages match package-lock.json. */
function installed() {
  if (!existsSync(`${root}node_modules/.package-lock.json`)) return false
  const have = read('node_modules/.package-lock.json').packages
  const want = read('package-lock.json').packages
  return Object.entries(want).every(
    ([name, { version, optional }]) => !name || optional || have[name]?.version === version,
  )
}

const running = new Set()
function end(signal) {
  for (const child of running) child.kill(signal)
  process.exitCode = 1
}
for (const signal of ['SIGTERM', 'SIGHUP', 'SIGINT']) process.on(signal, end)
// npm starts this process in a shell, which ends without passing the signal on.
const shell = process.ppid
setInterval(() => process.ppid !== shell && end('SIGTERM'), 500).unref()

/** Runs a command and ends this process if it fails. */
async function run(command, ...args) {
  const child = spawn(command, args, { cwd: root, stdio: 'inherit', shell: process.platform === 'win32' })
  running.add(child)
  const status = await new Promise((resolve) => child.on('exit', resolve))
  running.delete(child)
  if (status !== 0) process.exit(status ?? 1)
}
const runPackage = (command, ...args) => run(`${root}node_modules/.bin/${command}`, ...args)

const practiceBuild = ['vite', 'build', '--mode', 'practice', '--logLevel', 'warn']

/** Each command has steps that run one after the other. The programs of a step run in parallel. */
const commands = {
  dev: [[['vite', '--mode', 'practice']]],
  build: [[['vite', 'build']]],
  start: [[practiceBuild], [['tsx', 'practice/school/start.ts']]],
  test: [
    [['prettier', '--check', '--log-level', 'warn', '.'], ['oxlint', '--quiet'], practiceBuild],
    [
      ['vue-tsc', '--noEmit'],
      ['vitest', 'run'],
    ],
    [['playwright', 'test']],
  ],
}

const name = process.argv[2]
checkNode()
if (name === 'start') await checkPort()
if (!installed()) await run('npm', 'ci', '--no-audit', '--no-fund')
for (const step of commands[name]) await Promise.all(step.map((command) => runPackage(...command)))
