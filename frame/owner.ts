import { writing } from './busy'
import { readKey } from './keys'
import { onShow, visits } from './visits'

// Another user may sign in on the same phone while a page is open, in another tab. The page must then not go on with
// the data of the first user.

const user = () => readKey('Sys_UserId')
let owner: string | undefined

// Each tab has a session storage of its own, which stays when another user signs in. So it remembers its user.
export const ownerKey = 'Frame_Owner'
export const sessionOwner = () => sessionStorage.getItem(ownerKey)

/** Clears the session storage if it belongs to another user. A user who signs in again keeps it. */
function claimSession() {
  if (!user()) return
  if (![null, user()].includes(sessionOwner())) sessionStorage.clear()
  sessionStorage.setItem(ownerKey, user())
}

/** Stores which pages were opened since the last sign-in, see frame/draft.ts. */
export const openedKey = 'Frame_Opened'

/**
 * After a sign-in or sign-out on this page: forgets the visited screens, so that nobody can go back to another user's.
 */
export function takeOver() {
  if (onShow() && user() !== owner) visits.value = [onShow()!]
  owner = user()
  claimSession()
  sessionStorage.removeItem(openedKey)
}

/** Reloads the page if another user has signed in. Returns whether it does. */
export function changedHands() {
  if (owner === undefined || user() === owner) return false
  sessionStorage.removeItem(openedKey)
  history.replaceState(null, '', location.pathname)
  // Otherwise the browser would ask whether to leave the page.
  writing.value = false
  location.reload()
  return true
}

/** Calls `changedHands` when the page becomes visible and when another tab changes the stored keys. */
export function watchOwner() {
  owner = user()
  claimSession()
  addEventListener('pageshow', changedHands)
  document.addEventListener('visibilitychange', changedHands)
  // A sign-in stores many keys, one after the other. The page reloads once all are there.
  let settled: ReturnType<typeof setTimeout> | undefined
  addEventListener('storage', () => {
    clearTimeout(settled)
    settled = setTimeout(changedHands, 1000)
  })
}
