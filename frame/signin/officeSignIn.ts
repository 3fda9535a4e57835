import { reasonOf } from '../flow'
import { messengerKeys, setToken } from '../keys'
import type { ModuleRow } from '../modules'
import { passport, type QYSignInResult } from '../passport'
import { settings } from '../settings'
import { connectionText } from '../sui'
import { IsNullOrEmpty } from '../text'
import { deriveModuleTokens, storeUser } from './session'

// Sign-in inside the office messenger, for the pages that have a `QYPrefix`.

/** The authorisation hands this back unchanged. */
export const authorizeState = 18

/** Where the authorisation comes back to, with its code in the address. */
export const redirectUrl = () => `${location.origin}${location.pathname}#/redirect`

/** The messenger's own page that says who the user is; it comes back with a code. */
export function authorizeAddress({ appid = settings.corpId, back = redirectUrl(), connect = false } = {}) {
  const fields = new URLSearchParams({
    appid,
    redirect_uri: back,
    response_type: 'code',
    scope: 'snsapi_base',
    state: String(authorizeState),
    ...(connect && { connect_redirect: '1' }),
  })
  return `${settings.oauthAddress}/connect/oauth2/authorize?${fields}#wechat_redirect`
}

export function storeSignIn({ QYPrefix, tokenKey }: ModuleRow, result: QYSignInResult) {
  storeUser(result)
  const { authorizeToken, userId, customers } = messengerKeys(QYPrefix!)
  const values = {
    [tokenKey]: result.Token,
    [authorizeToken]: result.QYToken,
    [userId]: result.QYUserId,
    [customers]: result.IsEnterpriseCustomers,
  }
  for (const [key, value] of Object.entries(values)) if (!IsNullOrEmpty(value)) setToken(key, value)
}

/** Stores what the user may open here and what he is called; says why when it can't. */
export async function loadModules() {
  const programs = await passport.request('CommonPassport/GetPrograms', {}, 'get')
  if (!programs) return connectionText
  if (!programs.IsPass) return reasonOf(programs)
  deriveModuleTokens(programs.ReturnObject)
  return undefined
}
