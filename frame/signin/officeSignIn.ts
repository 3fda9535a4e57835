import { messengerKeys, setToken } from '../keys'
import type { ModuleRow } from '../modules'
import type { QYSignInResult } from '../passport'
import { settings } from '../settings'
import { IsNullOrEmpty } from '../text'

// Sign-in inside the office messenger, for the pages that have a `QYPrefix`.

/** The authorisation hands this back unchanged. */
export const authorizeState = 18

/** Where the authorisation comes back to, with its code in the address. */
export const redirectUrl = () => `${location.origin}${location.pathname}#/redirect`

export function authorizeAddress() {
  const fields = new URLSearchParams({
    appid: settings.corpId,
    redirect_uri: redirectUrl(),
    response_type: 'code',
    scope: 'snsapi_base',
    state: String(authorizeState),
  })
  return `${settings.oauthAddress}/connect/oauth2/authorize?${fields}#wechat_redirect`
}

export function storeSignIn({ QYPrefix, tokenKey }: ModuleRow, result: QYSignInResult) {
  const { authorizeToken, userId, customers } = messengerKeys(QYPrefix!)
  const values = {
    Login_TOKEN: result.Token,
    [tokenKey]: result.Token,
    Sys_UserName: result.UserName,
    Sys_UserId: result.UserId,
    [authorizeToken]: result.QYToken,
    [userId]: result.QYUserId,
    [customers]: result.IsEnterpriseCustomers,
  }
  for (const [key, value] of Object.entries(values)) if (!IsNullOrEmpty(value)) setToken(key, value)
}
