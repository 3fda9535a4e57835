import type { HistoryState } from 'vue-router'
import type { Id } from './text'

// Some services return a thing without its name. Then the list that opens the thing's screen passes the name in the
// history entry. It stays there after a page reload, and the address doesn't change.

type Line = string | null | undefined

/** Names the thing with this id: `router.push({ name, query: { id }, state: about(id, row.CourseName) })`. */
export const about = (id: Id, ...lines: Line[]): HistoryState => ({
  about: { id: String(id), text: lines.filter(Boolean).join('\n') },
})

/**
 * The text that was passed for the thing with this id, to show in `<h2 class="card">`. Call it in the setup of the screen.
 * The text is empty if the screen was opened in another way, such as by its address.
 */
export function headlineOf(id: Id) {
  const passed = (history.state as { about?: { id: string; text: string } } | null)?.about
  return passed?.id === String(id) ? passed.text : ''
}
