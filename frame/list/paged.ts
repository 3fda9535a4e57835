import type { PageOfRows } from '../answer'

export interface ListSettings<Row> {
  /** Asks for one page of rows, counted from 1. */
  load: (pageIndex: number, tab: number) => Promise<PageOfRows<Row> | false>
  /** One list a tab. */
  tabs?: readonly string[]
  /** The first answer holds all rows. */
  whole?: boolean
  /** The screen changes the rows: they aren't asked for afresh when the user comes back. */
  edited?: boolean
  /** What else the rows depend on, such as a filter: when it changes, they vanish and are asked for anew. */
  question?: unknown
  /** Text of the wait overlay over a first page; without it the list shows by itself that it loads. */
  wait?: string
  /** Text of an empty list. */
  empty?: string
  /** What a refused first page does beside saying why in its place: empties the list, keeps it, or tells it as well. */
  refused?: 'empty' | 'keep' | 'tell'
}

/** What a screen can do with a list that it holds by a template ref. */
export interface ListOnShow<Row = unknown> {
  reload: () => void
  rows: Row[]
}
