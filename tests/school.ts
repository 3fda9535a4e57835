import { test as base, type BrowserContext, type Page, type Route } from '@playwright/test'
import { startAnew } from '../practice/school/core'
import { openSchool } from '../practice/school/server'
import { clientFolder, signInAs } from './browser'

interface OwnFixtures {
  /** Signs somebody in and opens an address of the client, such as "attend.html#/applyFor". */
  enter: (account: string, address: string, page?: Page) => Promise<Page>
}

/** Every worker has a school of its own; every test finds it as new. */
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
  baseURL: ({ school }, use) => {
    startAnew()
    return use(school)
  },
  enter: async ({ page: own, school }, use) => {
    await use(async (account, address, page = own) => {
      await signInAs(page, school, account)
      await page.goto(`${school}/${address}`)
      return page
    })
  },
})

/** A route that ends would leave requests hanging that are under way: this one stays and lets the later ones pass. */
function once(page: Page | BrowserContext, path: string, answer: (route: Route) => Promise<void>) {
  let due = true
  return page.route(new RegExp(`/${path}(\\?|$)`), (route) => {
    if (!due) return route.fallback()
    due = false
    return answer(route)
  })
}
/** The next request of a path is refused. */
export const refuseOnce = (page: Page | BrowserContext, path: string, Desc: string) =>
  once(page, path, (route) => route.fulfill({ json: { IsPass: false, Desc } }))
/** The next request of a path finds no connection. */
export const loseOnce = (page: Page | BrowserContext, path: string) => once(page, path, (route) => route.abort())

export { expect } from '@playwright/test'
