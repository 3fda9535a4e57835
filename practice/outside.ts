import type { ServerResponse } from 'node:http'

/** Stands in for what only exists outside: the sign-in of the office messenger, the map and the messenger's script. */
export function outside(address: URL, response: ServerResponse): boolean {
  if (address.pathname === '/practice/blank') {
    response.setHeader('Content-Type', 'text/html')
    response.end()
    return true
  }
  if (address.pathname === '/practice/oauth/connect/oauth2/authorize') {
    const back = new URL(address.searchParams.get('redirect_uri') ?? '/', address)
    back.searchParams.set('code', 'practice-teacher')
    back.searchParams.set('state', address.searchParams.get('state') ?? '')
    response.statusCode = 302
    response.setHeader('Location', back.href)
    response.end()
    return true
  }
  return false
}
