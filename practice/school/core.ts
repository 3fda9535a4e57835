import { addDays, formatDate, readDate } from '../../frame/date'
import { sameId } from '../../frame/text'
import type { Person } from './people'

// What every service of the practice school is made of.

/** Whatever way fields were sent, they arrive as texts; a file arrives as the path it was stored under. */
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

/** One function a path. What it returns is the list or the thing answered; returning nothing means "done". */
export type Handlers<S> = {
  [P in keyof S]: (fields: FieldsOf<S[P]>, who: Person) => Answer<S[P]> | Promise<Answer<S[P]>>
}

/** The service says no, and why. */
export class Refusal extends Error {
  constructor(
    desc: string,
    readonly more: { Status?: number; StatusCode?: string } = {},
  ) {
    super(desc)
  }
}

/** The row with this id. Whoever asks for one that isn't there is told so. */
export function byId<T extends { Id: string | number }>(rows: T[], id: string | number | undefined, missing: string) {
  const found = rows.find(({ Id }) => sameId(Id, id))
  if (!found) throw new Refusal(missing)
  return found
}

/** An answer with more to it than its list or thing; made by the two functions below, which handlers return as they would the bare one. */
export class Envelope {
  constructor(readonly fields: object) {}
}
const enveloped = <T>(fields: object) => new Envelope(fields) as T
/** Says yes and something more, such as the `Count` of all rows. */
export const passed = <T>(result: T, more: { Desc?: string; StatusCode?: string; Count?: number }) =>
  enveloped<T>({ ...envelopeOf(result), ...more })
/** For services that put a list where others put the one thing asked for. */
export const inObject = <T>(list: T[]) => enveloped<T[]>({ ReturnObject: list })

/** Where a result stands in the answer. */
export function envelopeOf(result: unknown): object {
  if (result instanceof Envelope) return result.fields
  return Array.isArray(result) ? { ReturnList: result } : { ReturnObject: result ?? null }
}

/** An answer that is a bare text and no envelope. */
export class PlainText {
  constructor(readonly text: string) {}
}

/** Where the school is reached, for the addresses that services hand out whole. */
export const reached = { origin: '' }

const beginnings: (() => void)[] = []

/** State that a reset starts anew. It is made when somebody first asks for it: services may build on each other in any order. */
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

/** Rows of one page, counted from 1; page 0 asks for all of them. */
export function pageOf<T>(rows: T[], pageIndex: string | undefined, size = 10) {
  const index = Number(pageIndex ?? 0)
  return index > 0 ? rows.slice((index - 1) * size, index * size) : rows
}

let lastId = 1000
export const newId = () => String((lastId += 1))

const clock = seeded(() => ({ ahead: 0 }))
export const now = () => new Date(Date.now() + clock.ahead)
/** For stories that happen at another hour or day; a reset brings the present back. */
export const setClock = (at: string) => (clock.ahead = Number(readDate(at)) - Date.now())

/** A day or moment counted from today, as the services write it: "2027-01-02T08:30:00". */
export const moment = (days: number, time = '00:00') => `${formatDate('y-m-d', addDays(now(), days))}T${time}:00`

/** The present moment in the same form. */
export const rightNow = () => moment(0, formatDate('h:i', now()))

/** Rich texts arrive escaped once. */
export const unescaped = (text: string) =>
  text
    .replace(/&nbsp;/g, '\u00A0')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&amp;/g, '&')
