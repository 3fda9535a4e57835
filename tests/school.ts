import { test as base, type BrowserContext, type Page, type Route } from '@playwright/test'
import { startAnew } from '../practice/school/core'
import { openSchool } from '../practice/school/server'
import { clientFolder, signInAs } from './browser'

interface OwnFixtures {
  /** Signs a user in and opens an address of the client, such as "attend.html#/applyFor". */
  enter: (account: string, address: string, page?: Page) => Promise<Page>
}

/** Each worker has its own practice school, which is reset before each test. */
export const test = base.extend<OwnFixtures, { school: string }>({
  school: [
    // oxlint-disable-next-line no-empty-pattern -- the runner reads the fixture's needs from this pattern
    async ({}, use) => {
      const { address, close } = await openSchool(clientFolder)
      await use(address)
      close()
    },
    { scope: 'worker' },
  ],
  baseURL: ({ school }, use) => use(school),
  page: async ({ page }, use) => {
    // Not earlier: the last requests of the test before may arrive while the browser opens the page.
    startAnew()
    await use(page)
  },
  enter: async ({ page: own, school }, use) => {
    await use(async (account, address, page = own) => {
      await signInAs(page, school, account)
      await page.goto(`${school}/${address}`)
      return page
    })
  },
})

/**
 * Answers the next request of a path. The route is not removed afterwards, because that would leave requests hanging that
 * are under way. It lets later requests pass.
 */
function once(page: Page | BrowserContext, path: string, answer: (route: Route) => Promise<void>) {
  let due = true
  return page.route(new RegExp(`/${path}(\\?|$)`), (route) => {
    if (!due) return route.fallback()
    due = false
    return answer(route)
  })
}
/** Refuses the next request of a path. */
export const refuseOnce = (page: Page | BrowserContext, path: string, Desc: string) =>
  once(page, path, (route) => route.fulfill({ json: { IsPass: false, Desc } }))
/** Lets the next request of a path fail, as without a connection. */
export const loseOnce = (page: Page | BrowserContext, path: string) => once(page, path, (route) => route.abort())
/** Lets the next request of a path reach the service, but loses the answer. */
export const loseAnswerOnce = (page: Page | BrowserContext, path: string) =>
  once(page, path, (route) => route.fetch().then(() => route.abort()))

export { expect } from '@playwright/test'
