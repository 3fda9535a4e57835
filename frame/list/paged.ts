import type { PageOfRows } from '../answer'

export interface ListSettings<Row> {
  /** Loads one page of rows; the first is 1. */
  load: (pageIndex: number, tab: number) => Promise<PageOfRows<Row> | false>
  /** Each tab has a list of its own. */
  tabs?: readonly string[]
  /** The first page has all rows, so no further one is loaded. */
  whole?: boolean
  /** The screen edits the rows itself, so they are never refreshed. */
  edited?: boolean
  /** What else the rows depend on, such as a filter: when it changes, they are removed and loaded again. */
  question?: unknown
  /** Text of the wait overlay while the first page loads; without it the list shows a line of its own. */
  wait?: string
  /** Text of an empty list. */
  empty?: string
  /**
   * A refused reload shows the reason below the list. `empty` also removes the rows, `keep` leaves them, and `tell`
   * removes them and shows a toast.
   */
  refused?: 'empty' | 'keep' | 'tell'
  /** Pulling the list down loads the first page again, or `all` that were loaded. */
  pulls?: 'first' | 'all'
  /** The user is working with the rows: they aren't refreshed after an absence. */
  held?: boolean
}

/** What a template ref of a list offers. */
export interface ListOnShow<Row = unknown> {
  /** Starts again from the first page. */
  reload: () => void
  rows: Row[]
}
