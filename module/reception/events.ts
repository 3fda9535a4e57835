/*
 * Adapts reception plans to the props of the shared event screens. Each loader sends a request and
 * maps its rows through `rowsAs` to the fields a screen shows, with ids turned into text. The
 * three confirmation states share one set of code: `stateKinds` supplies their labels and routes,
 * and the type code selects what the service lists or reminds about.
 */
import { rowsAs } from '../../frame/answer'
import { formatDate } from '../../frame/date'
import type { MemberStatusProps, NoticeListProps, RecordListProps } from '../../frame/events/types'
import type { PickItem } from '../../frame/pick'
import planImage from '../../img/home/plan.svg'
import { stateKind, stateKinds } from './labels'
import type { EditType } from './service'
import { sui } from './sui'

// Reception plans as the shared event screens take them: one constant a screen.

export const people = () => sui.request('ReceptionCommon/GetUserList', { userType: 1, searchKey: '' }, 'get')

/**
 * Plans that the user takes part in. A read plan has no state, so only unread ones carry the "未读"
 * mark.
 */
export const notices: NoticeListProps = {
  load: (pageIndex) =>
    rowsAs(sui.request('ReceptionCommon/GetMyJoinReceptionMainList', { pageIndex, top: 0 }, 'get'), (row) => ({
      id: String(row.Id),
      author: row.CreateUserName,
      picture: planImage,
      name: row.ProjectName,
      state: row.IsRead ? undefined : ['未读', 'late'],
      note: `来访单位：${row.VisitUnit}`,
      date: formatDate('y年m月d日', row.AwardTime),
    })),
  open: 'informdetails',
  whole: true,
}

/**
 * Takes the colon first and returns the page loader, so two screens can share the same rows with
 * different label endings: "接待项目：" for the records, "接待项目" for the state lists.
 */
const cards =
  (colon: string): RecordListProps['load'] =>
  (pageIndex) =>
    rowsAs(sui.request('ReceptionCommon/GetMyReceptionMainList', { pageIndex }, 'get'), (row) => ({
      id: String(row.Id),
      time: formatDate('y-m-d h:i', row.CreateTime),
      lines: [
        [`接待项目${colon}`, row.ProjectName],
        [`来访单位${colon}`, row.VisitUnit],
        [`来访领队${colon}`, row.Leader],
        [`来访人数${colon}`, String(row.VisitNum)],
        [`接待属性${colon}`, row.ReceptionTypeName],
      ],
    }))

/**
 * Opens the plan itself, whereas `stateRecords` opens the route belonging to its flag: flag 2
 * leads to "luoshi", and an unknown flag leaves `open` undefined.
 */
export const records: RecordListProps = { load: cards('：'), open: 'informdetails' }

/** The same plans on the way to one of their three states, by the route's `flag`. */
export const stateRecords = (flag: unknown): RecordListProps => ({ load: cards(''), open: stateKind(flag)?.route })

/**
 * The same `type` picks the labels and goes into both requests, so the people listed and the
 * reminder sent concern the same confirmation.
 */
export const staffState = (type: EditType): MemberStatusProps => ({
  tabs: stateKinds[type].tabs,
  button: stateKinds[type].button,
  // `status` follows the service's codes: 1 for those who have confirmed, 2 for the others.
  load: (receptionMainId, status, pageIndex) =>
    rowsAs(
      sui.request('ReceptionCommon/GetReceptionUserStatusList', { pageIndex, receptionMainId, status, type }, 'get'),
      (one) => ({
        key: one.UserId,
        name: one.UserName,
        label: '',
        lines: [one.ProjectName, formatDate('y年m月d日', one.StartTime)],
      }),
    ),
  // The service calls the code `EditType` here, but `type` in the list request above.
  remind: (ReceptionMainId, UserList) =>
    sui.post('ReceptionCommon/ReceptionRemind', { ReceptionMainId, EditType: type, UserList }),
  afresh: false,
})

/** The plans that staff were or will be graded for: the user's own, or those that the user takes part in. */
export const plans = (fields: { isMyJoin?: boolean }) =>
  rowsAs(sui.request('ReceptionCommon/GetMyReceptionList', fields, 'get'), (row) => ({
    value: String(row.Id),
    text: row.ProjectName,
  }))

/**
 * Takes a chosen item such as those from `plans`. Its value is made text again, since the item's
 * type doesn't promise a string.
 */
export const staffGrades = ({ value }: PickItem) =>
  sui.request('ReceptionCommon/GetReceptionLevelList', { receptionMainId: String(value), pageIndex: 0 }, 'get')
