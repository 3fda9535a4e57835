// What the services of research activities and of meetings answer alike.

type Id = number | string

export interface DetailAnswer {
  StartTime: string
  EndTime: string
  HostName: string
  MemberNames: string
  /** Markup, or plain text of several lines. */
  Content: string
  /** The user called this event and may see who has read it. */
  IsCreate: boolean
}

export interface ReaderAnswer {
  /** Id of the member's record, by which a reminder names people. */
  Id: Id
  UserName: string
  HeadImg: string
  Status: number
  StartTime: string
}

export interface AttendanceAnswer {
  UserId: string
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
