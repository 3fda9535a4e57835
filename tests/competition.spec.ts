import type { Page } from '@playwright/test'
import { expect, test } from './school'

const scan = async (page: Page, code: string) => {
  page.once('dialog', (dialog) => dialog.accept(code))
  await page.getByRole('button', { name: '扫一扫' }).click()
}

test('a scorer scans students and records each once', async ({ enter, page }) => {
  await enter('teacher', 'competition.html')
  await expect(page.getByText('一分钟跳绳')).toBeVisible()
  await scan(page, 'S50101')
  await expect(page.getByText('李子轩')).toBeVisible()
  await page.getByRole('button', { name: '通过', exact: true }).click()
  await page.getByRole('button', { name: '是', exact: true }).click()
  await expect(page.getByRole('alert')).toHaveText('提交成功')

  await scan(page, 'S50101')
  await expect(page.getByRole('alert')).toHaveText('此同学该项目已计过分')
  await expect(page.getByRole('article')).toContainText('分数：通过')
  await expect(page.getByRole('button', { name: '不通过' })).toBeHidden()
  await page.locator('#bars').getByRole('button', { name: '返回' }).click()

  // What a code says may hold anything.
  const sent = page.waitForRequest('**/GetCompetitionItem*')
  await scan(page, 'a+b=c%&d #1')
  expect(new URL((await sent).url()).searchParams.get('deData')).toBe('a+b=c%&d #1&12')
  await expect(page.getByText('二维码无法识别')).toBeVisible()
})

test('somebody without an item is told so', async ({ enter }) => {
  const page = await enter('admin', 'practice/blank')
  await page.evaluate(() => localStorage.setItem('CompetitionSys_TOKEN', localStorage.getItem('Login_TOKEN')!))
  await page.goto('/competition.html#/index')
  await expect(page.getByText('您未被分配测评项目，请联系学校管理员')).toBeVisible()
})

test('a visitor by the marked address signs in with one tap, and stays signed in', async ({ page }) => {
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

  // The mark opens the home screen alone.
  await page.evaluate(() => localStorage.clear())
  await page.goto('/competition.html#/indextwo?fro=xcx')
  await expect(page).toHaveURL(/index\.html/)
})
