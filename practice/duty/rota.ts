/*
 * Works out who is on duty, when and where, by counting days from the day on which the state was
 * seeded. `slotsOf` builds a day afresh at each call and applies the agreed substitutions; the
 * lookups by person or id search its result. Duties must therefore be compared by id, while people
 * are compared as objects.
 */
import { addDays, formatDate, readDate } from '../../frame/date'
import { now, seeded } from '../school/core'
import { accounts, people, personNamed, type Person } from '../school/people'

// The duty rota: periods, places and people.

/** Turns any date text into "y-m-d". */
export const dayOf = (date: string | Date) => formatDate('y-m-d', date)

/**
 * Keep these in order of time, as `currentDuty` relies on it, and keep five places in each, as
 * `slotsOf` counts modulo 5.
 */
const periods = [
  { name: '早护学', start: '07:20', end: '08:10', places: '学校大门东侧 学校大门西侧 博学楼一楼大厅 操场 公交站台' },
  {
    name: '午间值班',
    start: '11:40',
    end: '13:20',
    places: '食堂一楼 食堂二楼 操场 博学楼各楼层走廊 明德楼各楼层走廊',
  },
  {
    name: '放学护学',
    start: '15:50',
    end: '17:30',
    places: '学校大门东侧 学校大门西侧 家长接送区 公交站台 明德楼大厅',
  },
].map((period) => ({ ...period, places: period.places.split(' ') }))

// Teachers take turns in groups, officers in pairs.
const groups = [
  '唐嘉怡 田晓东 欧阳若曦 钟建国 谭雪莹',
  '韩雪 潘志远 程佳琪 汪洋 陆子昂',
  '彭思远 蒋正阳 苏晓彤 石磊 任天宇',
].map((names) => names.split(' '))
const officers = ['周敏', '宋玉兰', '陈国栋']

interface Request {
  applicant: string
  substitute: string
  type: number
  from: string
  to: string
}

const state = seeded(() => ({ opened: dayOf(now()), agreed: [] as Request[] }))
/** From now on the substitute has the duties of these days. */
export const standIn = (request: Request) => state.agreed.push(request)

/**
 * Rounding absorbs the hour that a change to or from summer time adds or takes. Past days are
 * negative.
 */
const daysFrom = (day: string) => Math.round((Number(readDate(day)) - Number(readDate(state.opened))) / 86400000)
/** Today always has duties, also at a weekend, so that the page can be tried on any day. */
export const isDutyDay = (day: string) => day === state.opened || ![0, 6].includes(readDate(day)!.getDay())

export interface Duty {
  /** Made of day, period and person. */
  id: string
  /**
   * Whoever really serves: the substitute, once one is agreed.
   */
  who: Person
  /** 1 duty officer, 2 duty teacher. */
  type: number
  place: string
  /**
   * Points back to the slot that lists this duty, so the pair is circular and cannot be sent as
   * JSON.
   */
  slot: Slot
}
export interface Slot {
  day: string
  name: string
  start: string
  end: string
  duties: Duty[]
}

export function slotsOf(day: string): Slot[] {
  if (!isDutyDay(day)) return []
  const ahead = daysFrom(day)
  // A remainder keeps the sign in JavaScript: yesterday gives -1, which becomes turn 2.
  const turn = ((ahead % 3) + 3) % 3
  return periods.map(({ places, ...period }, p) => {
    const slot: Slot = { ...period, day, duties: [] }
    const add = (name: string, type: number, place: string) => {
      const taken = state.agreed.find(
        (one) => one.applicant === name && one.type === type && one.from <= day && day <= one.to,
      )
      const who = personNamed(taken?.substitute ?? name)
      // A substitute who already serves in this slot is not added twice, which also keeps ids
      // unique.
      if (slot.duties.some((one) => one.who === who)) return
      slot.duties.push({ id: `${day.replace(/-/g, '')}${p}${who.UserId}`, who, type, place, slot })
    }
    for (const i of [0, 1]) add(officers[(turn + i) % 3]!, 1, '')
    // Each period moves a teacher on by one place: the fifth of a group gets places 4, 0 and 1.
    groups[turn]!.forEach((name, i) => add(name, 2, places[(i + p) % 5]!))
    return slot
  })
}

export const dutiesOf = (who: Person, day: string) =>
  slotsOf(day).flatMap(({ duties }) => duties.filter((one) => one.who === who))

export function dutyNamed(id: string) {
  // The first eight digits of an id are its day, so only that day is searched.
  const day = id.replace(/^(\d{4})(\d\d)(\d\d).*/, '$1-$2-$3')
  return slotsOf(day)
    .flatMap(({ duties }) => duties)
    .find((one) => one.id === id)
}

export const at = (day: string, time: string) => `${day}T${time}:00`
const hasCome = (moment: string) => readDate(moment)! <= now()
export const hasBegun = ({ day, start }: Slot) => hasCome(at(day, start))
export const hasEnded = ({ day, end }: Slot) => hasCome(at(day, end))

/** The last of today's duties that has begun, or the first one. */
export function currentDuty(who: Person) {
  const today = dutiesOf(who, dayOf(now()))
  const begun = today.filter(({ slot }) => hasBegun(slot))
  // At 12:00 this is the noon duty, at 07:00 the morning one. After the last period it stays the
  // last, so signing out still works.
  return begun[begun.length - 1] ?? today[0]
}

export interface Signs {
  start?: string
  end?: string
}
/** Sign-ins of people without a test account. Most are on time. */
export function usualSigns({ who, slot }: Duty): Signs {
  const late = Number(who.UserId) % 7 === 0
  const missing = slot.day === state.opened && Number(who.UserId) % 5 === 0
  // People with a test account start today unsigned and can sign in themselves.
  const isPlayed = slot.day === state.opened && who.UserName in accounts
  if (missing || isPlayed || !hasBegun(slot)) return {}
  const moved = (time: string, minutes: number) =>
    formatDate('y-m-dTh:i:s', new Date(Number(readDate(at(slot.day, time))) + minutes * 60000))
  return { start: moved(slot.start, late ? 6 : -4), ...(hasEnded(slot) && { end: moved(slot.end, 2) }) }
}

export const officersAndTeachers = (type: string) =>
  people().filter(
    ({ IsStudent, roles, DepartName }) =>
      !IsStudent && (type === '1' ? roles.duty?.includes('002') : DepartName.endsWith('组') && roles.duty === '001'),
  )

export const dayBeside = (day: string, by: number) => dayOf(addDays(day, by))
