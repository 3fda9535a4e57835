/*
 * Checks which row of the role table homeOf picks for a comma-separated role value. The first test
 * compares routes and slide counts, the second the tiles of one slide and the case without a
 * match.
 */
import { expect, test } from 'vitest'
import { homeOf } from './roles'

// role value, route of an activity, route of "更多", slides
test.each([
  ['001,002,003', 'activitydetail', 'newactivity', 2],
  ['001,003', 'activitydetail', 'audit', 1],
  ['001,002', 'activitydetail', 'newactivity', 1],
  ['002,003,004', 'activitydetail', 'newactivity', 1],
  ['002,003', 'activitydetail', 'newactivity', 1],
  ['001', 'activitydetail', 'audit', 1],
  ['002,005', 'detail', 'studentnewactivity', 1],
  ['002', 'commentreply', 'newactivity', 1],
])('home screen of the roles %s', (role, open, more, slides) => {
  // The ! exists only for the compiler: an undefined home throws on the next line and fails the
  // case.
  const home = homeOf(role)!
  expect([home.open, home.more, home.slides.length]).toEqual([open, more, slides])
})

test('tiles of head teachers are hidden for a leader who is also a teacher', () => {
  expect(homeOf('002,003,004')!.slides[0]).not.toContain('teachclassmember')
  expect(homeOf('002,003')!.slides[0]).toContain('teachclassmember')
  expect(homeOf('-1')).toBeUndefined()
})
