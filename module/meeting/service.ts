import type { AttendanceAnswer, DetailAnswer, PostAnswer, ReaderAnswer } from '../../frame/events/answers'
import type { UserRow } from '../../frame/people'
import type { Id } from '../../frame/text'

interface Filter {
  meetingTypeId: string
  placeId: string
  meetingDate: string
}

export interface MeetingRow {
  Id: Id
  MeetingName: string
  MeetingPlaceName: string
  StartTime: string
  /** The user's own answer: 1 none yet, 2 takes part, 3 on leave. */
  Status: number
}
export interface MeetingNotice extends MeetingRow {
  CreateUserName: string
  /** A whole address; in other answers a path of the service. */
  HeadImg: string
}
export interface SponsoredMeeting {
  Id: Id
  MeetingName: string
  MeetingPlaceName: string
  StartTime: string
  EndTime: string
  CreateUserName: string
}
export interface MeetingDetail extends DetailAnswer {
  MeetingPlaceName: string
  Status: number
}
export interface MeetingChoice {
  Id: Id
  MeetingName: string
  StartTime: string
  EndTime: string
}
export interface MeetingFeedback extends PostAnswer {
  MeetingName: string
}

/** Meetings: held in booked rooms, accepted or declined by their members, with attendance, feedback and statistics. */
export interface MeetingService {
  'MeetingCommon/GetMeetingList': {
    get: Filter & { pageIndex: number; showType: number; top: number }
    row: MeetingRow
  }
  'MeetingTeacher/GetMeetingNoticeList': { get: { pageIndex: number }; row: MeetingNotice }
  'MeetingCommon/GetUserList': { get: { userType: number; searchKey: string }; row: UserRow }
  'MeetingCommon/GetMeetingTypeList': { get: { searchKey: string }; row: { Id: Id; TypeName: string } }
  /** Venues that the user has booked for the whole of this time. */
  'MeetingCommon/GetMyPlaceListByDate': {
    get: { applyStartDate: string; applyEndDate: string }
    row: { Id: Id; PlaceName: string }
  }
  'MeetingTeacher/ActivityInitiated': {
    form: {
      MeetingName: string
      MeetingPlaceId: Id
      HostId: Id
      MeetingTypeId: Id
      MeetingDate: string
      StartTime: string
      EndTime: string
      Content: string
      MemberIds: Id[]
    }
  }
  /** The user's own meetings. */
  'MeetingCommon/GetSponsorMeetingList': { get: Filter & { pageIndex: number }; row: SponsoredMeeting }
  /** Asking for it marks the meeting read; the answer to it stays open. */
  'MeetingCommon/GetMeetingDetailById': { get: { meetingId: string }; object: MeetingDetail }
  'MeetingCommon/Reply': { json: { MeetingId: string; Status: 2 | 3; Remark?: string } }
  /** `status` 1 asks for members who have read the notice, 2 for the others. The rows' own `Status` counts differently. */
  'MeetingCommon/GetMeetingMemberList': {
    get: { pageIndex: number; meetingId: string; status: number }
    row: ReaderAnswer
  }
  'MeetingCommon/MeetingRemind': { json: { MeetingId: string; MeetingMemberList: Id[] } }
  /** `role` 1 asks for the user's own meetings, 2 for those that the user takes part in. */
  'MeetingTeacher/GetMeetingInfoList': { get: { role: number }; row: MeetingChoice }
  'MeetingCommon/GetMemberAttendList': { get: { meetingId: Id }; row: AttendanceAnswer }
  'MeetingTeacher/EditMeetingAttend': { form: { MeetingId: Id; UserIds: Id[]; AttendType: number } }
  'MeetingTeacher/GetMeetingFeedbackList': {
    get: { pageIndex: number; flag: number | string; meetingId: string; isSelf?: boolean }
    row: MeetingFeedback
  }
  'MeetingTeacher/UpLoadImage': { files: { systemName: string; ImageUr: Blob }; object: string }
  /** `Content` is HTML-escaped. */
  'MeetingTeacher/AddMeetingFeedback': {
    json: { ChantCode: string; Flag: string; Content: string; MeetingId: Id; ImgList: string[] }
  }
  /** Counts whole months; each date is the first day of one. */
  'MeetingTeacher/GetMeetingStatistics': {
    get: { startDate: string; endDate: string }
    row: { Id: Id; MeetingTypeName: string; MeetingTypeCount: number }
  }
  'MeetingTeacher/GetMeetingListByDate': {
    get: { pageIndex: number; typeId: string; startDate: string; endDate: string }
    row: { Id: Id; MeetingName: string; StartTime: string }
  }
}
