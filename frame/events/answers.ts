import type { Id } from '../text'

// Answers that the services of research activities and of meetings have in common.

export interface DetailAnswer {
  StartTime: string
  EndTime: string
  HostName: string
  MemberNames: string
  /** Markup, or plain text of several lines. */
  Content: string
  /** The user organised this event and may see who has read it. */
  IsCreate: boolean
}

export interface ReaderAnswer {
  /** Id of the member's record, which a reminder sends. */
  Id: Id
  UserName: string
  HeadImg: string
  Status: number
  StartTime: string
}

export interface AttendanceAnswer {
  UserId: Id
  UserName: string
  /** Empty while nothing is recorded. */
  AttendType: number | string | null
}

export interface PostAnswer {
  HeadImg: string
  CreateUserName: string
  CreateTime: string
  Content: string
  ImgList: string[] | null
}
