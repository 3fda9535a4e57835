/*
 * Connects the meeting service to the shared event screens. The exported constants carry texts,
 * route names and functions that the screens call; importing the module sends no request. When
 * reading, an answer mostly goes through `rowsAs` or `oneAs` with a mapper that renames the
 * service's fields to those of the screens. When writing, the draft or post of a screen is turned
 * back into the service's field names.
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
} from '../../frame/events/types'
import { settings } from '../../frame/settings'
import { htmlEncode } from '../../frame/text'
import { answerState, answerText, attendCodes } from './labels'
import type { MeetingChoice, MeetingFeedback } from './service'
import { drafts } from './store'
import { sui } from './sui'

// Meetings as the shared event screens take them: one constant a screen.

export const everything = { meetingTypeId: '', placeId: '', meetingDate: '' }

const choiceOf = (row: MeetingChoice): EventChoice => ({
  value: String(row.Id),
  text: row.MeetingName,
  start: row.StartTime,
  end: row.EndTime,
})
/**
 * Returns a loader instead of loading at once, so `choices(1)` in a constant below sends nothing
 * until the screen calls it.
 */
const choices = (role: 1 | 2) => () =>
  rowsAs(sui.request('MeetingTeacher/GetMeetingInfoList', { role }, 'get'), choiceOf)

export const people = () => sui.request('MeetingCommon/GetUserList', { userType: 1, searchKey: '' }, 'get')

export const types = () =>
  rowsAs(sui.request('MeetingCommon/GetMeetingTypeList', { searchKey: '' }, 'get'), (row) => ({
    value: String(row.Id),
    text: row.TypeName,
  }))

export const notices: NoticeListProps = {
  // `answerState` knows only the codes 2 and 3. A row with `Status` 3 shows 请假, while 1, not
  // answered yet, leaves `state` undefined.
  load: (pageIndex) =>
    rowsAs(sui.request('MeetingTeacher/GetMeetingNoticeList', { pageIndex }, 'get'), (row) => ({
      id: String(row.Id),
      author: row.CreateUserName,
      picture: sui.picture(row.HeadImg),
      name: row.MeetingName,
      state: answerState(row.Status),
      note: `地点：${row.MeetingPlaceName}`,
      date: formatDate('y.m.d', row.StartTime),
    })),
  open: 'meetingDetail',
}

export const records: RecordListProps = {
  // The request type demands all three filter fields, so `everything` fills them and only
  // `pageIndex` changes between calls.
  load: (pageIndex) =>
    rowsAs(sui.request('MeetingCommon/GetSponsorMeetingList', { ...everything, pageIndex }, 'get'), (row) => ({
      id: String(row.Id),
      lines: eventLines({
        name: row.MeetingName,
        place: row.MeetingPlaceName,
        start: row.StartTime,
        end: row.EndTime,
        author: row.CreateUserName,
      }),
    })),
  open: 'meetingDetail',
}

/**
 * `open` has to follow the spread: placed before it, the value from `records` would win and lead
 * to the details again.
 */
export const feedbackRecords: RecordListProps = { ...records, open: 'meetingFeedback' }

export const detail: EventDetailProps = {
  // The second item of each pair in `lines` is a key of this result. `place` is added here, so
  // `factsOf` has to supply `date`, `time`, `host` and `members`.
  load: (meetingId) =>
    oneAs(sui.request('MeetingCommon/GetMeetingDetailById', { meetingId }, 'get'), (event) => ({
      ...factsOf(event),
      place: event.MeetingPlaceName,
      status: event.Status,
    })),
  lines: [
    ['会议日期：', 'date'],
    ['会议时间：', 'time'],
    ['会议地点：', 'place'],
    ['主持人：', 'host'],
    ['会议参与人：', 'members'],
  ],
  contentTitle: '会议内容',
  reading: 'meetingReading',
}

