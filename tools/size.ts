// Prints the compressed size of the code that each page loads until its home screen appears: npm run size
// To list the files of one page: npm run size -- attend
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { openSchool } from '../practice/school/server'
import { browserPath, clientFolder, signInAs } from '../tests/browser'
import freshBuild from './freshBuild'
import { homes } from './pages'

/** Maximum in KB: of all scripts and styles, and of those that the launcher hasn't loaded already. */
const targets = { all: 120, own: 35 }

freshBuild()
const school = await openSchool(clientFolder)
const browser = await chromium.launch({ executablePath: await browserPath() })

const sizes = new Map<string, number>()
function weight(files: Iterable<string>) {
  let bytes = 0
  for (const file of files) {
    if (!sizes.has(file)) sizes.set(file, gzipSync(readFileSync(join(clientFolder, file))).length)
    bytes += sizes.get(file)!
  }
  return bytes / 1024
}

/** The files that a browser with an empty cache loads for a signed-in user. */
async function filesOf(address: string) {
  const context = await browser.newContext({ viewport: { width: 375, height: 667 } })
  const page = await context.newPage()
  await signInAs(page, school.address, 'admin')
  // Without idle time no code is loaded in advance. That code doesn't delay the home screen.
  await page.addInitScript(() => (window.requestIdleCallback = () => 0))
  const files = new Set<string>()
  page.on('request', (request) => {
    const { origin, pathname } = new URL(request.url())
    // Leaves out the scripts of the map and the messenger, which are loaded after the home screen.
    if (origin === school.address && /^\/assets\/.*\.(m?js|css)$/.test(pathname)) files.add(pathname)
  })
  await page.goto(`${school.address}/${address}`, { waitUntil: 'networkidle' })
  await context.close()
  return files
}

const asked = process.argv[2]
const launcher = await filesOf(homes()[0]!.address)
const over = (size: number, target: number) => `${size.toFixed(1).padStart(8)}${size > target ? ' !' : '  '}`

console.log(`page            all, KB   beyond the launcher (targets ${targets.all} and ${targets.own}, "!" is over)`)
for (const { id, address } of homes()) {
  if (asked && asked !== id) continue
  const files = await filesOf(address)
  const own = [...files].filter((one) => !launcher.has(one))
  console.log(`${id.padEnd(14)}${over(weight(files), targets.all)}${over(weight(own), targets.own)}`)
  if (asked)
    for (const one of files)
      console.log(`${weight([one]).toFixed(1).padStart(8)}  ${own.includes(one) ? '+' : ' '} ${one}`)
}
await browser.close()
school.close()
