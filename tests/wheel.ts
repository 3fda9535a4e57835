import type { Page } from '@playwright/test'

/** Turns the open wheel to these texts, column by column from the left, and confirms. */
export async function chooseOnWheel(page: Page, ...texts: string[]) {
  for (const [i, text] of texts.entries()) {
    const item = page.locator('.van-picker-column').nth(i).getByRole('button', { name: text, exact: true })
    // Most items stand outside the wheel's window.
    await item.dispatchEvent('click')
  }
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
}
