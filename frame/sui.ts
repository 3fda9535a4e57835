import { toast } from './flow'
import { moduleOf, passportPort } from './modules'
import { opened } from './opened'
import { json, passportJson, withHeaders } from './request'
import { serviceBase, settings } from './settings'
import { takeEarlyAnswer } from './signin/earlyCheck'
import { pictureAddress } from './text'
import { onShow, whileOnShow } from './visits'

/**
 * What a service contract says of one path: how its fields are sent (in the query, form-encoded, as JSON, or with files
 * as a multipart form), and whether a list (row) or one thing (object) is answered.
 */
export type Call = ({ get: object } | { form: object } | { json: object } | { files: object }) & {
  row?: unknown
  object?: unknown
}
/** The fields of a path that takes none. */
export type None = Record<string, never>

export interface ResponseEnvelope<C = unknown> {
  IsPass: boolean
  Desc: string
  ReturnObject: C extends { object: infer O } ? O | null : null
  /** Every list is found here, whichever field its service puts it into. */
  ReturnList: C extends { row: infer R } ? R[] | null : null
  Status?: number
  StatusCode?: string
  /** How many rows all pages of a list have. */
  Count?: number
}

/** The paths that are sent in one of these ways. */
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

/** Lists and records as `Ids[0]=7` and `List[0][UserId]=7`; an empty list writes nothing. */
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
  // A failure from before the user came back is outdated: the screen has asked again.
  if (!answer && !quiet && !late) toast(connectionText)
  // Services that put a list into `ReturnObject` may send an empty `ReturnList` beside it.
  if (answer && Array.isArray(answer.ReturnObject) && !answer.ReturnList?.length)
    answer.ReturnList = answer.ReturnObject as typeof answer.ReturnList
  return answer
}

export interface SendOptions {
  /** No toast when the service cannot be reached. */
  quiet?: boolean
  /** For what belongs to the whole page: the answer doesn't wait for the screen that was visible when it was asked. */
  ofPage?: boolean
}

/** The requests of one service. Each answers the envelope, or false after the connection toast. */
export function createSui<S extends { [P in keyof S]: Call }>(page: string) {
  const base = () => serviceBase(page === 'index' ? passportPort : moduleOf(page).port)
  const chantCode = settings.tenantCode
  return {
    /** Prefix of the service's stored pictures. */
    get ImgIP() {
      return base()
    },
    picture: (path: string | null | undefined) => pictureAddress(base(), path),

    /** Fields as the query ("get") or as a form-encoded body ("post"). */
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

    /** Fields as a JSON body. */
    post<P extends PathOf<S, 'json'>>(path: P, ...[fields, options]: Arguments<S[P], [SendOptions?]>) {
      return answerOf<S[P]>(`${base()}/${path}`, json(fields ?? {}), options)
    },

    /** As `post`; inside the app the service is told so. For the passport service. */
    pwdPost<P extends PathOf<S, 'json'>>(path: P, ...[fields]: Arguments<S[P], []>) {
      return answerOf<S[P]>(`${base()}/${path}`, passportJson(fields ?? {}))
    },

    /**
     * Fields as a multipart form; files keep their names. `chantCode` is sent first, unless the fields name it: then it
     * keeps its place among them.
     */
    postImg<P extends PathOf<S, 'files'>>(path: P, fields: FieldsOf<S[P]> & { chantCode?: '' }) {
      const form = new FormData()
      const all = 'chantCode' in fields ? { ...fields, chantCode } : { chantCode, ...fields }
      for (const [name, value] of pairs(all)) form.append(name, value)
      return answerOf<S[P]>(`${base()}/${path}`, { method: 'POST', body: form })
    },
  }
}
