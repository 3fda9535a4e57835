import type { PickedUser, UserRow } from '../people'
import { IsNullOrEmpty } from '../text'

// The rules of the person picker. Ids are held as texts here; the picked people have them as their rows do.

const positions = ['', '校长', '副校长', '主任', '组长', '科长', '教师']
export const getUserPosition = (level: number) => positions[level] ?? ''

/** Whether somebody isn't listed. `chosen` are the people ticked when the screen was opened or searched last. */
export type Hidden = (id: string, chosen: string[]) => boolean
const nobody: Hidden = () => false

export interface Limit {
  count: number
  text: string
  /** Toast instead of `text` when a department with more than `count` people is ticked. */
  groupText?: string
}

export const idOf = (person: { UserId: string | number }) => String(person.UserId)

export interface Department {
  id: string
  name: string
  people: UserRow[]
}

/** The departments in the order of their first people, each with its listed people. */
export function departments(people: UserRow[], chosen: string[], search = '', hidden = nobody): Department[] {
  const found = new Map<string, Department>()
  for (const person of people) {
    const id = IsNullOrEmpty(person.Depart) ? '' : String(person.Depart)
    const name = IsNullOrEmpty(person.DepartName) ? '未分组' : person.DepartName
    const department = found.get(id) ?? { id, name, people: [] }
    found.set(id, department)
    if ((person.UserName ?? '').includes(search) && !hidden(idOf(person), chosen)) department.people.push(person)
  }
  return [...found.values()]
}

/** Whether all of these people are chosen, none, or some ("mixed"). */
export function ticked(people: { UserId: string | number }[], chosen: readonly string[]): boolean | 'mixed' {
  const count = people.filter((person) => chosen.includes(idOf(person))).length
  return count > 0 && (count === people.length || 'mixed')
}

/** The choice after these people are ticked, or unticked if all were chosen. A text is the reason of a refusal. */
export function tick(people: UserRow[], chosen: string[], limit?: Limit): string[] | string {
  const ids = people.map(idOf)
  if (ids.every((id) => chosen.includes(id))) return chosen.filter((id) => !ids.includes(id))
  const after = [...new Set([...chosen, ...ids])]
  if (!limit || after.length <= limit.count) return after
  return (people.length > limit.count && limit.groupText) || limit.text
}

/** The chosen people in the order of choosing, without ids that aren't in the list. */
export function pickedUsers(people: UserRow[], chosen: string[]): PickedUser[] {
  const byId = new Map(people.map((person) => [idOf(person), person]))
  return chosen.flatMap((id) => {
    const person = byId.get(id)
    return person ? [{ UserId: person.UserId, UserName: person.UserName, Level: person.Administrative }] : []
  })
}
