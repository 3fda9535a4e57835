/*
 * Connects the research service to the shared event screens: the exported props constants hold the
 * requests, texts and route names that a screen needs. A screen calls a loader with an id, a
 * status or a page number, the request goes out through `sui`, and `rowsAs` or `oneAs` turns the
 * answer into the shape that the screen reads. Drafts and posts take the opposite way, from the
 * screen's field names to the service's. Route names such as `activitydetails` have to match those
 * registered in this module's page.ts.
 */
import { rowsAs } from '../../frame/answer'
import { formatDate } from '../../frame/date'
import { attendeeOf, eventLines, factsOf, oneAs, postOf, readerOf, sentOf } from '../../frame/events/rows'
import type {
  AttendanceProps,
  EventChoice,
  EventDetailProps,
  EventFormProps,
  MemberStatusProps,
  NoticeListProps,
  PostFormProps,
  PostsProps,
  RecordListProps,
  RecordRow,
} from '../../frame/events/types'
import { settings } from '../../frame/settings'
import { htmlEncode } from '../../frame/text'
import { attendCodes } from './labels'
import type { ResearchChoice, SponsoredResearch } from './service'
import { drafts } from './store'
import { sui } from './sui'

// Research activities as the shared event screens take them: one constant a screen.

export const everything = { researchTypeId: '', placeId: '', researchDate: '' }

const choiceOf = (row: ResearchChoice): EventChoice => ({
  value: String(row.Id),
  text: row.ResearchName,
  start: row.StartTime,
  end: row.EndTime,
})
/**
 * Returns a loader, so no request goes out until a screen calls it. Attendance takes role 1, the
 * user's own activities; the post form takes role 2, those the user takes part in.
 */
const choices = (role: 1 | 2) => () =>
  rowsAs(sui.request('ResearchTeacher/GetResearchInfoList', { role }, 'get'), choiceOf)

export const people = () => sui.request('ResearchCommon/GetUserList', { userType: 1, searchKey: '' }, 'get')

/**
 * `Number` lets a status that arrives as text count as well: 2 and "2" both give 已读, while 1 gives
 * an empty text. Notices and reader lists share this rule.
 */
const stateText = (status: number) => (Number(status) === 2 || Number(status) === 3 ? '已读' : '')

export const notices: NoticeListProps = {
  load: (pageIndex) =>
    rowsAs(sui.request('ResearchTeacher/GetYSResearchsNoticeList', { pageIndex }, 'get'), (row) => ({
      id: String(row.Id),
      author: row.CreateUserName,
      picture: sui.picture(row.HeadImg),
      name: row.ResearchName,
      state: [stateText(row.Status), 'past'],
      note: `地点：${row.ResearchPlaceName}`,
      date: formatDate('y.m.d', row.StartTime),
    })),
  open: 'activitydetails',
}

/**
 * Both record lists use this, since their two paths answer rows of the same type.
 */
const recordOf = (row: SponsoredResearch): RecordRow => ({
  id: String(row.Id),
  lines: eventLines({
    name: row.ResearchName,
    place: row.ResearchPlaceName,
    start: row.StartTime,
    end: row.EndTime,
    author: row.CreateUserName,
  }),
})

export const records: RecordListProps = {
  load: (pageIndex) =>
    rowsAs(sui.request('ResearchCommon/GetYSSponsorResearchsList', { ...everything, pageIndex }, 'get'), recordOf),
  open: 'activitydetails',
}

/**
 * Takes the same filter and row shape as `records`, but from the other path, and its entries lead
 * to the feedback route instead of the details.
 */
export const feedbackRecords: RecordListProps = {
  load: (pageIndex) =>
    rowsAs(sui.request('ResearchCommon/GetSponsorResearchsList', { ...everything, pageIndex }, 'get'), recordOf),
  open: 'feedback',
}

export const detail: EventDetailProps = {
  // Loading has a side effect: the service marks the activity read when it is asked for, so this
  // must not be called just to preload. `place` and `speaker` follow the spread and win over equal
  // names from `factsOf`, which has to supply the other keys used in `lines`.
  load: (researchId) =>
    oneAs(sui.request('ResearchCommon/GetYSResearchsDetailById', { researchId }, 'get'), (event) => ({
      ...factsOf(event),
      place: event.ResearchPlaceName,
      speaker: event.Presenter,
    })),
  lines: [
    ['活动日期：', 'date'],
    ['活动时间：', 'time'],
    ['活动地点：', 'place'],
    ['主讲人：', 'speaker'],
    ['主持人：', 'host'],
    ['活动参与人：', 'members'],
  ],
  contentTitle: '活动内容',
  reading: 'reading',
}

