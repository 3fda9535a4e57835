import { formatDate } from './date'
import { opened } from './opened'
import { onShow } from './visits'

// Remembers writes that got no answer, also over a page reload. The service may have stored them, so the next question on
// the same screen says so, and the form keeps its entries.

const storeKey = 'Frame_Unanswered'
const today = () => formatDate('y-m-d', new Date())
/** The day of the write, by screen. */
const read = () => JSON.parse(sessionStorage.getItem(storeKey) ?? '{}') as Record<string, string>
const store = (notes: Record<string, string>) => sessionStorage.setItem(storeKey, JSON.stringify(notes))

/** The address of the visible screen. Its query names the document or item that the screen is about. */
export const screenHere = () => `${opened.value.name}#${onShow()?.path}`

export const isUnanswered = (screen = screenHere()) => read()[screen] === today()
export const noteUnanswered = () => store({ ...read(), [screenHere()]: today() })
/** The write was answered, or the user has seen what the service has stored. */
export function forgetUnanswered() {
  const { [screenHere()]: known, ...others } = read()
  if (known) store(others)
}
