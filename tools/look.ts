// Takes a screenshot of a screen: npm run look -- teacher 'attend.html#/applyFor' picture.png [width] [height] [font]
// `font` is how much the phone enlarges all texts, in percent.
import { chromium } from '@playwright/test'
import { openSchool } from '../practice/school/server'
import { browserPath, clientFolder, enlargeTexts, signInAs } from '../tests/browser'
import freshBuild from './freshBuild'

const [account = 'teacher', target = 'index.html', file = 'look.png', width = '375', height = '667', font = '100'] =
  process.argv.slice(2)
freshBuild()
const school = await openSchool(clientFolder)
const browser = await chromium.launch({ executablePath: await browserPath() })
const page = await browser.newPage({
  viewport: { width: Number(width), height: Number(height) },
  deviceScaleFactor: 2,
  isMobile: true,
  locale: 'zh-CN',
})
await enlargeTexts(page, font)
await signInAs(page, school.address, account)
page.on('console', (message) => message.type() === 'error' && console.error(message.text()))
page.on('pageerror', (error) => console.error(error))
await page.goto(`${school.address}/${target}`)
await page.waitForLoadState('networkidle')
await page.waitForTimeout(600)
await page.screenshot({ path: file })
await browser.close()
school.close()
