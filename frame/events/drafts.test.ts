/*
 * Takes one draft through parking, choosing members and sending, and reads it back with `open` to
 * see what survives.
 */
import { expect, test } from 'vitest'
import { createDrafts } from './drafts'

const person = (UserId: string) => ({ UserId, UserName: UserId, Level: 6 })

test('a draft is kept as it stood, emptied fields too, and gives only day and members to the next event', () => {
  const drafts = createDrafts()
  const first = drafts.open()
  drafts.park({ ...first, name: '旧主题', day: '2027-05-21', place: { value: '1', text: '会议室' } })
  // Has to follow `park`, which replaces the whole draft, members included, with the empty list
  // from `first`.
  drafts.choose([person('A'), person('B')])

  drafts.choose([person('A')])
  drafts.park({ ...drafts.open(), name: '', place: undefined })
  expect(drafts.open()).toMatchObject({ name: '', place: undefined, members: [person('A')] })

  drafts.sent({ ...drafts.open(), name: '已发出', start: '08:00' })
  expect(drafts.open()).toMatchObject({ name: '', start: '', day: '2027-05-21', members: [person('A')] })
})
