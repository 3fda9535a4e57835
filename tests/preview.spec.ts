/*
 * Tests the file viewer at `gwsite/gwh.html`: opening, drawing while scrolling, zooming,
 * passwords, older phones and failures. Pages are drawn on canvases, where no text can be
 * searched, so `isWritten` looks at the pixels and is polled until the drawing is done.
 * `addressOf` turns a path into the viewer's address. `openFile` goes there from a loaded screen,
 * which gives the back button somewhere to lead; tests that call `page.goto` directly have only
 * the blank page behind them.
 */
import type { Page } from '@playwright/test'
import { attachment } from '../practice/gongwen/files'
import { expect, test } from './school'

/**
 * Encoding keeps the whole path inside one parameter: `a/b.pdf` becomes `a%2Fb.pdf`.
 */
const addressOf = (path: string) => `gwsite/gwh.html?Id=${encodeURIComponent(path)}`

/** Opens a file from a screen, so that back leads there. */
async function openFile(page: Page, address: string) {
  // The screen has to be in the history before the viewer's address follows it, or back would lead
  // somewhere else.
  await page.waitForURL(/gongwen\.html#\/index/)
  await page.evaluate((to) => (location.href = to), address)
}

/** Whether something is drawn on a page. */
const isWritten = (page: Page, number: number) =>
  page.getByRole('img', { name: `第${number}页`, exact: true }).evaluate((sheet) => {
    // Pixel data holds four bytes per pixel: red, green, blue, alpha. `i % 4 === 0` picks red, and
    // a value under 90 counts as ink, while white paper has 255. A page that has no canvas yields
    // an empty list and so `false`, which lets a poll go on.
    const canvas = sheet.querySelector('canvas')
    const pixels = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data ?? []
    return pixels.some((value, i) => i % 4 === 0 && value < 90)
  })

test('a long file opens, and only the pages near the visible one are drawn', async ({ enter }) => {
  const page = await enter('leader', 'gongwen.html#/index')
  // Starts listening before the viewer opens; the request could otherwise be gone before anyone
  // waits for it.
  const asked = page.waitForRequest(/ReadFileToByte/)
  await openFile(page, addressOf(attachment.fortyPages))
  const request = await asked
  expect(new URL(request.url()).searchParams.get('filepath')).toBe(attachment.fortyPages)
  // Playwright reports header names in lower case, so they are compared that way. The request for
  // the file must carry neither of the two.
  expect(Object.keys(request.headers()).filter((name) => ['token', 'chantcode'].includes(name))).toEqual([])

  await expect(page.getByText('1 / 40')).toBeVisible()
  // Its Chinese font is not in the file: without the character maps the paper stays white.
  await expect.poll(() => isWritten(page, 1)).toBe(true)
  // Stops at 30%, 60% and the end; the browser limits `scrollTop` to the last possible position.
  // The pauses give the viewer time to start drawing on the way, so that pages passed by have
  // canvases to give up.
  for (const place of [0.3, 0.6, 1]) {
    await page.locator('main').evaluate((all, part) => (all.scrollTop = part * all.scrollHeight), place)
    await page.waitForTimeout(150)
  }
  await expect(page.getByText('40 / 40')).toBeVisible()
  await expect.poll(() => isWritten(page, 40)).toBe(true)
  // With 40 pages, fewer than 6 canvases may remain. Keeping one for each page seen would use up a
  // phone's memory.
  expect(await page.locator('canvas').count()).toBeLessThan(6)

  await page.getByRole('button', { name: '返回' }).click()
  await page.waitForURL(/gongwen\.html#\/index/)
})

test('pinching and buttons zoom around the point under the fingers', async ({ page, school }) => {
  await page.goto(`${school}/${addressOf(attachment.notice)}`)
  await expect.poll(() => isWritten(page, 1)).toBe(true)
  const sheet = page.getByRole('img', { name: '第1页' })
  const box = async () => (await sheet.boundingBox())!
  const { width, x, y } = await box()

  const browser = await page.context().newCDPSession(page)
  // Puts two fingers at height 300, evenly around x = 180: 80 apart means 140 and 220. With 0 the
  // list of points is empty, as the protocol demands for the end of a touch.
  const fingers = (type: string, apart: number) =>
    browser.send('Input.dispatchTouchEvent', {
      type: type as 'touchStart',
      touchPoints: apart ? [-1, 1].map((side, id) => ({ x: 180 + (side * apart) / 2, y: 300, id })) : [],
    })
  await fingers('touchStart', 80)
  for (const apart of [100, 130, 160]) await fingers('touchMove', apart)
  await fingers('touchEnd', 0)
  // The fingers went from 80 to 160 apart, so the page must be twice as wide.
  await expect.poll(async () => Math.round((await box()).width)).toBe(2 * width)
  const zoomed = await box()
  // The point between the fingers, (180, 300), must stay in place, so the distance from it to the
  // page's edge doubles. A left edge at 10 would move to 180 - 2 * 170 = -160. The precision of -1
  // allows a difference of less than 5 px.
  expect(zoomed.x).toBeCloseTo(180 - 2 * (180 - x), -1)
  expect(zoomed.y).toBeCloseTo(300 - 2 * (300 - y), -1)

  // Two steps down undo the doubling. The starting width is also the smallest, so the button is
  // disabled there.
  for (let i = 0; i < 2; i += 1) await page.getByRole('button', { name: '缩小' }).click()
  await expect.poll(async () => Math.round((await box()).width)).toBe(width)
  await expect(page.getByRole('button', { name: '缩小' })).toBeDisabled()
})

/** Removes what the PDF library uses and phones from before 2022 don't have. */
function removeNewFunctions() {
  // This function may not use anything defined outside it: it runs in the page, and its text is
  // also pasted into the worker's script.
  Reflect.deleteProperty(globalThis, 'structuredClone')
  Reflect.deleteProperty(Object, 'hasOwn')
  // The prototype of `Uint8Array` is the constructor that all typed arrays share, so one deletion
  // there takes `at` from all of them.
  for (const type of [String, Array, Object.getPrototypeOf(Uint8Array)]) Reflect.deleteProperty(type.prototype, 'at')
}

test('links of the older form and phones from before 2022 open files too', async ({ page, school }) => {
  await page.addInitScript(removeNewFunctions)
  // Init scripts run in pages but not in workers. The worker's script is therefore fetched and
  // answered with the deletions in front, before the library's own code runs.
  await page.route(/pdfWorker.*\.js$/, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: `(${removeNewFunctions})();${await response.text()}` })
  })
  // The older form has `_` in place of each `/` and no encoding: `a/b.pdf` is written `a_b.pdf`.
  await page.goto(`${school}/gwsite/gwh.html?Id=${attachment.fortyPages.replace(/\//g, '_')}`)
  // From the third page on, the PDF library copies the picture in the header.
  await expect.poll(() => isWritten(page, 2)).toBe(true)
  await page.locator('main').evaluate((all) => (all.scrollTop = 3000))
  await expect.poll(() => isWritten(page, 7)).toBe(true)
  await page.goto(`${school}/${addressOf(attachment.underscores)}`)
  await expect.poll(() => isWritten(page, 1)).toBe(true)
})

