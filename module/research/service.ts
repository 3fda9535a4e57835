import type { AttendanceAnswer, DetailAnswer, PostAnswer, ReaderAnswer } from '../../frame/events/answers'
import type { UserRow } from '../../frame/people'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

interface Filter {
  researchTypeId: string
  placeId: string
  researchDate: string
}

export interface ResearchRow {
  Id: Id
  ResearchName: string
  ResearchPlaceName: string
  StartTime: string
}
export interface SponsoredResearch extends ResearchRow {
  EndTime: string
  CreateUserName: string
}
export interface ResearchNotice extends ResearchRow {
  /** A whole address; in other answers a path of the service. */
  HeadImg: string
  CreateUserName: string
  /** The user's own state: 1 not read, 2 and 3 read. */
  Status: number
}
export interface ResearchDetail extends DetailAnswer {
  ResearchPlaceName: string
  Presenter: string
}
export interface ResearchChoice {
  Id: Id
  ResearchName: string
  StartTime: string
  EndTime: string
}
export interface ResearchFeedback extends PostAnswer {
  ResearchsName: string
}

/** Activities of teaching research, with their notices, attendance and feedback. */
export interface ResearchService {
  'ResearchCommon/GetYSResearchList': {
    get: Filter & { pageIndex: number; showType: number; top: number }
    row: ResearchRow
  }
  'ResearchTeacher/GetYSResearchsNoticeList': { get: { pageIndex: number }; row: ResearchNotice }
  'ResearchCommon/GetActivityPlaceList': { get: None; row: { Id: Id; ClassPlaceName: string } }
  'ResearchCommon/GetUserList': { get: { userType: number; searchKey: string }; row: UserRow }
  'ResearchCommon/GetResearchTypeList': { get: { searchKey: string }; row: { Id: Id; TypeName: string } }
  'ResearchTeacher/ActivityInitiated': {
    form: {
      ResearchName: string
      ResearchPlaceId: Id
      HostId: Id
      Presenter: string
      ResearchTypeId: Id
      ResearchDate: string
      StartTime: string
      EndTime: string
      Content: string
      MemberIds: Id[]
    }
  }
  /** The user's own activities; both paths answer the same. */
  'ResearchCommon/GetYSSponsorResearchsList': { get: Filter & { pageIndex: number }; row: SponsoredResearch }
  'ResearchCommon/GetSponsorResearchsList': { get: Filter & { pageIndex: number }; row: SponsoredResearch }
  /** Asking for it marks the activity read. */
  'ResearchCommon/GetYSResearchsDetailById': { get: { researchId: string }; object: ResearchDetail }
  /** `status` 1 asks for members who have read the notice, 2 for the others. The rows' own `Status` counts differently. */
  'ResearchCommon/GetResearchMemberList': {
    get: { pageIndex: number; researchId: string; status: number }
    row: ReaderAnswer
  }
  'ResearchCommon/ResearchRemind': { json: { ResearchId: string; ResearchMemberList: Id[] } }
  /** `role` 1 asks for the user's own activities, 2 for those that the user takes part in. */
  'ResearchTeacher/GetResearchInfoList': { get: { role: number }; row: ResearchChoice }
  'ResearchCommon/GetResearchAttendList': { get: { researchId: Id }; row: AttendanceAnswer }
  'ResearchTeacher/EditResearchAttend': { form: { ResearchId: Id; UserIds: Id[]; AttendType: number } }
  'ResearchTeacher/GetResearchFeedbackList': {
    get: { pageIndex: number; flag: number | string; researchsId: string; isSelf?: boolean }
    row: ResearchFeedback
  }
  'ResearchTeacher/UpLoadImage': { files: { systemName: string; ImageUr: Blob }; object: string }
  /** `Content` is HTML-escaped. */
  'ResearchTeacher/AddResearchFeedback': {
    json: { ChantCode: string; Flag: string; Content: string; ResearchId: Id; ImgList: string[] }
  }
}
