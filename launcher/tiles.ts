import { moduleCatalog } from '../frame/modules'
import { everyone, showsTile as showsTileBy, staff, type TileRule } from '../frame/tiles'

/** Where the launcher differs from the other places with tiles. */
const rules: Record<string, TileRule> = {
  course: (viewer) => staff(viewer) && (viewer.state === 0 || viewer.type === 5),
  competition: everyone,
}

export const showsTile = (page: string, rule = rules[page]) => showsTileBy(page, rule)

/** The module of a number; of the two lunch-care pages the one for staff. */
export const moduleOfNumber = (programNo: string) =>
  moduleCatalog.find((one) => one.programNo === programNo && one.page !== 'student')

export const showsProgram = (programNo: string) => showsTile(moduleOfNumber(programNo)?.page ?? '')