test('an encrypted file asks for its password, and a slow one can be left', async ({ page, school }) => {
  await page.goto(`${school}/${addressOf(attachment.secret)}`)
  const answer = async (password: string) => {
    await page.getByPlaceholder('请输入密码').fill(password)
    await page.getByRole('button', { name: '确定' }).click()
  }
  // After a wrong password the question must stay open and accept another one.
  await answer('654321')
  await expect(page.getByText('密码错误')).toBeVisible()
  await answer('123456')
  await expect.poll(() => isWritten(page, 1)).toBe(true)

  // This handler neither answers nor passes the request on, so loading never ends and the way out
  // can be tried.
  await page.route(/ReadFileToByte/, () => {})
  await page.reload()
  await expect(page.getByText('加载中...')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  // The tab began blank and a reload adds no history entry, so back from the viewer ends at
  // `about:blank`.
  await page.waitForURL('about:blank')
})

// Makes one test per row, with `what` completing its title. A missing file and an address without
// `Id` lead to the same message.
for (const [what, address, text] of [
  ['that is missing', addressOf(attachment.missing), '文件不存在'],
  ['without a name', 'gwsite/gwh.html', '文件不存在'],
  ['that is damaged', addressOf(attachment.broken), '文件已损坏，请联系发文人重新上传'],
  ['out of reach', addressOf(attachment.notice), '附件加载失败，请重试'],
] as const)
  test(`a file ${what} shows an error and leads back`, async ({ enter }) => {
    const page = await enter('leader', 'gongwen.html#/index')
    // The notice itself opens in the zoom test, so here the error comes from the aborted request
    // alone.
    if (what === 'out of reach') await page.route(/ReadFileToByte/, (route) => route.abort())
    await openFile(page, address)
    await expect(page.getByRole('alertdialog')).toContainText(text)
    await page.getByRole('button', { name: '确定' }).click()
    await page.waitForURL(/gongwen\.html#\/index/)
  })
