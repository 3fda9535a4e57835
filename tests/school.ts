import { test as base, type Page } from '@playwright/test'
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

export { expect } from '@playwright/test'
