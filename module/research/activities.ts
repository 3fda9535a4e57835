import { rowsAs } from '../../frame/answer'
import { formatDate, timeSpan } from '../../frame/date'
import type { State } from '../../frame/states'
import { hasId, type Id } from '../../frame/text'
import type { SponsoredResearch } from './service'
import { sui } from './sui'

/** Filter fields of a request for all activities. */
export const everything = { researchTypeId: '', placeId: '', researchDate: '' }

/** The activities to choose from: the user's own (1), or those that the user takes part in (2). */
export const activitiesOf = (role: 1 | 2) => () =>
  rowsAs(sui.request('ResearchTeacher/GetResearchInfoList', { role }, 'get'), (row) => ({
    value: row.Id,
    text: row.ResearchName,
    time: `${formatDate('y.m.d', row.StartTime)} ${timeSpan(row.StartTime, row.EndTime)}`,
  }))

export const attendees = (researchId: Id) =>
  rowsAs(sui.request('ResearchCommon/GetResearchAttendList', { researchId }, 'get'), (one) => ({
    id: one.UserId,
    name: one.UserName,
    code: one.AttendType,
  }))

export const people = () => sui.request('ResearchCommon/GetUserList', { userType: 1, searchKey: '' }, 'get')

/** Lines of an activity in the lists of the user's own ones. */
export const recordLines = (row: SponsoredResearch) =>
  [
    ['会议主题：', row.ResearchName],
    ['会议日期：', formatDate('y年m月d日', row.StartTime)],
    ['会议时间：', timeSpan(row.StartTime, row.EndTime)],
    ['会议地点：', row.ResearchPlaceName],
    ['发起人：', row.CreateUserName],
  ] as const

/** Of a member who has read the notice. */
export const readState = (status: Id): State | undefined => (hasId([2, 3], status) ? ['已读', 'past'] : undefined)
