import { shallowRef } from 'vue'
import { readDate, startOfDay } from './date'

// Wheels that slide up from below. root/PickerSheet.vue draws them; its code comes with the first one.

export interface PickItem {
  v: string | number
  t: string
}
export interface PickColumn {
  title?: string
  items: PickItem[]
}

export interface Picking {
  title: string
  /** The columns for what is chosen so far, as one may depend on another. */
  columns: (chosen: PickItem['v'][]) => PickColumn[]
  chosen: PickItem['v'][]
  /** Says why a choice can't be taken; the wheel then stays. */
  refuse?: (picked: PickItem[]) => string | undefined
  answer: (picked: PickItem[] | undefined) => void
}

export const picking = shallowRef<Picking>()

function open(wheel: Omit<Picking, 'answer'>) {
  return new Promise<PickItem[] | undefined>((resolve) => {
    picking.value?.answer(undefined)
    picking.value = {
      ...wheel,
      answer: (picked) => {
        picking.value = undefined
        resolve(picked)
      },
    }
  })
}

/** One column; the item with this value is chosen at first. An empty list opens empty. */
export async function pickOne<T extends PickItem>(
  items: T[],
  { title = '', value }: { title?: string; value?: PickItem['v'] } = {},
) {
  const picked = await open({
    title,
    columns: () => [{ items }],
    chosen: value === undefined ? [] : [value],
  })
  return picked?.[0] as T | undefined
}

export function pickColumns(
  columns: PickColumn[],
  { title = '', chosen = [], refuse }: { title?: string; chosen?: PickItem['v'][]; refuse?: Picking['refuse'] } = {},
) {
  return open({ title, columns: () => columns, chosen, refuse })
}

export type DateKind = 'date' | 'datetime' | 'time' | 'month'
export interface DateOptions {
  title?: string
  kind?: DateKind
  /** What is chosen at first; now when empty. */
  value?: string
  min?: Date
  max?: Date
}

const two = (n: number) => String(n).padStart(2, '0')

/** Whole numbers from one to another as zero-padded items. */
export const numbers = (from: number, to: number, unit = ''): PickItem[] =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => ({ v: two(from + i), t: two(from + i) + unit }))

const parts = (date: Date) => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
]

/** The wheels of year, month, day, hour and minute between two moments, for what is chosen so far. */
export function dateColumns(count: number, min: Date, max: Date, chosen: PickItem['v'][]): PickColumn[] {
  const [low, high] = [parts(min), parts(max)]
  const units = ['年', '月', '日', '时', '分']
  const taken: number[] = []
  let [atLow, atHigh] = [true, true]
  return units.slice(0, count).map((unit, i) => {
    const last = i === 2 ? new Date(taken[0]!, taken[1]!, 0).getDate() : [9999, 12, 31, 23, 59][i]!
    const from = atLow ? low[i]! : [0, 1, 1, 0, 0][i]!
    const to = atHigh ? Math.min(high[i]!, last) : last
    const value = Math.min(Math.max(Number(chosen[i] ?? from), from), to)
    taken.push(value)
    atLow &&= value === low[i]
    atHigh &&= value === high[i]
    return { items: numbers(from, to, unit) }
  })
}

/** The picked text: "y-m-d", "y-m-d h:i", "h:i" or "y-m", zero-padded. */
export async function pickDate({ title = '', kind = 'date', value, min, max }: DateOptions = {}) {
  if (kind === 'time') {
    const picked = await open({
      title,
      columns: () => [{ items: numbers(0, 23, '时') }, { items: numbers(0, 59, '分') }],
      chosen: (value || `${two(new Date().getHours())}:${two(new Date().getMinutes())}`).split(':'),
    })
    return picked?.map((one) => one.v).join(':')
  }
  const count = { month: 2, date: 3, datetime: 5 }[kind]
  const earliest = min ?? new Date(1970, 0, 1)
  const latest = max ?? new Date(Math.max(new Date().getFullYear(), earliest.getFullYear()) + 10, 11, 31, 23, 59)
  const start = readDate(value) ?? (kind === 'datetime' ? new Date() : startOfDay())
  const picked = await open({
    title,
    columns: (chosen) => dateColumns(count, earliest, latest, chosen),
    chosen: parts(start).map(two),
  })
  if (!picked) return undefined
  const [year, month, day, hour, minute] = picked.map((one) => one.v)
  return [[year, month, day].filter(Boolean).join('-'), ...(hour === undefined ? [] : [`${hour}:${minute}`])].join(' ')
}
