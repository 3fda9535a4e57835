import type { Answered, PageOfRows } from '../answer'

/** A person who has or has not done something. */
export interface MemberRow {
  /** What a reminder names this person by. */
  key: string
  name: string
  /** Address of the head image, empty for the default one; without it the badge of the name stands in its place. */
  picture?: string
  label: string
  /** Below the name. */
  lines: string[]
}

/** What the record's page settles; `id` names the record. */
export interface MemberStatusProps {
  tabs: [done: string, missing: string]
  /** Text of the button that reminds. */
  button: string
  /** Status 1 asks for those who have, 2 for those who have not. */
  load: (id: string, status: 1 | 2, pageIndex: number) => Promise<PageOfRows<MemberRow> | false>
  remind: (id: string, keys: string[]) => Promise<Answered | false>
  /** The screen starts afresh after a reminder; else only the ticks go. */
  afresh: boolean
}
