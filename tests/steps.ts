import type { Page } from '@playwright/test'
import { expect } from './school'

// What users do and see in the stories of all pages.

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
export const tap = (page: Page, name: string | RegExp) => button(page, name).click()

/** Expects a toast. */
export const told = (page: Page, text: string | RegExp) => expect(page.getByRole('alert')).toHaveText(text)

/** A record of a list, found by a text in it. */
export const card = (page: Page, text: string | RegExp) => page.getByRole('article').filter({ hasText: text })

/** Taps a button whose write asks first, says yes, and expects the toast of the answer. */
export async function send(page: Page, name: string, answer: string) {
  await tap(page, name)
  await tap(page, '是')
  await told(page, answer)
}
