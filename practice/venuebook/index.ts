/*
 * Lets users book fixed time slots of venues and lets logistics reply to them. A request and the
 * time it occupies are kept apart: `state.applications` holds the request, while `hold` adds the
 * occupied times to the shared `bookings()` list, where `statusOf` looks to see whether a slot is
 * free. Whatever is in that list blocks a slot, no matter who put it there. So a new application
 * must be checked against the list before `hold` runs, and ending one has to take its bookings out
 * again.
 */
import type { VenueApplication, VenueBookService } from '../../module/venuebook/service'
import { addDays, formatDate, readDate } from '../../frame/date'
import { byId, type Handlers, newId, now, pageOf, Refusal, rightNow, seeded } from '../school/core'
import { daysBack, schoolDay } from '../school/days'
import { personByAccount, type Person, type Roles } from '../school/people'
import { bookings, venues, type Booking } from '../school/rooms'

export const roles: Roles = { staff: '002', logistics: '001' }

/**
 * The outer index becomes `TimeType`: 1 for the first pair, 2 for the second.
 */
const halves = [
  ['08:00-10:00', '10:00-12:00'],
  ['13:00-15:00', '15:00-17:00'],
]
/** Every venue has the same slots every day. */
const slots = venues.flatMap((venue) =>
  halves.flatMap((half, h) =>
    half.map((span, i) => {
      const [from, to] = span.split('-') as [string, string]
      // The id joins the venue's id, the half and the place within it: "501" is venue 5, half 0,
      // second slot, so 10:00 to 12:00.
      return { Id: `${venue.Id}${h}${i}`, venue, TimeType: h + 1, from, to }
    }),
  ),
)
type Slot = (typeof slots)[number]

/**
 * Cuts `day` down to its date first, so a full time works too. `hold` relies on equal moments
 * giving equal texts.
 */
const at = (day: string, time: string) => `${formatDate('y-m-d', day)}T${time}:00`
/**
 * A booking that ends exactly when a slot begins doesn't overlap it: one from 08:00 to 10:00
 * leaves the slot at 10:00 free.
 */
const overlaps = (day: string, slot: Slot) => (one: Booking) =>
  one.venueId === slot.venue.Id &&
  readDate(one.start)! < readDate(at(day, slot.to))! &&
  readDate(at(day, slot.from))! < readDate(one.end)!

interface Application extends VenueApplication {
  UserId: string
  day: string
  slots: Slot[]
  /**
   * The very objects that lie in `bookings()`, because `EditApplyPlaceRecord` finds them there by
   * identity. Copies wouldn't be found.
   */
  held: Booking[]
}

/** Adjoining slots become one booking, so that a meeting can use both. */
function hold(UserId: string, day: string, wanted: Slot[]) {
  const held: Booking[] = []
  for (const { venue, from, to } of wanted) {
    // Only the latest booking is compared, so `wanted` has to come in the order of `slots`.
    // 08:00-10:00 and 10:00-12:00 merge into 08:00-12:00, while 10:00-12:00 and 13:00-15:00 stay
    // two because of the gap.
    const last = held[held.length - 1]
    if (last && last.end === at(day, from)) last.end = at(day, to)
    else held.push({ UserId, venueId: venue.Id, start: at(day, from), end: at(day, to) })
  }
  bookings().push(...held)
  return held
}

// prettier-ignore
const beforehand: [account: string, inDays: number, slots: string[], use: number, reason: string, reply: string][] = [
  ['teacher', 3, ['500', '501'], 2, '<p>校本教研：<b>整本书阅读</b>课例录制，需要提前调试设备。</p>', ''],
  ['teacher2', 1, ['210'], 1, '数学组集体备课，约十五人。', '可以，请结束后关好空调和投影。'],
  ['section', 2, ['301'], 2, '语文组读书分享会\n需要两支无线话筒', ''],
]
/**
 * Also books the rooms through `hold`, so each run adds bookings to the shared list.
 */
function applications(): Application[] {
  return beforehand.map(([account, inDays, ids, UseType, Remark, ReplyContent], i) => {
    const who = personByAccount(account)
    const day = formatDate('y-m-d', schoolDay(inDays))
    // Filtering `slots` instead of looking up each id keeps the time order that `hold` needs.
    const wanted = slots.filter(({ Id }) => ids.includes(Id))
    return {
      Id: String(i + 1),
      UserId: who.UserId,
      UserName: who.UserName,
      UseType,
      Remark,
      ReplyContent,
      CreateTime: daysBack(0, `${12 - i}:20`),
      ApplyStatus: 1,
      day,
      slots: wanted,
      held: hold(who.UserId, day, wanted),
    }
  })
}
const state = seeded(() => ({ applications: applications() }))

const application = (id: string) => byId(state.applications, id, '未找到该预约')

/** 1 free, 2 in use, 3 booked by somebody else, 4 booked by the user. */
function statusOf(slot: Slot, day: string, who: Person) {
  const held = bookings().find(overlaps(day, slot))
  if (!held) return 1
  const present = now()
  // A slot that is running now counts as in use even when the user holds it, so this test comes
  // before the one for the owner. At its end time a slot is no longer running.
  if (readDate(at(day, slot.from))! <= present && present < readDate(at(day, slot.to))!) return 2
  return held.UserId === who.UserId ? 4 : 3
}

