import { getToken, setToken } from '../keys'
import type { NoticeNew } from './service'

export type SearchHit = Pick<NoticeNew, 'Id' | 'Newtitle' | 'NewType'>

const key = 'Search_Record'

/** Notices that were opened from earlier searches, newest first. Empty when the stored text is damaged. */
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
