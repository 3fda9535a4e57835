import { Refusal } from './core'

// Real services answer some ids as numbers and others as texts, and take them back in JSON bodies only as they answered
// them. This school does the same: an even id is a number, an odd one a text, whatever its handler returns.

/** An id in the form in which the services return it, for tests that check requests. */
export const asAnswered = (id: unknown) => (Number(id) % 2 ? String(id) : Number(id))
const isWhole = (value: unknown) => /^[1-9]\d*$/.test(String(value))
const isId = (field: string) => /(^|[a-z])Id$/.test(field)

/** Converts the ids of an answer to this form. */
export function withIds(value: unknown, field = ''): unknown {
  if (Array.isArray(value)) return value.map((one) => withIds(one, field))
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([name, inner]) => [name, withIds(inner, name)]))
  return isId(field) && isWhole(value) ? asAnswered(value) : value
}

/** Paths that take every id as a text. */
const textPaths = ['LeagueCommon/DealApplyMessage']
/** Fields that are always sent as texts. */
const textFields = ['GradeId']

/**
 * Refuses a JSON body with an id in the wrong form. Only lists of several are checked: a single id may come from the
 * address of a screen, where it is always a text.
 */
export function checkIds(path: string, value: unknown, field = '', listed = false): void {
  if (textPaths.includes(path) || textFields.includes(field)) return
  if (Array.isArray(value)) value.forEach((one) => checkIds(path, one, field, listed || value.length > 1))
  else if (value && typeof value === 'object')
    Object.entries(value).forEach(([name, inner]) => checkIds(path, inner, name, listed))
  else if (listed && /Id(s|List)?$/.test(field) && isWhole(value) && value !== asAnswered(value))
    throw new Refusal(`${field} ${JSON.stringify(value)}: 编号格式错误`)
}
