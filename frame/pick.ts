import { shallowRef } from 'vue'
import { readDate, two } from './date'
import { sameId } from './text'

// Pickers with one or more columns ("wheels") that slide up from below. root/PickerSheet.vue displays them. Its code is
// loaded with the first one.

export interface PickItem {
  value: string | number
  text: string
}
export interface PickColumn {
  title?: string
  items: PickItem[]
  /** The item to select when the column no longer has the chosen one. By default the first. */
  nearest?: PickItem['value']
}

export interface Picking {
  title: string
  /** Returns the columns for the current choice, because one column may depend on another. */
  columns: (chosen: PickItem['value'][]) => PickColumn[]
  chosen: PickItem['value'][]
  /** Returns a reason if the choice is invalid. The picker then stays open. */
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

/** The selected item of each column; undefined for an empty column. */
export const shownItems = (columns: PickColumn[], chosen: PickItem['value'][]) =>
  columns.map(
    ({ items, nearest }, i) =>
      items.find(({ value }) => sameId(value, chosen[i])) ?? items.find(({ value }) => value === nearest) ?? items[0],
  )

/** Opens a picker with one column. `value` is selected first. */
export async function pickOne<T extends PickItem>(
  items: T[],
  { title = '', value }: { title?: string; value?: PickItem['value'] } = {},
) {
  const picked = await open({
    title,
    columns: () => [{ items }],
    chosen: value === undefined ? [] : [value],
  })
  return picked?.[0] as T | undefined
}

/** Opens a picker with several columns. `chosen` holds the values selected first. */
export function pickColumns(
  columns: PickColumn[],
  {
    title = '',
    chosen = [],
    refuse,
  }: { title?: string; chosen?: PickItem['value'][]; refuse?: Picking['refuse'] } = {},
) {
  return open({ title, columns: () => columns, chosen, refuse })
}

/** Items for the whole numbers of a range, with two digits. */
export const numbers = (from: number, to: number, unit = ''): PickItem[] =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => ({ value: two(from + i), text: two(from + i) + unit }))

export type DateKind = 'date' | 'datetime' | 'time' | 'month'
export interface DateOptions {
  title?: string
  kind?: DateKind
  /** Selected first; the current time if empty. */
  value?: string
  min?: Date
  max?: Date
}

const units = ['年', '月', '日', '时', '分']
/** First and last unit of each kind. */
const wheels: Record<DateKind, [number, number]> = { month: [0, 2], date: [0, 3], datetime: [0, 5], time: [3, 5] }

const parts = (date: Date) => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
]

/** The columns for dates between `min` and `max`, for the current choice. */
function dateColumns(kind: DateKind, min: Date, max: Date, chosen: PickItem['value'][]): PickColumn[] {
  const [first, end] = wheels[kind]
  const [low, high] = [parts(min), parts(max)]
  const taken: number[] = []
  let [atLow, atHigh] = [true, true]
  return units.slice(first, end).map((unit, i) => {
    const place = first + i
    const last = place === 2 ? new Date(taken[0]!, taken[1]!, 0).getDate() : [9999, 12, 31, 23, 59][place]!
    const from = atLow ? low[place]! : [0, 1, 1, 0, 0][place]!
    const to = atHigh ? Math.min(high[place]!, last) : last
    const value = Math.min(Math.max(Number(chosen[i] ?? from), from), to)
    taken.push(value)
    atLow &&= value === low[place]
    atHigh &&= value === high[place]
    return { items: numbers(from, to, unit), nearest: two(value) }
  })
}

/** The picked text: "y-m-d", "y-m-d h:i", "h:i" or "y-m", zero-padded. */
export async function pickDate({ title = '', kind = 'date', value, min, max }: DateOptions = {}) {
  const now = new Date()
  const earliest = min ?? new Date(1970, 0, 1)
  const latest = max ?? new Date(Math.max(now.getFullYear(), earliest.getFullYear()) + 10, 11, 31, 23, 59)
  const start = readDate(value) || (value && readDate(`2000-01-01 ${value}`)) || now
  const texts = (date: Date) =>
    parts(date)
      .slice(...wheels[kind])
      .map(two)
      .join('-')
  const [low, high] = [texts(earliest), texts(latest)]
  const within = texts(start) < low ? low : texts(start) > high ? high : texts(start)
  const picked = await open({
    title,
    columns: (chosen) => dateColumns(kind, earliest, latest, chosen),
    chosen: within.split('-'),
  })
  if (!picked) return undefined
  const values = picked.map((item) => item.value)
  const days = kind === 'time' ? 0 : 3
  return [values.slice(0, days).join('-'), values.slice(days).join(':')].filter(Boolean).join(' ')
}

/** Opens a picker for start and end, such as ["08:30", "09:15"] or ["2027-01", "2027-03"]. */
export async function pickSpan(kind: 'time' | 'month', value: string[] = []) {
  const ofDay = kind === 'time'
  const year = new Date().getFullYear()
  const end = ofDay ? [numbers(0, 23), numbers(0, 59)] : [numbers(2015, Math.max(2025, year)), numbers(1, 12)]
  const mark = ofDay ? ':' : '-'
  const month = `${year}-${two(new Date().getMonth() + 1)}`
  const shown = value[0] && value[1] ? value : ofDay ? ['08:00', '09:00'] : [month, month]
  const [from, to] = shown.map((one) => one.split(mark))
  const ends = (picked: PickItem[]) =>
    [picked.slice(0, 2), picked.slice(3)].map((one) => one.map((item) => item.value).join(mark)) as [string, string]

  const titles = ['开', '始', '-', '结', '束']
  const columns = [...end, [{ value: '-', text: '-' }], ...end]
  const picked = await pickColumns(
    columns.map((items, i) => ({ title: titles[i], items })),
    {
      chosen: [...from!, '-', ...to!],
      refuse: (wanted) => {
        const [first, last] = ends(wanted)
        if (first > last) return '开始时间不能大于结束时间'
        return ofDay && first === last ? '开始时间不能等于结束时间' : undefined
      },
    },
  )
  return picked && ends(picked)
}
