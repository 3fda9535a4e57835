import type { Locator, Page } from '@playwright/test'
import { formatDate } from '../frame/date'
import { expect } from './school'

// Steps and expectations that the browser tests of all pages share.

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
/**
 * What has been closed stays in the page until it has faded out. An answered dialog may have buttons with the same names as
 * the next one, and the last toast the same text.
 */
const fading = '[class*="-leave-active"]'
export const tap = (page: Page, name: string | RegExp) =>
  button(page, name)
    .and(page.locator(`:not(${fading} *)`))
    .click()

/** Expects a toast. */
export const told = (page: Page, text: string | RegExp) =>
  expect(page.getByRole('alert').and(page.locator(`:not(${fading})`))).toHaveText(text)

/** Finds a record of a list by a text in it. */
export const card = (page: Page, text: string | RegExp) => page.getByRole('article').filter({ hasText: text })

/** Finds a row of a form by its label. */
export const formRow = (page: Page, label: string | RegExp) => page.locator('.van-cell').filter({ hasText: label })

/** Taps a button, confirms the question that follows, and expects a toast. */
export async function send(page: Page, name: string, answer: string | RegExp) {
  await tap(page, name)
  await tap(page, '是')
  await told(page, answer)
}

/** Chooses these texts in the open picker, column by column from the left, and confirms. */
export async function chooseOnWheel(page: Page, ...texts: string[]) {
  for (const [i, text] of texts.entries()) {
    const item = page.locator('.van-picker-column').nth(i).getByRole('button', { name: text, exact: true })
    // A real click fails on items outside the visible part of the column.
    await item.dispatchEvent('click')
  }
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
}

/** The texts of a day, for `chooseOnWheel`. */
export const onWheel = (day: Date) => formatDate('y年 m月 d日', day).split(' ')

/**
 * Taps a field that holds a number, waits until the number is selected, and types another one over it. `fill()` would replace
 * the number in any case.
 */
export async function typeOver(field: Locator, text: string) {
  await expect(field).not.toHaveValue('')
  await field.click()
  const isSelected = (input: HTMLInputElement) =>
    input.selectionStart === 0 && input.selectionEnd === input.value.length
  await expect.poll(() => field.evaluate(isSelected)).toBe(true)
  await field.pressSequentially(text)
}

/** Types a text at the cursor with an input method, which shows the letters of the keys until the text is complete. */
export async function compose(page: Page, text: string, letters: string) {
  const keyboard = await page.context().newCDPSession(page)
  for (let end = 1; end <= letters.length; end += 1)
    await keyboard.send('Input.imeSetComposition', {
      text: letters.slice(0, end),
      selectionStart: end,
      selectionEnd: end,
    })
  await keyboard.send('Input.insertText', { text })
}

/** A swipe over the screen. */
export async function drag(page: Page, x: number, y: number, right: number, down: number) {
  const screen = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
    screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + right * part, y: y + down * part }],
    })
  await touch('touchStart')
  for (const part of [0.25, 0.5, 0.75, 1]) await touch('touchMove', part)
  await touch('touchEnd')
}

/** Pulls a list down. To reach a row, the test runner may have scrolled it. */
export async function pullDown(page: Page) {
  await page.locator('.van-pull-refresh').hover()
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, 0))
  await drag(page, 180, 300, 0, 200)
}
