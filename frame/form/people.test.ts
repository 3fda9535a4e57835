/*
 * Tests the people picker's rules on six people in three departments. The table runs one chain per
 * setting: `departments` lists who is on show, `tick` takes the second department from that list,
 * and a second `tick` adds person 6 to its result. After a refusal the second tick starts from the
 * first choice. The two tests below cover the states of a department's tick and the search.
 */
import { expect, test } from 'vitest'
import type { UserRow } from '../people'
import { departments, pickedUsers, tick, ticked, type Hidden, type Limit } from './people'

const person = (UserId: number, Depart: string): UserRow => ({
  UserId,
  UserName: `教师${UserId}`,
  Depart,
  DepartName: `${Depart}组`,
  Administrative: UserId,
})
/**
 * Department B begins before A is complete, so the expected `12 345 6` shows that people are
 * grouped. Ids stay at one digit because the cases write a choice as joined digits.
 */
const people = [person(1, 'A'), person(3, 'B'), person(2, 'A'), person(4, 'B'), person(5, 'B'), person(6, 'C')]

interface Way {
  chosen: string
  hidden?: Hidden
  limit?: Limit
  listed: string
  /** The choice after a tick of department B, and of person 6 after that, or the reason of a refusal. */
  group: string
  single: string
}

// The settings of the pages that choose people.
test.each<[string, Way]>([
  ['whoever is chosen stays listed', { chosen: '13', listed: '12 345 6', group: '1345', single: '13456' }],
  [
    'people of another field are left out',
    { chosen: '13', hidden: (id) => id === '4', listed: '12 35 6', group: '135', single: '1356' },
  ],
  [
    'one person, with a text for departments',
    {
      chosen: '1',
      limit: { count: 1, text: '已选一人', groupText: '只能选一人' },
      listed: '12 345 6',
      group: '只能选一人',
      single: '已选一人',
    },
  ],
  [
    'a substitute: others than the one of the form vanish once they are chosen',
    {
      chosen: '12',
      // With 1 and 2 chosen, only 2 vanishes. It still counts towards the limit: 1, 2 and the
      // three of B make five, which is refused, while 1, 2 and 6 make three, which fits.
      hidden: (id, chosen) => id !== '1' && chosen.includes(id),
      limit: { count: 3, text: '最多三人' },
      listed: '1 345 6',
      group: '最多三人',
      single: '126',
    },
  ],
])('%s', (_, { chosen: before, hidden, limit, ...expected }) => {
  const chosen = [...before]
  const list = departments(people, chosen, '', hidden)
  const group = tick(list[1]!.people, chosen, limit)
  const single = tick([people[5]!], typeof group === 'string' ? chosen : group, limit)
  expect({
    listed: list.map((one) => one.people.map(({ UserId }) => UserId).join('')).join(' '),
    group: [group].flat().join(''),
    single: [single].flat().join(''),
  }).toEqual(expected)
})

// Department B has 3, 4 and 5. Ticking it with 4 and 1 chosen keeps those two in place and appends
// 3 and 5.
test('a department is ticked as a whole, and unticked only when all of it was chosen', () => {
  const [, b] = departments(people, [])
  expect([[], ['4', '1'], ['3', '4', '5']].map((chosen) => ticked(b!.people, chosen))).toEqual([false, 'mixed', true])
  expect(tick(b!.people, ['4', '1'])).toEqual(['4', '1', '3', '5'])
  expect(tick(b!.people, ['4', '1', '3', '5'])).toEqual(['1'])
  expect(ticked([], ['1'])).toBe(false)
})

test('a search keeps departments without a hit, and the chosen people come out in their order', () => {
  expect(departments(people, [], '师6').map(({ name, people: hits }) => name + hits.length)).toEqual([
    'A组0',
    'B组0',
    'C组1',
  ])
  const alone = { ...person(7, ''), Depart: null, DepartName: null }
  expect(departments([alone], [])[0]!.name).toBe('未分组')
  expect(pickedUsers(people, ['5', '99', '1'])).toEqual([
    { UserId: 5, UserName: '教师5', Level: 5 },
    { UserId: 1, UserName: '教师1', Level: 1 },
  ])
})
