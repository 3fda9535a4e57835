import { IsNullOrEmpty } from './text'

// Each page is an application of its own. Data for other pages is in the local storage, as texts, or in the address.

export const getToken = (key: string) => localStorage.getItem(key)
export const setToken = (key: string, value: unknown) => localStorage.setItem(key, String(value))
export const removeToken = (...keys: string[]) => keys.forEach((key) => localStorage.removeItem(key))
/** True when the key holds any text. */
export const isLogin = (key: string) => Boolean(getToken(key))
/** The stored text; an empty one when the key is missing or holds "undefined" or "null". */
export const readKey = (key: string) => {
  const value = getToken(key)
  return IsNullOrEmpty(value) ? '' : value
}

export const ClientType = { messenger: 1, officeMessenger: 2, app: 4 } as const
export const applicationType = () => Number.parseInt(getToken('ApplicationType') ?? '', 10)

/** Stores which client the page runs in. A plain browser counts as the app. */
export function clientEnvironment(userAgent = navigator.userAgent) {
  const agent = userAgent.toLowerCase()
  const inMessenger = agent.includes('micromessenger')
  const type = !inMessenger
    ? ClientType.app
    : agent.includes('wxwork')
      ? ClientType.officeMessenger
      : ClientType.messenger
  setToken('ApplicationType', type)
}

/** Keys that a page stores when it signs in inside the office messenger. */
export const messengerKeys = (QYPrefix: string) => ({
  authorizeToken: `${QYPrefix}_AuthorizeToken`,
  userId: `${QYPrefix}_QYUserId`,
  customers: `${QYPrefix}_IsEnterpriseCustomers`,
})
