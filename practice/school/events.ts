/*
 * Builds a book of events from seed lines and keeps it in one state that the returned methods
 * share. Seeding derives members, attendance and posts from positions in the lists, so the same
 * seeds give the same pattern each time. Afterwards the methods look an event up by its id, check
 * who is asking where a change is restricted, and change the stored objects in place. New events
 * and posts go to the front, which keeps the lists newest first without sorting.
 */
import { formatDate } from '../../frame/date'
import { passportPort } from '../../frame/modules'
import { byId, newId, pageOf, reached, Refusal, rightNow, seeded, unescaped } from './core'
import { schoolDay } from './days'
import { personByAccount, personById, personNamed, staff, type Person } from './people'
import { venues } from './rooms'

// What research activities and meetings have in common: members who read, attend and write about an event.

interface Member {
  /**
   * Number of this record, not of the user. Reminders are addressed by it.
   */
  Id: number
  UserId: string
  read: boolean
  /** Answer to a meeting: 1 none yet, 2 takes part, 3 on leave. */
  Status: number
  Remark: string
  /** Empty while nothing is recorded. */
  AttendType: string
}

export interface SchoolEvent {
  Id: number
  author: string
  name: string
  typeId: string
  place: string
  HostId: string
  speaker: string
  /**
   * Text such as 2027-05-21T10:30:00. Times are compared as texts, so start and end must keep this
   * form.
   */
  start: string
  end: string
  content: string
  members: Member[]
}

interface Post {
  /**
   * The event's Id as text, although the event itself holds a number.
   */
  eventId: string
  flag: string
  UserId: string
  time: string
  content: string
  pictures: string[]
}

/** Notices give the picture of their author as a whole address, other lists as a path below the service. */
export const wholeAddress = (path: string) => path && `${reached.origin}/service/${passportPort}/${path}`

/**
 * Brings a time from a form to the form that schoolDay gives: "2027-05-21 10:30" becomes
 * "2027-05-21T10:30:00".
 */
const stored = (time: string) => formatDate('y-m-dTh:i:s', time)

const newMember = (UserId: string): Member => ({
  Id: Number(newId()),
  UserId,
  read: false,
  Status: 1,
  Remark: '',
  AttendType: '',
})

/** One line for each event, newest first. Days are school days relative to today. */
export type EventSeed = [
  day: number,
  span: string,
  name: string,
  type: number,
  venue: number,
  host: string,
  departments: string,
  author?: string,
]

export interface Seeds {
  events: EventSeed[]
  contents: string[]
  impressions: string[]
  suggestions: string[]
  /** Codes of attendance; 0 is present and 1 on leave everywhere. */
  absent: string
  late: string
}

function makeEvents({ events, contents, impressions, suggestions, absent, late }: Seeds) {
  // The first match wins. Members 0 to 3 are present, 4 is on leave, 5 absent and 6 late; member
  // 40 fits both of the first two rules and is on leave.
  const attended = (i: number) => (i % 9 === 4 ? '1' : i % 7 === 5 ? absent : i % 8 === 6 ? late : '0')
  const pick = <T>(list: T[], i: number) => list[i % list.length]!

  const made = events.map(([day, span, name, type, venue, host, departments, author = '周敏'], k): SchoolEvent => {
    const [start, end] = span.split('-') as [string, string]
    const past = day < 0
    // For some past events, attendance is only partly recorded.
    const recorded = (i: number) => past && (k % 3 > 0 || i < 5)
    return {
      Id: 600 - k,
      author: personNamed(author).UserId,
      name,
      typeId: String(type),
      place: venues[venue - 1]!.name,
      HostId: personNamed(host).UserId,
      speaker: host,
      start: schoolDay(day, start),
      end: schoolDay(day, end),
      content: pick(contents, k),
      members: staff()
        .filter((one) => departments.includes(one.DepartName))
        .map((one, i) => {
          // Before an event only leave is known, so the others stay empty.
          const AttendType = recorded(i) ? attended(i) : i % 9 === 4 ? '1' : ''
          const read = AttendType === '1' || (past ? i % 8 < 7 : i % 3 === 0)
          // Leave implies that the notice was read and answered with 3. For a coming event, member
          // 0 has read it and takes part (2), member 3 has read it without an answer (1), member 4
          // is on leave (3), and member 1 hasn't read it (1).
          return {
            ...newMember(one.UserId),
            read,
            AttendType,
            Status: AttendType === '1' ? 3 : read && (past || i % 2 === 0) ? 2 : 1,
          }
        }),
    }
  })

  const teacher = personByAccount('teacher').UserId
  const posts = made
    .filter((event) => event.start < rightNow())
    .flatMap(({ Id, start, members }, k) =>
      members.flatMap(({ UserId }, i) => {
        // Posts are dated to the evening of the event: member 0 writes at 19:10, member 1 at
        // 18:11. Minutes run from 10 to 59, so they have two digits without padding.
        const post = (flag: string, texts: string[]): Post => ({
          eventId: String(Id),
          flag,
          UserId,
          time: start.replace(/T.*/, `T${19 - (i % 2)}:${10 + (i % 50)}:00`),
          content: pick(texts, k + i),
          pictures: Array.from({ length: (k + i) % 3 }, (_, n) => `notice-${n + 1}.svg`),
        })
        // The account "teacher" writes an impression on each begun event it belongs to, whatever
        // its position. Member 8 fits both rules and gets two posts.
        return [
          ...(i % 4 === 0 || UserId === teacher ? [post('1', impressions)] : []),
          ...(i % 7 === 1 ? [post('2', suggestions)] : []),
        ]
      }),
    )
  return { events: made, posts }
}

