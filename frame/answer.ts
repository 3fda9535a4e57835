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

/** Stores a photo and answers its path. */
export type Upload = (photo: File) => One<string>
