import { readKey } from './keys'
import { onShow, visits } from './visits'

// Whose page this is. Somebody else may sign in on the same phone while it is open.

const user = () => readKey('Sys_UserId')
let owner: string | undefined

// A tab keeps its session store while somebody else signs in in another one, so the store remembers its user.
const ownerKey = 'Frame_Owner'
export const sessionOwner = () => sessionStorage.getItem(ownerKey)

/** Empties the session store when it is another user's. Who has signed out may sign in again and go on. */
export function claimSession() {
  if (!user()) return
  if (![null, user()].includes(sessionOwner())) sessionStorage.clear()
  sessionStorage.setItem(ownerKey, user())
}

/** Pages that were opened since the last sign-in, see frame/draft.ts. */
export const openedKey = 'Frame_Opened'

/** After a sign-in or its end on this page itself: nobody steps back into the screens of another. */
export function takeOver() {
  if (onShow() && user() !== owner) visits.value = [onShow()!]
  owner = user()
  claimSession()
  sessionStorage.removeItem(openedKey)
}

/** Starts the page anew when it has become somebody else's, and says so. */
export function changedHands() {
  if (owner === undefined || user() === owner) return false
  sessionStorage.removeItem(openedKey)
  history.replaceState(null, '', location.pathname)
  location.reload()
  return true
}

/** Looks when the page is shown again, and when another one has changed the store. */
export function watchOwner() {
  owner = user()
  claimSession()
  addEventListener('pageshow', changedHands)
  document.addEventListener('visibilitychange', changedHands)
  // A sign-in stores more than the user: it should be whole before this page starts with it.
  let settled: ReturnType<typeof setTimeout> | undefined
  addEventListener('storage', () => {
    clearTimeout(settled)
    settled = setTimeout(changedHands, 1000)
  })
}
