import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { moduleCatalog } from '../../frame/modules'
import { startAnew } from './core'
import { roleTables, type Roles } from './people'

/** What waits for whom on a page, by account; the newest first. */
export type ToDos = Record<string, [daysAgo: number, screen: string, text: string][]>

/** What `practice/<page>/index.ts` exports. */
export interface PageFolder {
  /** One function a path. */
  service?: object
  /** Without it everybody of the staff may enter. */
  roles?: Roles
  todos?: ToDos
  /** The pages of a service that has several; else the folder is named for its one page. */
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

/** Finds the folders of all pages, so that a new one is listed nowhere. */
export async function findPages() {
  const isFirst = !byPage.size
  for (const name of folders()) {
    const folder = (await import(`../${name}/index.ts`)) as PageFolder
    for (const page of folder.pages ?? [name]) {
      byPage.set(page, folder)
      if (folder.roles) roleTables[page] = folder.roles
    }
  }
  // People know their roles from now on.
  if (isFirst) startAnew()
}
