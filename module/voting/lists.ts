/*
 * Ties each list of votes to its status in the route, its title and the request for its rows. A
 * status without an entry falls back to the user's own list, but to a general title.
 */
import type { Rows } from '../../frame/answer'
import type { ThemeRow } from './service'
import { sui } from './sui'

interface ThemeList {
  /** Value of the query `status`. */
  status: string
  name: string
  load: (page: { pageIndex: number; top?: number }) => Rows<ThemeRow>
}

const mine: ThemeList = {
  status: '0',
  name: '我的投票',
  load: (page) => sui.request('VotingCommon/GetMyVotingList', page, 'get'),
}

/** In the order of the home screen's tabs. */
export const themeLists: ThemeList[] = [
  {
    status: '1',
    name: '进行中',
    load: (page) => sui.request('VotingCommon/GetVotingList', { ...page, status: 1 }, 'get'),
  },
  mine,
  {
    status: '3',
    name: '投票公布',
    load: (page) => sui.request('VotingCommon/GetVoteResultList', page, 'get'),
  },
  {
    status: '2',
    name: '已结束',
    load: (page) => sui.request('VotingCommon/GetVotingList', { ...page, status: 2 }, 'get'),
  },
]

/**
 * The comparison is strict and the entries hold strings, so the string '1' finds a list while the
 * number 1 gets the fallbacks.
 */
const listOf = (status: unknown) => themeLists.find((list) => list.status === status)
export const themeList = (status: unknown) => listOf(status) ?? mine
export const listTitle = (status: unknown) => listOf(status)?.name ?? '投票列表'
