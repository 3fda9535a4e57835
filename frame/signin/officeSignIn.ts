import { reasonOf } from '../flow'
import { messengerKeys, setToken } from '../keys'
import type { ModuleRow } from '../modules'
import { passport, type QYSignInResult } from '../passport'
import { settings } from '../settings'
import { connectionText } from '../sui'
import { IsNullOrEmpty } from '../text'
import { deriveModuleTokens, storeUser } from './session'

// Sign-in with the account of the office messenger, on pages with a `QYPrefix`: the page opens the messenger's
// authorisation page, which returns with a one-time code, and the passport service exchanges the code for tokens.

/** Sent to the authorisation page, which returns it unchanged. */
export const authorizeState = 18

/** The address that the authorisation page returns to. */
export const redirectUrl = () => `${location.origin}${location.pathname}#/redirect`

/** Address of the messenger's authorisation page. */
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

/** Loads the user's profile and modules and stores their keys. Returns the reason when that fails. */
export async function loadModules() {
  const programs = await passport.request('CommonPassport/GetPrograms', {}, 'get')
  if (!programs) return connectionText
  if (!programs.IsPass) return reasonOf(programs)
  deriveModuleTokens(programs.ReturnObject)
  return undefined
}
