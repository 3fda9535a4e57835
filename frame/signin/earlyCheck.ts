import { applicationType, clientEnvironment, ClientType, getToken } from '../keys'
import { moduleCatalog, passportPort } from '../modules'
import { passportJson, withHeaders } from '../request'
import { serviceBase } from '../settings'

// Every page begins with a check of the stored sign-in. The page file loads this module before all others, so that the
// check is under way while the rest of the code arrives. The screen that needs the answer sends its request as usual;
// `sui.ts` then finds here that the same request has already been answered.

/** After this time the screen asks by itself. */
const timeOut = 10000

/** Addresses that open with the check. */
const checked = ['', '#/', '#/redirect', '#/login', '#/checkSystem']

let early: { request: string; answer: Promise<string | undefined> } | undefined

const identify = (address: string, { headers, body }: RequestInit) => JSON.stringify([address, headers, body])

/** The answer to this very request, if it was sent early and passed. It can be taken once. */
export function takeEarlyAnswer(address: string, init: RequestInit) {
  if (early?.request !== identify(address, init)) return undefined
  const { answer } = early
  early = undefined
  return answer
}

async function send(address: string, init: RequestInit) {
  const stop = new AbortController()
  const timer = setTimeout(() => stop.abort(), timeOut)
  try {
    const response = await fetch(address, { ...init, signal: stop.signal })
    const text = await response.text()
    return response.ok && JSON.parse(text).IsPass ? text : undefined
  } catch {
    return undefined
  } finally {
    clearTimeout(timer)
  }
}

function start() {
  const page = /([^/]*)\.html$/.exec(location.pathname)?.[1] ?? 'index'
  const module = moduleCatalog.find((one) => one.page === page)
  clientEnvironment()
  const token = getToken(module?.tokenKey ?? 'Login_TOKEN')
  // Inside the office messenger the sign-in has steps of its own.
  if (!token || !checked.includes(location.hash) || applicationType() === ClientType.officeMessenger) return
  const address = `${serviceBase(passportPort)}/CommonPassport/IsLogin`
  const init = withHeaders(passportJson({ token }), module)
  early = { request: identify(address, init), answer: send(address, init) }
}

try {
  start()
} catch {
  // The browser forbids storage: `startPage` tells the user.
}
