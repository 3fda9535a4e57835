// Prints how long each page takes until its home screen appears, compared with an empty page. The processor is slowed
// down to the speed of a phone: npm run speed -- [page] [rounds]
import { chromium } from '@playwright/test'
import { openSchool } from '../practice/school/server'
import { browserPath, clientFolder, signInAs } from '../tests/browser'
import freshBuild from './freshBuild'
import { homes } from './pages'

const target = 1.5
const slowdown = 4
const [only = '', rounds = '9'] = process.argv.slice(2)

freshBuild()
const school = await openSchool(clientFolder)
const browser = await chromium.launch({ executablePath: await browserPath() })

/** Time from the start of the load until the home screen is visible, in ms. */
async function timeOf(address: string) {
  const context = await browser.newContext({ viewport: { width: 375, height: 667 } })
  const page = await context.newPage()
  await signInAs(page, school.address, 'admin')
  await page.addInitScript(() => {
    new MutationObserver((_changes, observer) => {
      if (!document.querySelector('main > :not(.redirect)')) return
      observer.disconnect()
      // The task after the animation frame runs when the screen has been drawn.
      requestAnimationFrame(() => setTimeout(() => console.info(`home ${performance.now()}`)))
    }).observe(document, { childList: true, subtree: true })
  })
  const devices = await context.newCDPSession(page)
  await devices.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  // The page reports the time itself, because polling would slow it down.
  const drawn = page.waitForEvent('console', (message) => message.text().startsWith('home '))
  await page.goto(`${school.address}/${address}`, { waitUntil: 'commit' })
  const time = Number((await drawn).text().slice(5))
  await context.close()
  return time
}

function median(times: number[]) {
  times.sort((a, b) => a - b)
  return times[Math.floor(times.length / 2)]!
}

console.log(`page              ms   times the empty page (target ${target}, "!" is over)`)
for (const { id, address } of homes()) {
  if (only && only !== id) continue
  const [own, empty]: [number[], number[]] = [[], []]
  for (let i = 0; i < Number(rounds); i += 1) {
    own.push(await timeOf(address))
    empty.push(await timeOf('empty.html'))
  }
  const ratio = median(own) / median(empty)
  console.log(
    `${id.padEnd(14)}${median(own).toFixed(0).padStart(6)}${ratio.toFixed(2).padStart(8)}${ratio > target ? ' !' : ''}`,
  )
}
await browser.close()
school.close()
