import type { PickedUser, UserRow } from '../people'
import { IsNullOrEmpty } from '../text'

// The rules of choosing people, without a screen. Ids are compared by their texts.

const positions = ['', '校长', '副校长', '主任', '组长', '科长', '教师']
export const getUserPosition = (level: number) => positions[level] ?? ''

/** Whether somebody is left out of the list; asked whenever it is made: on opening and on each search. */
export type Hidden = (id: string, chosen: string[], searching: boolean) => boolean
export const hideChosen: Hidden = (id, chosen) => chosen.includes(id)

export interface Limit {
  count: number
  text: string
  /** Said in place of `text` when the tick of a department with more than `count` people is refused. */
  groupText?: string
}

export const idOf = (person: { UserId: string | number }) => String(person.UserId)

export interface Department {
  id: string
  name: string
  people: UserRow[]
}

/** The departments in the order of their first people, with those of their people who are listed. */
export function departments(people: UserRow[], chosen: string[], search = '', hidden = hideChosen): Department[] {
  const found = new Map<string, Department>()
  for (const person of people) {
    const id = IsNullOrEmpty(person.Depart) ? '' : String(person.Depart)
    const name = IsNullOrEmpty(person.DepartName) ? '未分组' : person.DepartName
    const department = found.get(id) ?? { id, name, people: [] }
    found.set(id, department)
    if (person.UserName.includes(search) && !hidden(idOf(person), chosen, Boolean(search)))
      department.people.push(person)
  }
  return [...found.values()]
}

/** Whether all of these people, none, or some ("mixed") are chosen. */
export function ticked(people: { UserId: string | number }[], chosen: readonly string[]): boolean | 'mixed' {
  const count = people.filter((person) => chosen.includes(idOf(person))).length
  return count > 0 && (count === people.length || 'mixed')
}

/** The choice after ticking these people, or unticking them when all were chosen; a text says why it can't be. */
export function tick(people: UserRow[], chosen: string[], limit?: Limit): string[] | string {
  const ids = people.map(idOf)
  if (ids.every((id) => chosen.includes(id))) return chosen.filter((id) => !ids.includes(id))
  const after = [...new Set([...chosen, ...ids])]
  if (!limit || after.length <= limit.count) return after
  return (people.length > limit.count && limit.groupText) || limit.text
}

/** The chosen people in the order of choosing; ids that nobody on the list has are dropped. */
export function pickedUsers(people: UserRow[], chosen: string[]): PickedUser[] {
  const byId = new Map(people.map((person) => [idOf(person), person]))
  return chosen.flatMap((id) => {
    const person = byId.get(id)
    return person ? [{ UserId: person.UserId, UserName: person.UserName, Level: person.Administrative }] : []
  })
}
