import { addDays, formatDate, readDate } from '../../frame/date'
import { sameId } from '../../frame/text'
import type { Person } from './people'

// Helpers for the handlers of the practice school.

/**
 * The fields of a request as a handler gets them: all values are texts, and files are the paths they were stored under.
 */
export type Sent<T> = T extends Blob | string | number | boolean | null | undefined
  ? string
  : T extends (infer U)[]
    ? Sent<U>[]
    : { [K in keyof T]: undefined extends T[K] ? Sent<NonNullable<T[K]>> | undefined : Sent<T[K]> }

type FieldsOf<C> = C extends { get: infer F } | { form: infer F } | { json: infer F } | { files: infer F }
  ? Sent<F>
  : never
type Answer<C> = C extends { row: infer R }
  ? R[]
  : C extends { object: infer O }
    ? O | undefined
    : C extends { text: string }
      ? PlainText
      : void

/** One function for each path. It returns the list or the thing, or nothing if the answer has no content. */
export type Handlers<S> = {
  [P in keyof S]: (fields: FieldsOf<S[P]>, who: Person) => Answer<S[P]> | Promise<Answer<S[P]>>
}

/** Throw this to refuse a request with a reason. */
export class Refusal extends Error {
  constructor(
    desc: string,
    readonly more: { Status?: number; StatusCode?: string } = {},
  ) {
    super(desc)
  }
}

/** Finds a row by its id. Refuses the request with the text `missing` if there is none. */
export function byId<T extends { Id: string | number }>(rows: T[], id: string | number | undefined, missing: string) {
  const found = rows.find(({ Id }) => sameId(Id, id))
  if (!found) throw new Refusal(missing)
  return found
}

/** An answer with further fields. Handlers create it with `passed` or `inObject`. */
export class Envelope {
  constructor(readonly fields: object) {}
}
const enveloped = <T>(fields: object) => new Envelope(fields) as T
/** Returns a result with further fields, such as the `Count` of all rows. */
export const passed = <T>(result: T, more: { Desc?: string; StatusCode?: string; Count?: number }) =>
  enveloped<T>({ ...envelopeOf(result), ...more })
/** Returns a list in `ReturnObject`, as some services do. */
export const inObject = <T>(list: T[]) => enveloped<T[]>({ ReturnObject: list })

/** Puts a result into the field of the answer where the client expects it. */
export function envelopeOf(result: unknown): object {
  if (result instanceof Envelope) return result.fields
  return Array.isArray(result) ? { ReturnList: result } : { ReturnObject: result ?? null }
}

/** An answer that is plain text instead of JSON. */
export class PlainText {
  constructor(readonly text: string) {}
}

/** Address of the server, for answers that contain complete addresses. */
export const reached = { origin: '' }

const beginnings: (() => void)[] = []

/**
 * Data that is created again after a reset. It is created when first used, so that services can use each other's data
 * in any order.
 */
export function seeded<T extends object>(make: () => T): T {
  let made: T | undefined
  const state = () => (made ??= make())
  beginnings.push(() => (made = undefined))
  return new Proxy({} as T, {
    get: (_, key) => Reflect.get(state(), key),
    set: (_, key, value) => Reflect.set(state(), key, value),
  })
}
export const startAnew = () => beginnings.forEach((begin) => begin())

/** The rows of one page. The first page is 1; 0 returns all rows. */
export function pageOf<T>(rows: T[], pageIndex: string | undefined, size = 10) {
  const index = Number(pageIndex ?? 0)
  return index > 0 ? rows.slice((index - 1) * size, index * size) : rows
}

let lastId = 1000
export const newId = () => String((lastId += 1))

const clock = seeded(() => ({ ahead: 0 }))
export const now = () => new Date(Date.now() + clock.ahead)
/** Changes the school's time for tests that need another hour or day. A reset restores it. */
export const setClock = (at: string) => (clock.ahead = Number(readDate(at)) - Date.now())

/** A date relative to today in the services' format, "2027-01-02T08:30:00". */
export const moment = (days: number, time = '00:00') => `${formatDate('y-m-d', addDays(now(), days))}T${time}:00`

/** The current time in the same format. */
export const rightNow = () => moment(0, formatDate('h:i', now()))

/** Decodes rich texts, which the client sends escaped. */
export const unescaped = (text: string) =>
  text
    .replace(/&nbsp;/g, '\u00A0')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&amp;/g, '&')
