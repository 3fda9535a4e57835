import { moments } from './busy'
import { toast } from './flow'
import { accepted } from './fresh'
import { moduleOf, passportPort } from './modules'
import { opened } from './opened'
import { json, passportJson, withHeaders } from './request'
import { serviceBase, settings } from './settings'
import { takeEarlyAnswer } from './signin/earlyCheck'
import { pictureAddress } from './text'
import { onShow, whileOnShow } from './visits'

/**
 * The type of one path in service.ts: how its fields are sent (in the query, form-encoded, as JSON, or as a multipart
 * form with files), and whether the service returns a list (`row`) or one thing (`object`).
 */
export type Call = ({ get: object } | { form: object } | { json: object } | { files: object }) & {
  row?: unknown
  object?: unknown
}
/** For paths without fields. */
export type None = Record<string, never>

export interface ResponseEnvelope<C = unknown> {
  IsPass: boolean
  Desc: string
  ReturnObject: C extends { object: infer O } ? O | null : null
  /** The list. Some services return it in `ReturnObject`; it is moved here. */
  ReturnList: C extends { row: infer R } ? R[] | null : null
  Status?: number
  StatusCode?: string
  /** Number of rows on all pages of a list. */
  Count?: number
}

/** The paths whose fields are sent in one of these ways. */
type PathOf<S, Way extends string> = {
  [P in keyof S & string]: S[P] extends { [W in Way]: { [K in W]: object } }[Way] ? P : never
}[keyof S & string]
type FieldsOf<C> = C extends { get: infer F } | { form: infer F } | { json: infer F } | { files: infer F } ? F : never
/** Fields can only be left out where the path takes none. */
type Arguments<C, Rest extends unknown[]> =
  None extends FieldsOf<C> ? [fields?: FieldsOf<C>, ...Rest] : [fields: FieldsOf<C>, ...Rest]

export const connectionText = '无法连接到服务器，请检查网络是否连接'
const timeOut = 30000
const noContent = { IsPass: false, Desc: '' }

/** Writes lists as `Ids[0]=7` and records as `List[0][UserId]=7`. An empty list adds nothing. */
function pairs(fields: object, within = ''): [string, string | Blob][] {
  return Object.entries(fields).flatMap(([key, value]: [string, unknown]) => {
    const name = within ? `${within}[${key}]` : key
    if (value instanceof Blob) return [[name, value]]
    return typeof value === 'object' && value !== null ? pairs(value, name) : [[name, String(value ?? '')]]
  })
}

/** Fields for a query or a form-encoded body, where a file writes nothing. */
export const formFields = (fields: object) =>
  new URLSearchParams(pairs(fields).filter((pair): pair is [string, string] => typeof pair[1] === 'string'))

async function send(address: string, request: RequestInit) {
  const response = await fetch(address, request)
  if (!response.ok) throw new Error(String(response.status))
  return response.text()
}

async function answerOf<C>(address: string, init: RequestInit, { quiet, ofPage }: SendOptions = {}) {
  const asker = ofPage ? undefined : onShow()
  // Between an accepted write and the next tap, what is loaded fails without a toast: that would read as if the write had
  // failed.
  const followsWrite = () => accepted.value > moments.tap
  const isSilent = quiet || followsWrite()
  const stop = new AbortController()
  const timer = setTimeout(() => stop.abort(), opened.value.timeOut ?? timeOut)
  let answer: ResponseEnvelope<C> | false
  try {
    const request = withHeaders(init, opened.value.module)
    const text = (await takeEarlyAnswer(address, request)) ?? (await send(address, { ...request, signal: stop.signal }))
    answer = JSON.parse(text || 'null') ?? noContent
  } catch {
    answer = false
  } finally {
    clearTimeout(timer)
  }
  const late = whileOnShow(asker)
  await late
  // If the user was away, the failure is outdated: the screen has sent the request again on their return.
  if (!answer && !isSilent && !late && !followsWrite()) toast(connectionText)
  // Services that put a list into `ReturnObject` may send an empty `ReturnList` beside it.
  if (answer && Array.isArray(answer.ReturnObject) && !answer.ReturnList?.length)
    answer.ReturnList = answer.ReturnObject as typeof answer.ReturnList
  return answer
}

export interface SendOptions {
  /** No toast when the service cannot be reached. */
  quiet?: boolean
  /**
   * For what belongs to the whole page: the answer doesn't wait until the screen that was visible at the request is
   * visible again.
   */
  ofPage?: boolean
}

/** Creates the functions that send requests to the service of a page. They return false when it can't be reached. */
export function createSui<S extends { [P in keyof S]: Call }>(page: string) {
  const base = () => serviceBase(page === 'index' ? passportPort : moduleOf(page).port)
  const chantCode = settings.tenantCode
  return {
    /** Base address of the service's stored pictures. */
    get ImgIP() {
      return base()
    },
    picture: (path: string | null | undefined) => pictureAddress(base(), path),

    /** Sends the fields in the query ("get") or as a form-encoded body ("post"). */
    request<P extends PathOf<S, 'get' | 'form'>>(
      path: P,
      fields: FieldsOf<S[P]>,
      method: S[P] extends { get: object } ? 'get' : 'post',
      options?: SendOptions,
    ) {
      const sent = formFields({ ...fields, chantCode })
      const address = `${base()}/${path}`
      return method === 'get'
        ? answerOf<S[P]>(`${address}?${sent}`, {}, options)
        : answerOf<S[P]>(address, { method: 'POST', body: sent }, options)
    },

    /** Sends the fields as JSON. */
    post<P extends PathOf<S, 'json'>>(path: P, ...[fields, options]: Arguments<S[P], [SendOptions?]>) {
      return answerOf<S[P]>(`${base()}/${path}`, json(fields ?? {}), options)
    },

    /** As `post`, and tells the service whether the request comes from the app. Only for the passport service. */
    pwdPost<P extends PathOf<S, 'json'>>(path: P, ...[fields]: Arguments<S[P], []>) {
      return answerOf<S[P]>(`${base()}/${path}`, passportJson(fields ?? {}))
    },

    /**
     * Sends the fields as a multipart form with files. `chantCode` comes first. Some services expect it elsewhere: there
     * put `chantCode: ''` among the fields.
     */
    postImg<P extends PathOf<S, 'files'>>(path: P, fields: FieldsOf<S[P]> & { chantCode?: '' }) {
      const form = new FormData()
      const all = 'chantCode' in fields ? { ...fields, chantCode } : { chantCode, ...fields }
      for (const [name, value] of pairs(all)) form.append(name, value)
      return answerOf<S[P]>(`${base()}/${path}`, { method: 'POST', body: form })
    },
  }
}
