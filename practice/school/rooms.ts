import { readDate } from '../../frame/date'
import { moment, Refusal, seeded } from './core'
import { personByAccount } from './people'

/** Rooms of the school. Meetings are held only where their caller has booked. */
export const venues = [
  '第一会议室（行政楼三楼）',
  '第二会议室（行政楼三楼）',
  '图书馆学术报告厅',
  '多功能厅（艺体楼二楼）',
  '录播教室',
  '五年级教研活动室（知行楼五楼东侧，可容纳四十人）',
].map((name, i) => ({ Id: i + 1, name }))

export function venueName(id: string) {
  const found = venues.find((venue) => String(venue.Id) === id)
  if (!found) throw new Refusal('场馆不存在')
  return found.name
}

export interface Booking {
  UserId: string
  venueId: number
  start: string
  end: string
}

/** For two months the callers of meetings hold two rooms every morning, and one every other afternoon from tomorrow on. */
function bookedBeforehand(): Booking[] {
  const halves = (day: number): [venueId: number, start: string, end: string][] => [
    [1, '08:00', '12:00'],
    [4, '08:00', '12:00'],
    ...(day % 2 ? [[3, '13:00', '18:00'] as [number, string, string]] : []),
  ]
  return ['admin', 'leader'].flatMap((account) =>
    Array.from({ length: 60 }, (_, day) =>
      halves(day).map(([venueId, start, end]) => ({
        UserId: personByAccount(account).UserId,
        venueId,
        start: moment(day, start),
        end: moment(day, end),
      })),
    ).flat(),
  )
}

const state = seeded(() => ({ bookings: bookedBeforehand() }))

export const bookings = () => state.bookings

const time = (text: string) => readDate(text)?.getTime() ?? Number.NaN

/** The rooms that this person has booked for the whole of this time. */
export function venuesBooked(UserId: string, start: string, end: string) {
  const held = state.bookings.filter(
    (one) => one.UserId === UserId && time(one.start) <= time(start) && time(end) <= time(one.end),
  )
  return venues.filter((venue) => held.some((one) => one.venueId === venue.Id))
}
