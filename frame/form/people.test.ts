import { expect, test } from 'vitest'
import type { UserRow } from '../people'
import { departments, hideChosen, pickedUsers, tick, ticked, type Hidden, type Limit } from './people'

const person = (UserId: number, Depart: string): UserRow => ({
  UserId,
  UserName: `教师${UserId}`,
  Depart,
  DepartName: `${Depart}组`,
  Administrative: UserId,
})
const people = [person(1, 'A'), person(3, 'B'), person(2, 'A'), person(4, 'B'), person(5, 'B'), person(6, 'C')]

interface Way {
  chosen: string
  hidden?: Hidden
  limit?: Limit
  /** Who is listed on opening, and on a search that fits everybody. */
  opened: string
  searched: string
  /** Who is chosen after a tick of department B, and of person 6 after that; or why not. */
  group: string
  single: string
}
const inStep: Hidden = (id) => id === '4'
const exceptOwn: Hidden = (id, chosen) => id !== '1' && chosen.includes(id)

// How the pages that choose people set the picker.
test.each<[string, Way]>([
  ['research and meetings', { chosen: '13', opened: '2 45 6', searched: '2 45 6', group: '1345', single: '13456' }],
  ['achievements', { chosen: '', opened: '12 345 6', searched: '12 345 6', group: '345', single: '3456' }],
  [
    'reception: assistants of a step whose person in charge is 4',
    { chosen: '13', hidden: inStep, opened: '12 35 6', searched: '12 35 6', group: '135', single: '1356' },
  ],
  [
    'reception: in charge of a step',
    {
      chosen: '1',
      hidden: inStep,
      limit: { count: 1, text: '负责人只允许选一人' },
      opened: '12 35 6',
      searched: '12 35 6',
      group: '负责人只允许选一人',
      single: '负责人只允许选一人',
    },
  ],
  [
    'activities: the teacher of a group',
    {
      chosen: '1',
      hidden: exceptOwn,
      limit: { count: 1, text: '已选一人', groupText: '只能选一人' },
      opened: '12 345 6',
      searched: '12 345 6',
      group: '只能选一人',
      single: '已选一人',
    },
  ],
  [
    'timetable: one substitute',
    {
      chosen: '',
      hidden: exceptOwn,
      limit: { count: 1, text: '只允许选一个人' },
      opened: '12 345 6',
      searched: '12 345 6',
      group: '只允许选一个人',
      single: '6',
    },
  ],
  [
    'vehicles: a trip with three seats',
    {
      chosen: '13',
      limit: { count: 3, text: '勾选人数超过座位数(3位)' },
      opened: '2 45 6',
      searched: '2 45 6',
      group: '勾选人数超过座位数(3位)',
      single: '136',
    },
  ],
  [
    'documents: undertakers',
    {
      chosen: '13',
      hidden: (id, chosen, searching) => searching && chosen.includes(id),
      opened: '12 345 6',
      searched: '2 45 6',
      group: '1345',
      single: '13456',
    },
  ],
])('%s', (_, way) => {
  const chosen = [...way.chosen]
  const list = (search: string) => departments(people, chosen, search, way.hidden ?? hideChosen)
  const names = (search: string) =>
    list(search)
      .map((one) => one.people.map(({ UserId }) => UserId).join(''))
      .join(' ')
  const group = tick(list('')[1]!.people, chosen, way.limit)
  const single = tick([people[5]!], typeof group === 'string' ? chosen : group, way.limit)
  expect({
    opened: names(''),
    searched: names('教师'),
    group: [group].flat().join(''),
    single: [single].flat().join(''),
  }).toEqual({ opened: way.opened, searched: way.searched, group: way.group, single: way.single })
})

test('a department is ticked as a whole, and unticked only when all of it was chosen', () => {
  const [, b] = departments(people, [], '', () => false)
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
