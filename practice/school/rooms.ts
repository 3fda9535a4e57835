import { readDate } from '../../frame/date'
import { byId, moment, seeded } from './core'
import { classes, personByAccount } from './people'

interface Room {
  Id: number
  name: string
  seats: number
}

const roomsFrom = (first: number, list: [name: string, seats: number][]): Room[] =>
  list.map(([name, seats], i) => ({ Id: first + i, name, seats }))

/** Rooms that can be booked. Meetings need a room that their organiser has booked. */
export const venues = roomsFrom(1, [
  ['第一会议室（行政楼三楼）', 24],
  ['第二会议室（行政楼三楼）', 16],
  ['图书馆学术报告厅', 180],
  ['多功能厅（艺体楼二楼）', 300],
  ['录播教室', 60],
  ['五年级教研活动室（明德楼三楼东侧，可容纳四十人）', 40],
])

/** Rooms for lessons, courses and clubs: one for each class, and some for a single subject. */
export const classrooms = roomsFrom(21, [
  ...classes.map(({ ClassName }, i): [string, number] => [
    `${i < 6 ? '博学楼' : '明德楼'}${Math.floor((i % 6) / 2) + 1}0${(i % 2) + 1}（${ClassName}）`,
    45,
  ]),
  ['音乐教室（艺体楼一楼）', 45],
  ['美术教室（艺体楼一楼）', 40],
  ['科学实验室', 36],
  ['计算机教室', 48],
  ['创客教室', 30],
  ['舞蹈房', 30],
  ['体育馆', 200],
  ['操场', 400],
  ['劳动教室（带小厨房）', 36],
  ['食堂', 400],
])

export const rooms = [...venues, ...classrooms]

const subjectRooms: Record<string, string> = {
  音乐: '音乐教室',
  美术: '美术教室',
  科学: '科学实验室',
  信息科技: '计算机教室',
  体育: '操场',
}
export const roomNamed = (name: string) => rooms.find((room) => room.name.startsWith(name))!
/** The room in which a class is taught a subject. */
export const lessonRoom = (ClassName: string, SubjectName: string) =>
  subjectRooms[SubjectName]
    ? roomNamed(subjectRooms[SubjectName])
    : classrooms.find(({ name }) => name.includes(ClassName))!

export const venueName = (id: string) => byId(venues, id, '场馆不存在').name

export interface Booking {
  UserId: string
  venueId: number
  start: string
  end: string
}

/**
 * Accounts that organise meetings have booked two rooms every morning and one every other afternoon, for two months.
 */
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
