/*
 * Plays a scorer at competition.html, who scans a pupil's code and records a result, and a visitor
 * from the messenger, who signs in on the page itself. Scans go through the browser's dialog,
 * which the scan helper answers with a code. The sign-in tests depend on what the browser's
 * storage holds at each step, so they write, expire or clear it on purpose before the next page is
 * opened.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './school'
import { card, tap, told } from './steps'

const scan = async (page: Page, code: string) => {
  // The handler is set before the click that opens the dialog, because Playwright dismisses a
  // dialog that nobody handles. It answers one dialog, so the next scan can bring its own code.
  page.once('dialog', (dialog) => dialog.accept(code))
  await page.getByRole('button', { name: '扫一扫' }).click()
}

test('a scorer scans students and records each once', async ({ enter, page }) => {
  await enter('teacher', 'competition.html')
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
  await scan(page, 'S50101')
  await expect(page.getByText('李子轩')).toBeVisible()
  await tap(page, '通过')
  await tap(page, '是')
  await told(page, '提交成功')

  // A second scan of the same code shows the recorded result and offers no new one.
  await scan(page, 'S50101')
  await told(page, '此同学该项目已计过分')
  await expect(card(page, '李子轩')).toContainText('分数：通过')
  await expect(page.getByRole('button', { name: '不通过' })).toBeHidden()
  await page.locator('#bars').getByRole('button', { name: '返回' }).click()

  // A scanned text may contain any characters.
  const sent = page.waitForRequest('**/GetCompetitionItem*')
  await scan(page, 'a+b=c%&d #1')
  // The parameter is the scanned text followed by &12. Unescaped, the & and # would cut the value
  // short and the + would be read as a space, so equality proves that the page escapes them.
  expect(new URL((await sent).url()).searchParams.get('deData')).toBe('a+b=c%&d #1&12')
  await expect(page.getByText('二维码无法识别')).toBeVisible()
})

test('a user without an item reads that there is none', async ({ enter }) => {
  // The blank page belongs to the client's origin, so the token can be stored there before any
  // code of the competition page runs.
  const page = await enter('admin', 'practice/blank')
  await page.evaluate(() => localStorage.setItem('CompetitionSys_TOKEN', localStorage.getItem('Login_TOKEN')!))
  await page.goto('/competition.html#/index')
  await expect(page.getByText('您未被分配测评项目，请联系学校管理员')).toBeVisible()
})

test('a visitor from the messenger signs in with one tap and stays signed in', async ({ page }) => {
  // Nobody calls enter here, so the visitor arrives without the keys of a signed-in user.
  await page.goto('/competition.html#/index?fro=xcx')
  await expect(page.getByRole('button', { name: '切换应用' })).toBeHidden()
  await page.getByRole('button', { name: '一键登录' }).click()
  await page.getByRole('link', { name: '唐嘉怡' }).click()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
  await scan(page, 'S50101')
  await expect(page.getByText('李子轩')).toBeVisible()
  await page.reload()
  await expect(page.getByText('李子轩')).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()

  // The stored token expires one day.
  await page.evaluate(() => localStorage.setItem('CompetitionSys_TOKEN', 'expired'))
  await page.goto('/competition.html#/index?fro=xcx')
  await expect(page.getByText('登录已失效，请重新登录')).toBeVisible()
  await tap(page, '一键登录')
  await page.getByRole('link', { name: '唐嘉怡' }).click()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()

  // Only the home screen opens without a sign-in.
  await page.evaluate(() => localStorage.clear())
  // With the same empty storage the index screen offers the sign-in button, but this one leads
  // away to index.html.
  await page.goto('/competition.html#/indextwo?fro=xcx')
  await expect(page).toHaveURL(/index\.html/)
})

test('a visitor finds nothing that the previous user of the tab has written', async ({ enter, page }) => {
  await enter('teacher', 'research.html#/feeling?flag=1')
  await page.getByRole('textbox').fill('写了一半')
  await page.goto('/practice/blank')
  const drafts = () => page.evaluate(() => sessionStorage.getItem('Drafts research'))
  // Session storage survives the change of page within a tab. Seeing the draft here gives the null
  // further down its meaning.
  expect(await drafts()).toContain('写了一半')
  await page.goto('/competition.html?xcode=1#/index?fro=xcx')
  await page.getByRole('link', { name: '唐嘉怡' }).click()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
  expect(await drafts()).toBeNull()
  // The code in the address is valid only once.
  await page.reload()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
})

test('an outdated address of the messenger ends no other sign-in', async ({ enter, page }) => {
  await enter('teacher', 'competition.html?code=outdated#/index?fro=xcx')
  await told(page, '授权码已失效，请重新进入')
  // The refused code must leave the teacher's existing sign-in alone, so another page still opens.
  await page.goto('/voting.html')
  await expect(page.getByRole('heading', { name: '首页' })).toBeVisible()

  // Without a code the authorisation starts at once.
  await page.goto('/competition.html?xcode=1#/index?fro=xcx')
  await page.getByRole('link', { name: '唐嘉怡' }).click()
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
})
