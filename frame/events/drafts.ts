import { currentFormatDate } from '../date'
import type { EventDraft, EventDrafts } from './types'

const blank = (): EventDraft => ({ name: '', day: '', start: '', end: '', speaker: '', members: [], content: '' })

/** Keeps the draft of an activity or a meeting for as long as the page is loaded. */
export function createDrafts(): EventDrafts {
  let kept = blank()
  return {
    open: () => ({ ...kept, day: kept.day || currentFormatDate('y/m/d') }),
    park: (draft) => {
      kept = { ...draft }
    },
    members: () => kept.members,
    choose: (members) => {
      kept.members = members
    },
    sent: ({ day, members }) => {
      kept = { ...blank(), day, members }
    },
  }
}
