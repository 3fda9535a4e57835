import { formatDate } from '../date'
import type { ResponseEnvelope } from '../sui'
import type { One, RecordRow, Rows } from './types'

type Answer = Pick<ResponseEnvelope, 'IsPass' | 'Desc'>

/** The answer of a service with its rows in the fields of the shared screens. */
export async function rowsAs<R, N>(
  asked: Promise<(Answer & { ReturnList: R[] | null }) | false>,
  turn: (row: R) => N,
): Rows<N> {
  const answer = await asked
  return answer && { ...answer, ReturnObject: null, ReturnList: answer.ReturnList?.map(turn) ?? null }
}

/** The same for one thing. */
export async function oneAs<R, N>(
  asked: Promise<(Answer & { ReturnObject: R | null }) | false>,
  turn: (thing: R) => N,
): One<N> {
  const answer = await asked
  return answer && { ...answer, ReturnList: null, ReturnObject: answer.ReturnObject && turn(answer.ReturnObject) }
}

/** "08:30-10:00" */
export const timeSpan = (start: string, end: string) => `${formatDate('h:i', start)}-${formatDate('h:i', end)}`

/** The lines by which records of activities and meetings are told apart. */
export const eventLines = (event: {
  name: string
  place: string
  start: string
  end: string
  author: string
}): RecordRow['lines'] => [
  ['会议主题：', event.name],
  ['会议日期：', formatDate('y年m月d日', event.start)],
  ['会议时间：', timeSpan(event.start, event.end)],
  ['会议地点：', event.place],
  ['发起人：', event.author],
]