export const form: EventFormProps = {
  labels: {
    name: '活动主题',
    day: '活动日期',
    time: '活动时间',
    place: '活动地点',
    speaker: '主讲人',
    host: '主持人',
    type: '活动属性',
    members: '课题参与人',
    content: '活动内容',
  },
  unset: { place: '请选择活动场地', type: '选择活动属性' },
  drafts,
  people,
  peopleWait: '加载中...',
  // The id becomes text for the choice and goes back as `ResearchTypeId` through
  // `draft.type.value` in `send`. Places work the same way.
  types: () =>
    rowsAs(sui.request('ResearchCommon/GetResearchTypeList', { searchKey: '' }, 'get'), (row) => ({
      value: String(row.Id),
      text: row.TypeName,
    })),
  places: () =>
    rowsAs(sui.request('ResearchCommon/GetActivityPlaceList', {}, 'get'), (row) => ({
      value: String(row.Id),
      text: row.ClassPlaceName,
    })),
  noPlace: '暂无预约场馆,请联系管理员',
  checks: [
    ['name', '请输入活动名称'],
    ['start', '请选择开始时间'],
    ['end', '请选择结束时间'],
    ['place', '请选择活动场馆'],
    ['members', '请选择参会人员'],
    ['type', '请选择活动属性'],
    ['host', '请选择主持人'],
    ['speaker', '请输入主讲人'],
    ['content', '请输入活动内容'],
  ],
  // `sentOf` has to supply `HostId`, `StartTime`, `EndTime`, `Content` and `MemberIds`: the
  // request type requires them and they are not named here. The fields below follow the spread, so
  // they win on equal names. A place or type not yet chosen is sent as an empty text.
  send: (draft) =>
    sui.request(
      'ResearchTeacher/ActivityInitiated',
      {
        ...sentOf(draft),
        ResearchName: draft.name,
        ResearchPlaceId: draft.place?.value ?? '',
        Presenter: draft.speaker,
        ResearchTypeId: draft.type?.value ?? '',
        ResearchDate: draft.day,
      },
      'post',
    ),
  records: 'actityrecord',
}

export const readers: MemberStatusProps = {
  tabs: ['已阅读人员', '未阅读人员'],
  button: '提醒阅读',
  // `status` selects the list, and only for 1 does `readerOf` receive true. The rows' own status,
  // which `stateText` reads, counts differently, so the two numbers must not be mixed.
  load: (researchId, status, pageIndex) =>
    rowsAs(
      sui.request('ResearchCommon/GetResearchMemberList', { pageIndex, researchId, status }, 'get'),
      readerOf(status === 1, sui.picture, stateText),
    ),
  // The parameters are capitalised because the shorthand turns their names into the request's
  // field names; renaming one changes what is sent.
  remind: (ResearchId, ResearchMemberList) =>
    sui.post('ResearchCommon/ResearchRemind', { ResearchId, ResearchMemberList }),
  afresh: true,
}

export const attendances: AttendanceProps = {
  ...attendCodes,
  events: choices(1),
  members: (researchId) =>
    rowsAs(sui.request('ResearchCommon/GetResearchAttendList', { researchId }, 'get'), attendeeOf),
  // One request sets the same `AttendType` for all the given users, so different codes need
  // separate calls.
  record: (ResearchId, UserIds, AttendType) =>
    sui.request('ResearchTeacher/EditResearchAttend', { ResearchId, UserIds, AttendType }, 'post'),
  checkAll: true,
  nobody: '',
}

export const posts: PostsProps = {
  about: (researchsId, flag, pageIndex) =>
    rowsAs(sui.request('ResearchTeacher/GetResearchFeedbackList', { pageIndex, flag, researchsId }, 'get'), (post) =>
      postOf(post, sui.picture),
    ),
  // Uses the same path as `about`, but with `isSelf` instead of an activity. These posts can
  // belong to different activities, so `postOf` also gets the activity's name.
  own: (flag, pageIndex) =>
    rowsAs(
      sui.request('ResearchTeacher/GetResearchFeedbackList', { pageIndex, flag, researchsId: '', isSelf: true }, 'get'),
      (post) => postOf(post, sui.picture, post.ResearchsName),
    ),
}

export const postForm: PostFormProps = {
  events: choices(2),
  noEvent: '请选择活动主题',
  upload: (picture) => sui.postImg('ResearchTeacher/UpLoadImage', { systemName: 'research', ImageUr: picture }),
  picture: sui.picture,
  // The service expects `Content` already escaped, and this is the place that does it. A caller
  // that escapes the text too would have it escaped twice.
  send: (post) =>
    sui.post('ResearchTeacher/AddResearchFeedback', {
      ChantCode: settings.tenantCode,
      Flag: post.kind,
      Content: htmlEncode(post.content),
      ResearchId: post.event,
      ImgList: post.pictures,
    }),
}
