// What services answer, as far as the shared parts read it; false when one could not be reached.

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

/** An answer with its rows in the fields of a shared part, such as the `value` and `text` of a choice. */
export async function rowsAs<R, N>(asked: Rows<R>, turn: (row: R) => N): Rows<N> {
  const answer = await asked
  return answer && { ...answer, ReturnList: answer.ReturnList?.map(turn) ?? null }
}

/** Stores a photo and answers its path. */
export type Upload = (photo: File) => One<string>
