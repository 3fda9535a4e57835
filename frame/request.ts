import { applicationType, ClientType, getToken, messengerKeys } from './keys'
import type { ModuleRow } from './modules'
import { settings } from './settings'

// Headers and bodies of requests. Not in sui.ts, because the early sign-in check needs them before Vue is loaded.

/** Headers of a module page's requests, or of the launcher's. They carry that page's token to every service. */
function headersOf(module?: ModuleRow): Record<string, string> {
  const type = applicationType()
  return {
    ChantCode: settings.tenantCode,
    Token: String(getToken(module?.tokenKey ?? 'Login_TOKEN')),
    ...(type === ClientType.app && { APP: 'true' }),
    ...(type === ClientType.officeMessenger &&
      module?.QYPrefix && { AuthorizeToken: String(getToken(messengerKeys(module.QYPrefix).authorizeToken)) }),
  }
}

export const withHeaders = (init: RequestInit, module?: ModuleRow): RequestInit => ({
  ...init,
  cache: 'no-store',
  headers: { ...headersOf(module), ...(init.headers as Record<string, string>) },
})

export const json = (fields: object, more: object = {}): RequestInit => ({
  method: 'POST',
  headers: { 'Content-Type': 'application/json' },
  body: JSON.stringify({ ...fields, chantCode: settings.tenantCode, ...more }),
})

/** Tells the passport service whether a request comes from the app. */
export const passportJson = (fields: object) => json(fields, applicationType() === ClientType.app ? { app: true } : {})
