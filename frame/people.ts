import type { Id } from './text'

/** One person of a module's people list. */
export interface UserRow {
  UserId: Id
  UserName: string
  /** Null for people without a department. */
  Depart: Id | null
  DepartName: string | null
  /** Position code. */
  Administrative: number
}

/** A chosen person, as stored in the draft of a form. */
export interface PickedUser {
  UserId: Id
  UserName: string
  /** Position code. */
  Level: number
}
