import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import chromium from '@sparticuz/chromium'
import type { Page } from '@playwright/test'
import { moduleCatalog } from '../frame/modules'
import { personByAccount, schoolName } from '../practice/school/people'
import { newToken } from '../practice/school/passport'

export const clientFolder = join(import.meta.dirname, '../dist-practice')

/** Path of the browser: CHROMIUM_PATH, or the one in the installed packages where it runs, or Chromium from PATH. */
export async function browserPath() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  // Tests take twice as long with a browser that also draws its own window.
  if (process.platform === 'linux' && process.arch === 'x64') return chromium.executablePath()
  const folders = (process.env.PATH ?? '').split(delimiter)
  const found = folders
    .flatMap((folder) => ['chromium', 'google-chrome'].map((name) => join(folder, name)))
    .find(existsSync)
  return found ?? chromium.executablePath()
}

/** Lets the browser enlarge all texts, like the web views of a phone with a large font. Only phone emulation does this. */
export const enlargeTexts = (page: Page, percent: string) =>
  page.addInitScript((size) => {
    const body = new MutationObserver(() => {
      if (!document.body) return
      document.body.style.setProperty('text-size-adjust', size)
      body.disconnect()
    })
    body.observe(document, { childList: true, subtree: true })
  }, `${percent}%`)

/** Signs a user in by storing the keys that the launcher stores. The practice school must run in this process. */
export async function signInAs(page: Page, address: string, account: string) {
  const who = personByAccount(account)
  const { Token } = newToken(who)
  const keys: Record<string, string> = {
    isAgreeProtocol: 'true',
    Login_TOKEN: Token,
    Sys_UserName: who.UserName,
    Sys_UserId: who.UserId,
    Sys_UserCode: who.UserCode,
    Sys_UserState: String(who.UserState),
    Sys_DepartName: who.DepartName,
    Sys_ChantName: schoolName,
    IsStudent: String(who.IsStudent),
    IsMiddayCheck: String(who.IsMiddayCheck),
  }
  for (const module of moduleCatalog) {
    const role = who.roles[module.page] ?? '-1'
    keys[module.roleKey] = role
    if (role !== '-1') keys[module.tokenKey] = Token
  }
  // The local storage can only be accessed from a page of the client's origin. This one is empty.
  await page.goto(`${address}/practice/blank`)
  await page.evaluate((stored) => {
    localStorage.clear()
    for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value)
  }, keys)
}
