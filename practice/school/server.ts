/*
 * Answers the calls of the practice school's services over HTTP and serves the built client from
 * the same origin. A request goes to answerSchool first, which takes service calls, a reset and
 * what `outside` answers; when it returns false, openSchool hands the request to serveFile. For a
 * service call, serve finds the handler by port and path, has the query or body turned into one
 * record of fields, finds the person by the token header and sends the result as JSON in an
 * envelope. A Refusal becomes an ordinary answer with IsPass false, while other errors end as
 * status 500 in openSchool. The pages are found before a service is looked up.
 */
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { extname, join, normalize } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import { passportPort } from '../../frame/modules'
import { envelopeOf, PlainText, reached, Refusal, startAnew } from './core'
import { checkIds, withIds } from './ids'
import { outside } from './outside'
import { findPages, serviceAt } from './pages'
import { guest, passportService, personOfToken } from './passport'
import type { Person } from './people'
import { pictureFiles, storedFile, storeFile } from './files'

type Handler = (fields: object, who: Person) => unknown

/**
 * Content types by file extension, with the dot. serveFile sends files with other extensions as
 * application/octet-stream.
 */
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.pdf': 'application/pdf',
  '.json': 'application/json',
  '.bcmap': 'application/octet-stream',
  '.wasm': 'application/wasm',
}

async function bodyOf(request: IncomingMessage) {
  // The parts stay bytes until all have arrived, because a Chinese character can be split between
  // two parts and a form may hold binary files.
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  return Buffer.concat(parts)
}

type Sent = string | { [name: string]: Sent }

/** Parses `Ids[0]=7` and `List[0][UserId]=7` into lists and records. */
export function readFields(sent: Iterable<[string, string]>) {
  // Without a prototype, a field named `__proto__` or `toString` can do no harm.
  const record = (): { [name: string]: Sent } => Object.create(null)
  const read = record()
  for (const [name, value] of sent) {
    // `List[0][UserId]` splits into `List`, `0`, `UserId` and an empty text after the last
    // bracket, which the filter drops. The last key takes the value; those before it lead through
    // nested records.
    const path = name.split(/[[\]]+/).filter(Boolean)
    const last = path.pop() ?? ''
    let at = read
    for (const key of path) {
      const inner = at[key]
      // A text already stored under this key gives way to a record: `a=1` followed by `a[b]=2`
      // leaves just `b` in `a`. When a name is repeated, its last value stays.
      at = at[key] = typeof inner === 'object' ? inner : record()
    }
    at[last] = value
  }
  return withLists(read) as object
}

/**
 * Works from the inside out and turns a record whose keys are all digits into a list. Such integer
 * keys are enumerated in ascending order, so `Ids[2]=9` sent before `Ids[0]=7` gives 7, 9: the
 * order of sending doesn't matter and gaps close up.
 */
function withLists(value: Sent): unknown {
  if (typeof value === 'string') return value
  const entries = Object.entries(value).map(([key, inner]): [string, unknown] => [key, withLists(inner)])
  // `every` is true for an empty record, so the length test keeps a request without fields a
  // record.
  const isList = entries.length > 0 && entries.every(([key]) => /^\d+$/.test(key))
  return isList ? entries.map(([, inner]) => inner) : Object.fromEntries(entries)
}

/** Converts all values of a JSON body to texts, as in other requests. */
function asTexts(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(asTexts)
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, asTexts(inner)]))
  // Null becomes an empty text, but 0 and false become `0` and `false`.
  return String(value ?? '')
}

async function fieldsOf(request: IncomingMessage, address: URL, path: string): Promise<object> {
  if (request.method === 'GET') return readFields(address.searchParams)
  const body = await bodyOf(request)
  const type = request.headers['content-type'] ?? ''
  if (type.includes('json')) {
    const sent: unknown = JSON.parse(body.toString())
    // The ids are checked before the conversion, since afterwards the number 7 and the text `7`
    // would look the same.
    checkIds(path, sent)
    return asTexts(sent) as object
  }
  if (!type.includes('multipart')) return readFields(new URLSearchParams(body.toString()))
  // A Response can parse a multipart body, but needs the original content type, which holds the
  // boundary between the parts.
  const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
  // Each file is stored and replaced by the text that storeFile gives for it, so handlers receive
  // texts here too. Promise.all keeps the order of the fields, whichever file is stored first.
  const entries = await Promise.all(
    [...form].map(async ([name, value]): Promise<[string, string]> => [
      name,
      typeof value === 'string' ? value : await storeFile(value),
    ]),
  )
  return readFields(entries)
}

function sendJson(response: ServerResponse, answer: object) {
  response.setHeader('Content-Type', 'application/json; charset=utf-8')
  response.end(JSON.stringify(answer))
}

