import type { Page } from '@playwright/test'
import { expect, test } from './school'

/** A finger's way over the screen. */
async function drag(page: Page, x: number, y: number, byX: number, byY: number) {
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + byX * part, y: y + byY * part }],
    })
  await touch('touchStart')
  for (const part of [0.25, 0.5, 0.75, 1]) await touch('touchMove', part)
  await touch('touchEnd')
}

const rows = (page: Page) => page.getByRole('article')
const asked = (page: Page, times: number) => expect(page.getByText(`已请求 ${times} 次`)).toBeVisible()

test('a list is paged to its end and pulled down again', async ({ enter }) => {
  const page = await enter('teacher', 'parts.html#/Lists')
  await expect(rows(page)).toHaveCount(10)
  await rows(page).last().scrollIntoViewIfNeeded()
  await expect(rows(page)).toHaveCount(20)
  await rows(page).last().scrollIntoViewIfNeeded()
  await rows(page).last().scrollIntoViewIfNeeded()
  await expect(page.getByText('没有更多了')).toBeVisible()
  await expect(rows(page)).toHaveCount(30)
  await asked(page, 4)
  // The filters stand still above the rows.
  await expect(page.getByRole('button', { name: '进行中' })).toBeInViewport()

  await page.getByRole('main').evaluate((main) => main.scrollTo(0, 0))
  await drag(page, 180, 300, 0, 200)
  await expect(rows(page)).toHaveCount(10)
  await asked(page, 5)
})
