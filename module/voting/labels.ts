import type { State } from '../../frame/states'
import type { Theme } from './service'

export const kinds = [
  { value: 1, text: '问卷' },
  { value: 2, text: '投票' },
  { value: 3, text: '信息采集' },
]
export const kindName = (kind: number) => kinds.find(({ value }) => value === kind)?.text ?? '信息采集'

export const themeStates: Record<number, State> = {
  1: ['进行中'],
  2: ['已结束', 'past'],
  3: ['未开始', 'past'],
}

/** The part of all votes, in hundredths and in words. There is none of nothing. */
export function shareOf(votes: number, all: number) {
  if (!votes) return { percent: 0, text: '0' }
  if (!all) return { percent: 0, text: '' }
  const percent = (votes / all) * 100
  return { percent, text: `${percent.toFixed(2)}%` }
}

/** As many votes as all voters of a theme may cast together. */
export const allVotes = ({ VoteNum, TotalDay, VotingUserCount }: Theme) => VoteNum * TotalDay * VotingUserCount
