import type { Done, One, Rows } from '../answer'
import type { PickedUser, UserRow } from '../people'
import type { PickItem } from '../pick'
import type { Upload } from '../answer'
import type { HomeRow } from '../home/ModuleHome.vue'

// Research activities, meetings and visits go through the same screens. A page's `events.ts` turns what its
// service answers into the fields below and gives each screen its settings; the screens know nothing else.
// Ids are texts here, pictures whole addresses (empty for the default one).

/** Of a post: 1 impression, 2 suggestion or opinion. */
export type PostKind = 1 | 2

// ---- Notices

export interface NoticeRow extends HomeRow {
  author: string
  picture: string
}

export interface NoticeListProps {
  load: (pageIndex: number) => Rows<NoticeRow>
  /** Route that a notice opens with its `id`. */
  open: string
  /** The whole notice can be tapped; else its link "查看详情". */
  whole?: boolean
}

// ---- Records: cards of labelled lines

export interface RecordRow {
  id: string
  /** Stands above the card: when the record came about. */
  time?: string
  lines: [label: string, value: string][]
}

export interface RecordListProps {
  load: (pageIndex: number) => Rows<RecordRow>
  /** Route that a card opens with its `id`; without it a tap does nothing. */
  open?: string
}

// ---- Detail of an activity or a meeting

/** Ready to be shown. */
export interface EventFacts {
  date: string
  time: string
  place: string
  speaker?: string
  host: string
  members: string
  /** Markup, or plain text of several lines. */
  content: string
  /** The user called this event and may see who has read it. */
  isCreate: boolean
  /** The user's own answer to a meeting; 1 waits for one. */
  status?: number
}

export interface EventDetailProps {
  load: (id: string) => One<EventFacts>
  lines: [label: string, fact: 'date' | 'time' | 'place' | 'speaker' | 'host' | 'members'][]
  contentTitle: string
  /** Route of "阅读情况". */
  reading: string
}

// ---- Form of an activity or a meeting

export interface EventDraft {
  name: string
  /** As the date field gives it: "y/m/d" or "y-m-d". */
  day: string
  /** "h:i" */
  start: string
  end: string
  /** What the service offers for the day and time; missing until it has answered. */
  places?: PickItem[]
  place?: PickItem
  speaker: string
  host?: PickItem
  type?: PickItem
  members: PickedUser[]
  content: string
}

export interface EventFormProps {
  /** Labels of the rows, and placeholders of those one types in; without one for the speaker there is no such row. */
  labels: Record<'name' | 'day' | 'time' | 'place' | 'host' | 'type' | 'members' | 'content', string> & {
    speaker?: string
  }
  /** What these rows say while nothing is chosen. */
  unset: Record<'place' | 'type', string>
  drafts: EventDrafts
  people: () => Rows<UserRow>
  /** Text of the wait overlay over the people request; `false` shows none. */
  peopleWait: string | false
  types: () => Rows<PickItem>
  places: (draft: EventDraft) => Rows<PickItem>
  /** Toast of a tap on the place row while no place is on offer. */
  noPlace: string
  /**
   * Places are offered for a slot only: asked for after each change of day or time, which drops the chosen one.
   * `first` is the toast before there is a time, `none` what the row says when the slot has no place.
   * Without it places are asked for on opening and after each change of day, and the chosen one stays.
   */
  bySlot?: { first: string; none: string }
  /** In this order; the first empty field is told and stops the sending. */
  checks: [field: keyof EventDraft, toast: string][]
  send: (draft: EventDraft) => Done
  /** Route after a success. */
  records: string
}

/** The draft while the user is on the person picker. */
export interface EventDrafts {
  /** A copy for the form. */
  open: () => EventDraft
  /** Keeps the form as it stands, before the picker opens. */
  park: (draft: EventDraft) => void
  members: () => PickedUser[]
  /** Changes the members for good: by the picker, or when the form takes somebody out. */
  choose: (members: PickedUser[]) => void
  /** After a success only the day and the members stay. */
  sent: (draft: EventDraft) => void
}

// ---- Who has and who has not

export type { MemberRow, MemberStatusProps } from '../list/members'

// ---- Attendance

export interface EventChoice extends PickItem {
  value: string
  start: string
  end: string
}

export interface AttendMember {
  id: string
  name: string
  /** Empty while nothing is recorded. */
  code: string
}

export interface AttendGroup {
  code: string
  /** "出勤" makes the heading "出勤人员" and the count "出勤：". */
  name: string
  tone?: 'good' | 'late' | 'past'
}

export interface AttendanceProps {
  events: () => Rows<EventChoice>
  members: (id: string) => Rows<AttendMember>
  record: (id: string, members: string[], code: string) => Done
  /** In the order of the summary. */
  groups: AttendGroup[]
  /** Codes that can be given, in the order of the tabs. */
  tabs: string[]
  /** The bar of the recording screen has "全选". */
  checkAll: boolean
  /** What the summary says of an event without members. */
  nobody: string
}

// ---- Posts about an activity or a meeting

export interface PostRow {
  author: string
  picture: string
  time: string
  /** Name of the event, where it is shown. */
  event: string
  content: string
  pictures: string[]
}

/** What a list of posts shows: one of the two. */
export interface PostsProps {
  /** Posts about one event, for whoever called it. */
  about: (id: string, kind: PostKind, pageIndex: number) => Rows<PostRow>
  /** The user's own posts. */
  own: (kind: string, pageIndex: number) => Rows<PostRow>
}

export interface PostFormProps {
  events: () => Rows<EventChoice>
  /** Toast while no event is chosen. */
  noEvent: string
  upload: Upload
  /** Address of a stored path. */
  picture: (path: string) => string
  send: (post: { kind: string; event: string; content: string; pictures: string[] }) => Done
}