export const form: EventFormProps = {
  labels: {
    name: '会议主题',
    day: '会议日期',
    time: '会议时间',
    place: '会议地点',
    host: '主持人',
    type: '会议属性',
    members: '会议参与人',
    content: '会议内容',
  },
  unset: { place: '请选择会议场地', type: '选择会议属性' },
  drafts,
  people,
  peopleWait: false,
  types,
  // The same day is put before both times, so a meeting cannot run past midnight: 23:00 to 01:00
  // would ask for an end before its start. Day, start and end must be filled first, and another
  // choice of them needs a new request.
  places: (draft) =>
    rowsAs(
      sui.request(
        'MeetingCommon/GetMyPlaceListByDate',
        { applyStartDate: `${draft.day} ${draft.start}`, applyEndDate: `${draft.day} ${draft.end}` },
        'get',
      ),
      (row) => ({ value: String(row.Id), text: row.PlaceName }),
    ),
  noPlace: '该时间段暂无预约场馆,请先预约',
  bySlot: { first: '请先选择会议时间', none: '该时间段内没有预约的场馆' },
  checks: [
    ['name', '请输入会议名称'],
    ['start', '请选择开始时间'],
    ['end', '请选择结束时间'],
    ['place', '请选择会议场馆'],
    ['members', '请选择参会人员'],
    ['type', '请选择会议属性'],
    ['host', '请选择主持人'],
    ['content', '请输入会议内容'],
  ],
  // `sentOf` has to bring the host, times, content and members, since only the fields with meeting
  // names are added here. A place or type not chosen is sent as empty text, not as undefined.
  send: (draft) =>
    sui.request(
      'MeetingTeacher/ActivityInitiated',
      {
        ...sentOf(draft),
        MeetingName: draft.name,
        MeetingPlaceId: draft.place?.value ?? '',
        MeetingTypeId: draft.type?.value ?? '',
        MeetingDate: draft.day,
      },
      'post',
    ),
  records: 'meetingRecord',
}

export const readers: MemberStatusProps = {
  tabs: ['已阅读人员', '未阅读人员'],
  button: '提醒阅读',
  // Whether a row counts as read follows from the status asked for, 1 giving true and 2 false,
  // because the rows' own `Status` counts differently.
  load: (meetingId, status, pageIndex) =>
    rowsAs(
      sui.request('MeetingCommon/GetMeetingMemberList', { pageIndex, meetingId, status }, 'get'),
      readerOf(status === 1, sui.picture, answerText),
    ),
  remind: (MeetingId, MeetingMemberList) => sui.post('MeetingCommon/MeetingRemind', { MeetingId, MeetingMemberList }),
  afresh: true,
}

export const attendances: AttendanceProps = {
  ...attendCodes,
  events: choices(1),
  members: (meetingId) => rowsAs(sui.request('MeetingCommon/GetMemberAttendList', { meetingId }, 'get'), attendeeOf),
  // One code applies to all the ids of a call, so members with different codes need separate
  // calls. The parameters are named like the service's fields because the shorthand turns their
  // names into keys.
  record: (MeetingId, UserIds, AttendType) =>
    sui.request('MeetingTeacher/EditMeetingAttend', { MeetingId, UserIds, AttendType }, 'post'),
  checkAll: false,
  nobody: '暂无数据',
}

const postRow = (post: MeetingFeedback) => postOf(post, sui.picture, post.MeetingName)

export const posts: PostsProps = {
  about: (meetingId, flag, pageIndex) =>
    rowsAs(sui.request('MeetingTeacher/GetMeetingFeedbackList', { pageIndex, flag, meetingId }, 'get'), postRow),
  // Differs from `about` by `isSelf` and an empty `meetingId`, which the request type still
  // requires.
  own: (flag, pageIndex) =>
    rowsAs(
      sui.request('MeetingTeacher/GetMeetingFeedbackList', { pageIndex, flag, meetingId: '', isSelf: true }, 'get'),
      postRow,
    ),
}

export const postForm: PostFormProps = {
  events: choices(2),
  noEvent: '请选择会议主题',
  // Answers with a text. `ImgList` in `send` takes texts, not files, so pictures must be uploaded
  // before the post is sent.
  upload: (picture) => sui.postImg('MeetingTeacher/UpLoadImage', { systemName: 'meeting', ImageUr: picture }),
  picture: sui.picture,
  // The service expects escaped content, and this is the place where it is escaped. Escaping it
  // earlier as well would turn `<` into `&amp;lt;` and show the code to readers.
  send: (post) =>
    sui.post('MeetingTeacher/AddMeetingFeedback', {
      ChantCode: settings.tenantCode,
      Flag: post.kind,
      Content: htmlEncode(post.content),
      MeetingId: post.event,
      ImgList: post.pictures,
    }),
}
