import { getToken, setToken } from '../keys'
import type { NoticeNew } from './service'

export type SearchHit = Pick<NoticeNew, 'Id' | 'Newtitle' | 'NewType'>

const key = 'Search_Record'

/** Notices found and opened before, the newest first. A record that can't be read counts as none. */
export function readHistory(): SearchHit[] {
  try {
    const read: unknown = JSON.parse(getToken(key) || '[]')
    return Array.isArray(read) ? read.filter((entry) => typeof entry?.Newtitle === 'string') : []
  } catch {
    return []
  }
}

export function addToHistory({ Id, Newtitle, NewType }: SearchHit) {
  const history = readHistory()
  if (history.some((entry) => entry.Newtitle === Newtitle)) return
  setToken(key, JSON.stringify([{ Id, Newtitle, NewType }, ...history]))
}

export const clearHistory = () => setToken(key, '')
