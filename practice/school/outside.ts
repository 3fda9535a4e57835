import type { ServerResponse } from 'node:http'
import { newId } from './core'
import { people } from './people'
import { script } from './scripts'

const html = (body: string) => `<!doctype html>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<style>
  body { margin: 0 auto; max-width: 480px; padding: 24px; font: 16px/1.6 sans-serif; }
  a { display: block; margin: 12px 0; padding: 12px 16px; border-radius: 8px; color: #1f2329; background: #f0f3f8; }
</style>
${body}`

/** Mock of the office messenger's authorisation page. The user chooses a person, and the page returns with a code. */
function authorize(address: URL) {
  const back = new URL(address.searchParams.get('redirect_uri') ?? '/', address)
  back.searchParams.set('state', address.searchParams.get('state') ?? '')
  const links = people()
    .filter(({ account, UserCode }) => account !== UserCode.toLowerCase())
    .map(({ account, UserName, DepartName }) => {
      back.searchParams.set('code', `practice-${account}-${newId()}`)
      return `<a href="${back.href}">${UserName}（${account}，${DepartName}）</a>`
    })
  return html(`<h1>企业微信登录</h1>${links.join('')}`)
}

const files: Record<string, (address: URL) => string | Promise<string>> = {
  // Without this the browser would request a favicon.
  '/practice/blank': () => '<link rel="icon" href="data:," />',
  '/practice/oauth/connect/oauth2/authorize': authorize,
  '/practice/map.js': () => script('map/script.ts'),
  '/practice/messenger.js': () => script('messenger.ts'),
}

/** Mocks of external services: the office messenger's sign-in and script, and the map. */
export async function outside(address: URL, response: ServerResponse) {
  const file = files[address.pathname]
  if (!file) return false
  response.setHeader('Content-Type', `text/${address.pathname.endsWith('.js') ? 'javascript' : 'html'}; charset=utf-8`)
  response.end(await file(address))
  return true
}
