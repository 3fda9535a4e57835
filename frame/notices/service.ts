export interface NoticeNew {
  Id: string | number
  /** 0 lunch notice, 1 course notice, 2 course news, 4 club notice, 5 home-school notice, 6 home-school news */
  NewType: number
  Newtitle: string
  NewContext: string
  ReDateTime: string
  DepartName: string
  CreateUserName: string
  ImgList: string[] | null
  ImgIdList: (string | number)[] | null
  /** 1 waits for a decision, 2 published, 3 refused, 4 returned for changes */
  ApplyStatus: number
  /** What the author has to change before the notice is approved. */
  ApplyContent: string
  IsRead: boolean
}

export interface NoticeFilter {
  pageIndex: number
  applyStatus: number
  top: number
  /** One type, or -1 when `newsTypeStr` lists several. */
  newType: number
  isMultiNewsType?: boolean
  newsTypeStr?: string
}

/** The school's notices and news, whatever module they belong to. */
export interface NoticeService {
  'NoticeNewCommon/GetNoticeList': { get: NoticeFilter & { isNeedValid: boolean; isEdit: boolean }; row: NoticeNew }
  'NoticeNewCommon/GetNoticeNewDetails': { get: { noticeNewId: string }; object: NoticeNew }
  'NoticeNewCommon/GetSearchList': { get: { search: string; pageIndex: number; top: number }; row: NoticeNew }
  /** Types that the user may publish: 1 for news, 2 for notices. */
  'NoticeNewCommon/GetNoticeNewTypeList': { get: { type: 1 | 2 }; row: { EnumValue: number; Desction: string } }
  'NoticeNewCommon/EditNoticeNew': {
    json: {
      Id?: string
      NewType: number
      Newtitle: string
      NewContext: string
      DepartName?: string
      ImgList: string[]
      /** Ids of the stored pictures that a change has removed. */
      ImgIdList?: (string | number)[]
    }
  }
  'NoticeNewCommon/ApplyNoticeNew': { json: { Id: string; Status: number; Content?: string } }
  /** The user's own notices in every state. */
  'NoticeNewCommon/GetReleaseNNList': { get: NoticeFilter; row: NoticeNew }
  /** Notices that wait for the user's decision (`applyStatus` 1), or that were decided (99). */
  'NoticeNewCommon/GetAuditNNList': { get: NoticeFilter; row: NoticeNew }
}