/** The events of one service. Changes to somebody else's event are refused. */
export function eventBook(seeds: Seeds) {
  const state = seeded(() => makeEvents(seeds))

  const memberOf = (event: SchoolEvent, who: Person) => event.members.find((one) => one.UserId === who.UserId)

  const find = (id: string) => byId(state.events, id, '记录不存在或已被删除')
  // The author decides, not the host: a host who didn't create the event is refused.
  function findOwn(id: string, who: Person) {
    const found = find(id)
    if (found.author !== who.UserId) throw new Refusal('只有发起人可以操作')
    return found
  }

  return {
    all: () => state.events,
    /** Events that this person organises, takes part in, or both. */
    own: (who: Person) => state.events.filter((event) => event.author === who.UserId),
    joined: (who: Person) => state.events.filter((event) => memberOf(event, who)),
    seen: (who: Person) => state.events.filter((event) => event.author === who.UserId || memberOf(event, who)),
    memberOf,

    /** Opening an event marks its notice as read. */
    read(id: string, who: Person) {
      const event = find(id)
      const member = memberOf(event, who)
      // Status stays as it is, since reading a notice is no answer to it. An organiser who isn't a
      // member changes nothing.
      if (member) member.read = true
      return event
    },

    call(
      who: Person,
      event: Pick<SchoolEvent, 'name' | 'typeId' | 'place' | 'HostId' | 'speaker' | 'start' | 'end' | 'content'>,
      members: string[] = [],
    ) {
      // The spread comes first, so that the converted times replace the ones from the form.
      state.events.unshift({
        ...event,
        Id: Number(newId()),
        author: who.UserId,
        start: stored(event.start),
        end: stored(event.end),
        members: members.map((id) => newMember(personById(id).UserId)),
      })
    },

    facts: (event: SchoolEvent, who: Person) => ({
      StartTime: event.start,
      EndTime: event.end,
      HostName: personById(event.HostId).UserName,
      MemberNames: event.members.map((one) => personById(one.UserId).UserName).join('、'),
      Content: event.content,
      IsCreate: event.author === who.UserId,
    }),

    /** Status 1: people who have read the notice, 2: the others. */
    members(id: string, status: string, pageIndex: string) {
      const event = find(id)
      // Filtering comes before paging, so pages are counted within the chosen group. Each row
      // keeps the Id of the member record, which remind expects.
      return pageOf(
        event.members.filter((one) => one.read === (status === '1')),
        pageIndex,
      ).map((one) => ({ ...one, ...personShown(one.UserId), StartTime: event.start }))
    },

    /** Takes ids of member records, not of users. The practice school sends no message. */
    remind(id: string, records: string[], who: Person) {
      const event = findOwn(id, who)
      // One unknown record refuses the whole request. An empty list passes.
      if (!records.every((record) => event.members.some((one) => String(one.Id) === record)))
        throw new Refusal('所选人员不在名单中')
    },

    attendance: (id: string) =>
      find(id).members.map(({ UserId, AttendType }) => ({ UserId, ...personShown(UserId), AttendType })),

    record(id: string, userIds: string[] = [], code: string, who: Person) {
      // Ownership is checked once, before the first change. Ids that belong to no member are
      // passed over, and Status isn't touched.
      for (const member of findOwn(id, who).members) if (userIds.includes(member.UserId)) member.AttendType = code
    },

    posts(
      { id, flag, isSelf, pageIndex }: { id: string; flag: string; isSelf?: string; pageIndex: string },
      who: Person,
    ) {
      // With isSelf the id is ignored and the person's posts on all events are listed; this is why
      // each row looks up the name of its own event.
      const wanted = state.posts.filter(
        (post) => post.flag === flag && (isSelf === 'true' ? post.UserId === who.UserId : post.eventId === id),
      )
      return pageOf(wanted, pageIndex).map((post) => ({
        HeadImg: personById(post.UserId).HeadImg,
        CreateUserName: personById(post.UserId).UserName,
        CreateTime: post.time,
        Content: post.content,
        ImgList: post.pictures,
        eventName: find(post.eventId).name,
      }))
    },

    write(post: { id: string; flag: string; content: string; pictures: string[] }, who: Person) {
      const event = find(post.id)
      // Membership counts here, not authorship: an organiser outside the member list can't post.
      if (!memberOf(event, who)) throw new Refusal('您没有参加此活动')
      state.posts.unshift({
        eventId: post.id,
        flag: post.flag,
        UserId: who.UserId,
        time: rightNow(),
        content: unescaped(post.content),
        pictures: post.pictures,
      })
    },
  }
}

function personShown(id: string) {
  // Just these two fields, so that spreading them into a row can't replace its Id or Status.
  const { UserName, HeadImg } = personById(id)
  return { UserName, HeadImg }
}