async function serve(request: IncomingMessage, response: ServerResponse, address: URL, port: string, path: string) {
  const service = port === String(passportPort) ? passportService : serviceAt(port)
  // Searching the service's own entries, instead of indexing it by path, keeps a path such as
  // `constructor` from finding an inherited member.
  const handler = (Object.entries(service ?? {}) as [string, Handler][]).find(([name]) => name === path)?.[1]
  if (!handler) {
    // A path without a handler may still name a stored file or a picture.
    const file = storedFile(decodeURIComponent(path)) ?? (await pictureFiles(path))
    // A path with an extension counts as a missing file and gets a plain 404; without one it is
    // probably a call that lacks a handler, so it is logged.
    if (!file && !extname(path)) console.error(`The practice school has no handler for port ${port}, ${path}`)
    response.statusCode = file ? 200 : 404
    if (file) response.setHeader('Content-Type', file.type)
    return response.end(file?.bytes)
  }
  try {
    const token = String(request.headers.token ?? '')
    const who = personOfToken(token) ?? guest(path)
    const result = await handler(await fieldsOf(request, address, path), who)
    if (result instanceof PlainText) return response.end(result.text)
    // The fields of envelopeOf come last, so they can replace the default IsPass and Desc.
    sendJson(response, withIds({ IsPass: true, Desc: '', ...envelopeOf(result) }) as object)
  } catch (error) {
    // The user has left the page while it was sending.
    if (error === request.errored) return
    if (!(error instanceof Refusal)) throw error
    sendJson(response, { IsPass: false, Desc: error.message, ...error.more })
  }
}

const notFound = '<!doctype html><meta charset="utf-8"><title>404</title><h1>404</h1><p>没有这个页面。'

const zip = promisify(gzip)
/** Compressed files. Each is compressed only once, because files of a build never change. */
const zipped = new Map<string, Promise<Buffer>>()
const zippedFile = async (file: string) => zip(await readFile(file))

/** The security policy that the README recommends. Browser tests run under it. */
const policy = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self'",
  "img-src 'self' data: blob:",
  "connect-src 'self'",
  "worker-src 'self'",
  "frame-ancestors 'none'",
].join('; ')

async function serveFile(request: IncomingMessage, response: ServerResponse, folder: string, path: string) {
  const asked = join(folder, normalize(path === '/' ? '/index.html' : decodeURIComponent(path)))
  // `/login` finds `login.html`, because a candidate needs an extension. That also passes over
  // folders, which exist but can't be read as files.
  const file = [asked, `${asked}.html`].find((one) => one.startsWith(folder) && extname(one) && existsSync(one))
  if (!file) {
    response.writeHead(404, { 'Content-Type': types['.html'] })
    return response.end(notFound)
  }
  const lasting = path.startsWith('/assets/')
  response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream')
  // Browsers may keep assets for a year without asking; other files must be checked again before
  // each reuse.
  response.setHeader('Cache-Control', lasting ? 'max-age=31536000, immutable' : 'no-cache')
  // Tells caches to keep the compressed and the plain answer apart.
  response.setHeader('Vary', 'Accept-Encoding')
  if (extname(file) === '.html') response.setHeader('Content-Security-Policy', policy)
  if (!/\bgzip\b/.test(String(request.headers['accept-encoding']))) return response.end(await readFile(file))
  // The map holds the promise, not the finished bytes, so requests that arrive during the
  // compression share it.
  if (lasting && !zipped.has(file)) zipped.set(file, zippedFile(file))
  response.setHeader('Content-Encoding', 'gzip')
  response.end(await (zipped.get(file) ?? zippedFile(file)))
}

/** Answers requests to the practice school. Returns false for all others. */
export async function answerSchool(request: IncomingMessage, response: ServerResponse) {
  await findPages()
  const address = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`)
  // `/service/470/a/B` gives port `470` and path `a/B`. For other addresses both stay undefined.
  const [, port, path] = /^\/service\/(\d+)\/+(.*)$/.exec(address.pathname) ?? []
  reached.origin = address.origin
  if (port !== undefined && path !== undefined) {
    // The services share the client's origin, so a script in an uploaded file could read the sign-in tokens.
    response.setHeader('Content-Security-Policy', "default-src 'none'")
    response.setHeader('X-Content-Type-Options', 'nosniff')
    await serve(request, response, address, port, path)
  } else if (address.pathname === '/practice/reset' && request.method === 'POST') {
    startAnew()
    response.end()
  } else if (!(await outside(address, response))) return false
  return true
}

/**
 * Starts the practice school and serves the built client. Port 0 uses any free port. By default only this machine can
 * connect.
 */
export async function openSchool(folder: string, port = 0, host = '127.0.0.1') {
  await findPages()
  const server = createServer(async (request, response) => {
    try {
      if (!(await answerSchool(request, response)))
        await serveFile(request, response, folder, new URL(request.url ?? '/', 'http://localhost').pathname)
    } catch (error) {
      console.error(request.method, request.url, error)
      response.statusCode = 500
      response.end()
    }
  })
  // The port can be read only once the server listens, above all for port 0, where the system
  // chooses it.
  await new Promise<void>((resolve) => server.listen(port, host, resolve))
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: () => {
      // `close` alone waits for open connections to end.
      server.closeAllConnections()
      server.close()
    },
  }
}
