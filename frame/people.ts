import type { Id } from './text'

/** One person of a module's people list. */
export interface UserRow {
  UserId: Id
  UserName: string
  /** People without a department have none of both. */
  Depart: Id | null
  DepartName: string | null
  /** Position code. */
  Administrative: number
}

/** Somebody chosen, as forms keep them. */
export interface PickedUser {
  UserId: Id
  UserName: string
  /** Position code. */
  Level: number
}
