import { rowsAs } from '../../frame/answer'
import { formatDate, timeSpan } from '../../frame/date'
import type { Id } from '../../frame/text'
import type { SponsoredMeeting } from './service'
import { sui } from './sui'

/** Filter fields of a request for all meetings. */
export const everything = { meetingTypeId: '', placeId: '', meetingDate: '' }

/** The meetings to choose from: the user's own (1), or those that the user takes part in (2). */
export const meetingsOf = (role: 1 | 2) => () =>
  rowsAs(sui.request('MeetingTeacher/GetMeetingInfoList', { role }, 'get'), (row) => ({
    value: row.Id,
    text: row.MeetingName,
    time: `${formatDate('y.m.d', row.StartTime)} ${timeSpan(row.StartTime, row.EndTime)}`,
  }))

export const attendees = (meetingId: Id) =>
  rowsAs(sui.request('MeetingCommon/GetMemberAttendList', { meetingId }, 'get'), (one) => ({
    id: one.UserId,
    name: one.UserName,
    code: one.AttendType,
  }))

export const people = () => sui.request('MeetingCommon/GetUserList', { userType: 1, searchKey: '' }, 'get')

export const types = () =>
  rowsAs(sui.request('MeetingCommon/GetMeetingTypeList', { searchKey: '' }, 'get'), (row) => ({
    value: row.Id,
    text: row.TypeName,
  }))

/** The user's own meetings, page by page. */
export const records = (pageIndex: number) =>
  sui.request('MeetingCommon/GetSponsorMeetingList', { ...everything, pageIndex }, 'get')
/** Their lines in lists. */
export const recordLines = (row: SponsoredMeeting) =>
  [
    ['会议主题：', row.MeetingName],
    ['会议日期：', formatDate('y年m月d日', row.StartTime)],
    ['会议时间：', timeSpan(row.StartTime, row.EndTime)],
    ['会议地点：', row.MeetingPlaceName],
    ['发起人：', row.CreateUserName],
  ] as const
