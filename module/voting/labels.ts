import type { State } from '../../frame/states'
import { sameId } from '../../frame/text'
import type { Theme } from './service'

/** Codes of `VotingType`. */
export const kind = { questionnaire: 1, vote: 2, collection: 3 }
/** Codes of `Status`. */
export const status = { running: 1, ended: 2, notStarted: 3 }

export const kinds = [
  { value: kind.questionnaire, text: '问卷' },
  { value: kind.vote, text: '投票' },
  { value: kind.collection, text: '信息采集' },
]
export const kindName = (code: number) => kinds.find(({ value }) => sameId(value, code))?.text ?? '信息采集'

export const themeStates: Record<number, State> = {
  [status.running]: ['进行中'],
  [status.ended]: ['已结束', 'past'],
  [status.notStarted]: ['未开始', 'past'],
}

/** The percentage of all votes, as a number and as text. The text is empty when the total is unknown. */
export function shareOf(votes: number, all: number) {
  if (!votes) return { percent: 0, text: '0' }
  if (!all) return { percent: 0, text: '' }
  const percent = (votes / all) * 100
  return { percent, text: `${percent.toFixed(2)}%` }
}

/** The number of votes that all voters of a theme may cast together. */
export const allVotes = ({ VoteNum, TotalDay, VotingUserCount }: Theme) => VoteNum * TotalDay * VotingUserCount