const spanOn = (day: string, { from, to }: Slot) => ({ StartTime: at(day, from), EndTime: at(day, to) })

export const service: Handlers<VenueBookService> = {
  'PlaceCommon/GetWithinWeekDateList': ({ startDate, getDayCount }) =>
    Array.from({ length: Number(getDayCount) }, (_, i) => {
      const day = addDays(startDate, i)
      // `getDay` gives 0 for Sunday, which becomes 7 so that the week runs from Monday as 1.
      return { Date: formatDate('y-m-dTh:i:s', day), Week: day.getDay() || 7 }
    }),
  'PlaceCommon/GetUseTypeList': () => [
    { EnumValue: 1, Desction: '会议' },
    { EnumValue: 2, Desction: '校本教研' },
  ],
  'PlaceTeacher/GetPlaceListByDate': ({ pageIndex, applyDate }, who) =>
    pageOf(venues, pageIndex, 5).map((venue) => ({
      Id: venue.Id,
      PlaceName: venue.name,
      ImgUrl: '',
      DateModel: [1, 2].map((TimeType) => ({
        TimeType,
        DateList: slots
          .filter((slot) => slot.venue === venue && slot.TimeType === TimeType)
          .map((slot) => {
            // The user's own booking makes a slot occupied too.
            const IsOccupy = statusOf(slot, applyDate, who) !== 1
            return { Id: slot.Id, ...spanOn(applyDate, slot), IsOccupy, IsStatus: !IsOccupy }
          }),
      })),
    })),
  'PlaceTeacher/ApplyPlace': ({ PlaceDateLinkIdList = [], UseType, ApplyUseTime, Remark }, who) => {
    const wanted = slots.filter(({ Id }) => PlaceDateLinkIdList.includes(Id))
    if (!wanted.length) throw new Refusal('请选择预约时间段')
    // One occupied slot refuses the whole application. Nothing has been changed up to here, so no
    // part of it stays held.
    if (wanted.some((slot) => statusOf(slot, ApplyUseTime, who) !== 1)) throw new Refusal('该时间段已被预约')
    state.applications.unshift({
      Id: newId(),
      UserId: who.UserId,
      UserName: who.UserName,
      UseType: Number(UseType),
      CreateTime: rightNow(),
      Remark,
      ReplyContent: '',
      ApplyStatus: 1,
      day: formatDate('y-m-d', ApplyUseTime),
      slots: wanted,
      held: hold(who.UserId, ApplyUseTime, wanted),
    })
  },
  'PlaceTeacher/GetCurDatePlaceList': ({ pageIndex, top }, who) => {
    const day = formatDate('y-m-d', now())
    const rows = slots.map((slot) => {
      // Finds the application behind the booking, whoever made it, in spite of the name. Slots are
      // compared as objects, which works because they all come from the one `slots` list.
      const own = state.applications.find((one) => one.ApplyStatus === 1 && one.day === day && one.slots.includes(slot))
      const Status = statusOf(slot, day, who)
      // A free slot has use 0. A slot that is booked without an application in `state` gets use 1.
      return {
        PlaceDataLinkId: slot.Id,
        PlaceName: slot.venue.name,
        ImgUrl: '',
        UseType: Status === 1 ? 0 : (own?.UseType ?? 1),
        StartDate: at(day, slot.from),
        EndDate: at(day, slot.to),
        Status,
      }
    })
    // A missing or zero `top` sets no limit, so the list is paged instead.
    return Number(top) ? rows.slice(0, Number(top)) : pageOf(rows, pageIndex)
  },
  'PlaceTeacher/GetPlaceApplyRecordList': ({ pageIndex }, who) =>
    pageOf(
      state.applications.filter(({ UserId }) => UserId === who.UserId),
      pageIndex,
    ),
  'PlaceTeacher/EditApplyPlaceRecord': ({ Id, ApplyStatus }) => {
    const one = application(Id)
    // Status 1 is the one in which the rooms are still held. For a booking that is already gone
    // `indexOf` would give -1, and `splice` would then remove the last one in the shared list.
    if (one.ApplyStatus !== 1) throw new Refusal('该预约已处理')
    one.ApplyStatus = Number(ApplyStatus)
    for (const held of one.held) bookings().splice(bookings().indexOf(held), 1)
  },
  'PlaceTeacher/GetRecordDetailById': ({ recordId }) => {
    const one = application(recordId)
    return [
      {
        ImgUrl: '',
        PlaceName: one.slots[0]!.venue.name,
        ApplyUseTime: at(one.day, '00:00'),
        TimeTypeList: [1, 2].flatMap((TimeType) => {
          // A half of the day without a booked slot is left out instead of appearing with an empty
          // list.
          const DateList = one.slots.filter((slot) => slot.TimeType === TimeType).map((slot) => spanOn(one.day, slot))
          return DateList.length ? [{ TimeType, DateList }] : []
        }),
      },
    ]
  },
  'PlaceLogistics/GetLogisticsList': ({ pageIndex }) => pageOf(state.applications, pageIndex),
  'PlaceLogistics/Reply': ({ Id, ReplyContent }) => {
    application(Id).ReplyContent = ReplyContent
  },
}
