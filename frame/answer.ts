// Answers of services, with the fields that shared components read. `false` means that the service wasn't reached.

export interface Answered {
  IsPass: boolean
  Desc: string
}
export interface PageOfRows<Row> extends Answered {
  ReturnList: Row[] | null
}
export interface Thing<T> extends Answered {
  ReturnObject: T | null
}

export type Done = Promise<Answered | false>
export type Rows<Row> = Promise<PageOfRows<Row> | false>
export type One<T> = Promise<Thing<T> | false>

/** Renames the fields of rows for a shared component, such as `value` and `text` for the items of a picker. */
export async function rowsAs<R, N>(asked: Rows<R>, turn: (row: R) => N): Rows<N> {
  const answer = await asked
  return answer && { ...answer, ReturnList: answer.ReturnList?.map(turn) ?? null }
}

/** Uploads a photo. The answer holds its path. */
export type Upload = (photo: File) => One<string>
