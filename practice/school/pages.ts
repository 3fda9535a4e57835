import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { moduleCatalog } from '../../frame/modules'
import { startAnew } from './core'
import { roleTables, type Roles } from './people'

/** Entries for the launcher's list of things to do, by account, newest first. */
export type ToDos = Record<string, [daysAgo: number, screen: string, text: string][]>

/** What `practice/<page>/index.ts` exports. */
export interface PageFolder {
  /** A handler for each path. */
  service?: object
  /** Without it, all staff and no pupils can open the page. */
  roles?: Roles
  todos?: ToDos
  /** The pages of the service, if there are several. By default the page with the folder's name. */
  pages?: string[]
}

const byPage = new Map<string, PageFolder>()

export const folderOf = (page: string) => byPage.get(page)
export const serviceAt = (port: string) => {
  const found = moduleCatalog.find((one) => String(one.port) === port)
  return found && byPage.get(found.page)?.service
}

const practice = join(import.meta.dirname, '..')
const folders = () => readdirSync(practice).filter((name) => existsSync(join(practice, name, 'index.ts')))

/** Loads the folders of all pages. */
export async function findPages() {
  const isFirst = !byPage.size
  for (const name of folders()) {
    const folder = (await import(`../${name}/index.ts`)) as PageFolder
    for (const page of folder.pages ?? [name]) {
      byPage.set(page, folder)
      if (folder.roles) roleTables[page] = folder.roles
    }
  }
  // Creates the people again, because their roles depend on the pages.
  if (isFirst) startAnew()
}
