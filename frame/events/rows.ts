import { formatDate, timeSpan } from '../date'
import type { MemberRow } from '../list/members'
import { IsNullOrEmpty } from '../text'
import type { AttendMember, EventDraft, EventFacts, PostRow, RecordRow } from './types'
import type { One } from '../answer'

/** The answer of a service with its thing in the fields of the shared screens. */
export async function oneAs<R, N>(asked: One<R>, turn: (thing: R) => N): One<N> {
  const answer = await asked
  return answer && { ...answer, ReturnObject: answer.ReturnObject && turn(answer.ReturnObject) }
}

/** "2027.05.21 08:30-10:00" */
export const dayAndTime = (event?: { start: string; end: string } | null) =>
  `${formatDate('y.m.d', event?.start)} ${timeSpan(event?.start, event?.end)}`

/** The lines by which records of activities and meetings are told apart. */
export const eventLines = (event: {
  name: string
  place: string
  start: string
  end: string
  author: string
}): RecordRow['lines'] => [
  ['会议主题：', event.name],
  ['会议日期：', formatDate('y年m月d日', event.start)],
  ['会议时间：', timeSpan(event.start, event.end)],
  ['会议地点：', event.place],
  ['发起人：', event.author],
]

// What the services of research and of meetings name alike, and how the shared screens take it. What carries the
// name of its module, such as `MeetingName`, is added by the page.

type Picture = (path: string) => string

export interface DetailAnswer {
  StartTime: string
  EndTime: string
  HostName: string
  MemberNames: string
  Content: string
  IsCreate: boolean
}
export const factsOf = (event: DetailAnswer): Omit<EventFacts, 'place'> => ({
  date: formatDate('y年m月d日', event.StartTime),
  time: timeSpan(event.StartTime, event.EndTime),
  host: event.HostName,
  members: event.MemberNames,
  content: event.Content,
  isCreate: event.IsCreate,
})

/** The fields of a new event. */
export const sentOf = (draft: EventDraft) => ({
  HostId: draft.host?.value ?? '',
  StartTime: `${draft.day} ${draft.start}`,
  EndTime: `${draft.day} ${draft.end}`,
  Content: draft.content,
  MemberIds: draft.members.map((one) => one.UserId),
})

export interface ReaderAnswer {
  /** Id of the member's record, by which a reminder names people. */
  Id: number | string
  UserName: string
  HeadImg: string
  Status: number
  StartTime: string
}
/** Those who have read a notice stand there with their answer, the others with the day of the event. */
export const readerOf =
  (read: boolean, picture: Picture, answer: (status: number) => string) =>
  (member: ReaderAnswer): MemberRow => ({
    key: String(member.Id),
    name: member.UserName,
    picture: picture(member.HeadImg),
    label: read ? answer(member.Status) : '',
    lines: read ? [] : [formatDate('y年m月d日', member.StartTime)],
  })

export interface AttendanceAnswer {
  UserId: string
  UserName: string
  /** A code of the page's `labels.ts`; empty while nothing is recorded. */
  AttendType: number | string | null
}
export const attendeeOf = ({ UserId, UserName, AttendType }: AttendanceAnswer): AttendMember => ({
  id: UserId,
  name: UserName,
  code: IsNullOrEmpty(AttendType) ? '' : String(AttendType),
})

export interface PostAnswer {
  HeadImg: string
  CreateUserName: string
  CreateTime: string
  Content: string
  ImgList: string[] | null
}
export const postOf = (post: PostAnswer, picture: Picture, event = ''): PostRow => ({
  author: post.CreateUserName,
  picture: picture(post.HeadImg),
  time: post.CreateTime,
  event,
  content: post.Content,
  pictures: (post.ImgList ?? []).map(picture),
})
