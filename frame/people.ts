/** One person of a module's people list. */
export interface UserRow {
  UserId: string | number
  UserName: string
  /** People without a department have none of both. */
  Depart: string | number | null
  DepartName: string | null
  /** Position code. */
  Administrative: number
}

/** Somebody chosen, as forms keep them. */
export interface PickedUser {
  UserId: string | number
  UserName: string
  /** Position code. */
  Level: number
}
