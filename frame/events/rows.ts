import { formatDate } from '../date'
import type { One, RecordRow, Rows } from './types'

/** The answer of a service with its rows in the fields of the shared screens. */
export async function rowsAs<R, N>(asked: Rows<R>, turn: (row: R) => N): Rows<N> {
  const answer = await asked
  return answer && { ...answer, ReturnList: answer.ReturnList?.map(turn) ?? null }
}

/** The same for one thing. */
export async function oneAs<R, N>(asked: One<R>, turn: (thing: R) => N): One<N> {
  const answer = await asked
  return answer && { ...answer, ReturnObject: answer.ReturnObject && turn(answer.ReturnObject) }
}

/** "08:30-10:00" */
export const timeSpan = (start?: string, end?: string) => `${formatDate('h:i', start)}-${formatDate('h:i', end)}`

/** "2027.05.21 08:30-10:00" */
export const dayAndTime = (event?: { start: string; end: string } | null) =>
  `${formatDate('y.m.d', event?.start)} ${timeSpan(event?.start, event?.end)}`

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
