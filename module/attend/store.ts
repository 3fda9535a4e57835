import { addDays, formatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { AttendSetting } from './service'

/** A request for leave. Each day's make-up request has its own draft. */
export const request = createDraft(
  'request',
  () => ({
    type: undefined as PickItem | null | undefined,
    StartDate: '',
    EndDate: '',
    LeaveTtime: '0',
    Remark: '',
    HandlerUserIds: [] as PickedUser[],
    CcUserIds: [] as PickedUser[],
    /** Kind and length for which these people were proposed. */
    proposedFor: '',
    /** The requester was among the proposed approvers, and may change them. */
    isBenRen: false,
    ImgList: ['', ''],
  }),
  { lasting: true },
)
export type AttendRequest = ReturnType<typeof request.open>

export const noPlace = { AddressTitle: '', Address: '', Longitude: 0, Latitude: 0 }

/** An approver's reason to agree with one request. */
export const opinion = createDraft('opinion', () => ({ Remark: '' }))

/** An attendance rule, which can't begin before tomorrow. */
export const setting = createDraft(
  'setting',
  (): AttendSetting => {
    const tomorrow = formatDate('y-m-d', addDays(new Date(), 1)).replace(/-0/g, '-')
    return {
      StartDate: tomorrow,
      EndDate: tomorrow,
      StartTime: '00:00',
      EndTime: '00:00',
      IsAttend: true,
      AttendDateList: [],
      LeaveTtime: '',
      ClockFirst: '0',
      ClockLeaveEarly: '0',
      ...noPlace,
      Radius: 0,
    }
  },
  { lasting: true },
)
