import { moduleCatalog } from '../frame/modules'
import { everyone, showsTile as showsTileBy, staff, type TileRule } from '../frame/tiles'

/** Who sees a tile on the launcher, where that differs from the shared rules in `frame/tiles.ts`. */
const rules: Record<string, TileRule> = {
  course: (viewer) => staff(viewer) && (viewer.state === 0 || viewer.type === 5),
  competition: everyone,
}

export const showsTile = (page: string, rule = rules[page]) => showsTileBy(page, rule)

/** Looks a module up by its number. Lunch care has two pages with one number: the one for staff is returned. */
export const moduleOfNumber = (programNo: string) =>
  moduleCatalog.find((one) => one.programNo === programNo && one.page !== 'student')

export const showsProgram = (programNo: string) => showsTile(moduleOfNumber(programNo)?.page ?? '')
