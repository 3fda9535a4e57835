/** Stored values are texts, so a missing one may read back as "undefined" or "null". */
export function IsNullOrEmpty(value: unknown): value is '' | null | undefined {
  return value === undefined || value === null || value === '' || value === 'undefined' || value === 'null'
}

/** Services return some ids as numbers and some as texts, and accept them only in the same form. */
export type Id = number | string

/**
 * Tag for texts that contain values of a service: filled`地点：${row.PlaceName}`. A missing value leaves nothing instead of
 * "null", and a text whose values are all missing is empty.
 */
export function filled(texts: TemplateStringsArray, ...values: (string | number | null | undefined)[]) {
  const shown = values.map((value) => (IsNullOrEmpty(value) ? '' : value))
  return shown.every((value) => value === '') ? '' : String.raw({ raw: texts }, ...shown)
}

/** Compares ids, of which one may be a number and the other a text. */
export const sameId = (a: unknown, b: unknown) => String(a) === String(b)

/** Whether a list contains an id. */
export const hasId = (ids: readonly unknown[], id: unknown) => ids.some((one) => sameId(one, id))

/** Whether a joined text such as "12,123" contains an id: 12 and 123, but not 2. */
export function holdsId(joined: string | null | undefined, id: unknown) {
  return !IsNullOrEmpty(id) && (joined ?? '').split(/[^0-9A-Za-z-]+/).includes(String(id))
}

/** The last two characters of a name, for badges. */
export const subName = (name?: string | null) =>
  Array.from(name ?? '')
    .slice(-2)
    .join('')

/** Turns a table of texts into a function that returns the text of a code, or `other` if the table lacks it. */
export const wordOf =
  (words: Record<number, string>, other = '') =>
  (code?: number | string | null) =>
    words[code as number] ?? other

/** Chinese numeral for 1 to 12, as in "第三节". */
export const numeral = wordOf(['?', ...'一二三四五六七八九十', '十一', '十二'], '?')

export function formatMobile(text: string) {
  return isMobile(text) ? `${text.slice(0, 3)}****${text.slice(-4)}` : text
}

export const isMobile = (text: string) => /^1[3-9]\d{6}(\d{3}|\*{3})$/.test(text)
export const isFloat = (text: string) => /^\d*\.?\d{1,2}$/.test(text)
export const isNumber = (text: string) => /^\d+$/.test(text)
export const isEMail = (text: string) => /^[\w.-]+@([A-Za-z0-9-]+\.)+[A-Za-z0-9]{2,6}$/.test(text)

/** An amount with two decimals and a comma between thousands. */
export function rmoney(amount: number | string) {
  const [whole, decimals] = Number.parseFloat(String(amount)).toFixed(2).split('.')
  return decimals ? `${whole!.replace(/\B(?=(\d{3})+$)/g, ',')}.${decimals}` : 'NaN'
}

/** One digit after the point, cut off and not rounded. */
export function cutOutNumber(value: number) {
  const text = String(value)
  const point = text.indexOf('.')
  return point < 0 ? value : text.slice(0, point + 2)
}

export const fromCharCode = (place: number) => String.fromCharCode(65 + place)

export function unique(digits: number, prefix = 'kx') {
  return prefix + Date.now() + Array.from({ length: digits }, () => Math.floor(Math.random() * 10)).join('')
}

/** Removes duplicates and keeps the first of each. Records are compared by the field `key`. */
export function distinctList<T>(list: T[], key?: keyof T): T[] {
  const seen = new Set<string>()
  return list.filter((item) => {
    const text = String(key === undefined ? item : item[key])
    return !seen.has(text) && seen.add(text)
  })
}

/** Escapes HTML. Some services expect rich texts in this form. */
export function htmlEncode(text: string) {
  return text
    .replace(/&/g, '&amp;')
    .replace(/</g, '&lt;')
    .replace(/>/g, '&gt;')
    .replace(/\u00A0/g, '&nbsp;')
}

/** The plain text of HTML. Parsed in a separate document, so that no script runs and no picture loads. */
export function htmlDecode(markup: string) {
  return new DOMParser().parseFromString(markup, 'text/html').body.textContent ?? ''
}

/** Writes records as `[{Id:"7",ReMark:""}]`. Some services expect lists as a text in this form. */
export const looseList = (records: Record<string, string | number | boolean>[]) =>
  `[${records
    .map((record) => {
      const fields = Object.entries(record).map(([key, value]) => `${key}:"${String(value).replace(/["\\]/g, '\\$&')}"`)
      return `{${fields.join()}}`
    })
    .join()}]`

/** Returns an address only if it is relative, http or https. Others, such as `javascript:`, could run code. */
export function safeAddress(address: string | null | undefined) {
  if (IsNullOrEmpty(address)) return undefined
  try {
    const { protocol } = new URL(address, location.href)
    return protocol === 'http:' || protocol === 'https:' ? address : undefined
  } catch {
    return undefined
  }
}

/** Joins base address and path with exactly one "/". Complete addresses are returned unchanged. */
export function pictureAddress(base: string, path: string | null | undefined) {
  if (IsNullOrEmpty(path)) return ''
  return /^(https?:|data:|blob:)/i.test(path) ? path : `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`
}
