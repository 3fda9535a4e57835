import { reactive } from 'vue'
import { addDays, formatDate } from '../../frame/date'
import type { PickedUser } from '../../frame/people'
import { sameId } from '../../frame/text'
import type { AddAttend, AttendSetting, AttendUser, Id } from './service'

/** A leave or make-up request while it is written. */
export interface AttendRecord {
  /** The day of the missed clock-in; empty on a leave request. */
  curTime: string
  typeId: Id
  typeName: string
  StartDate: string
  EndDate: string
  LeaveTtime: string
  Remark: string
  HandlerUserIds: PickedUser[]
  CcUserIds: PickedUser[]
  /** The requester was among the proposed approvers, and may change them. */
  isBenRen: boolean
  imgUrl1: string
  imgUrl2: string
}

export const newRecord = (known: Partial<AttendRecord> = {}): AttendRecord => ({
  curTime: '',
  typeId: '',
  typeName: '',
  StartDate: '',
  EndDate: '',
  LeaveTtime: '0',
  Remark: '',
  HandlerUserIds: [],
  CcUserIds: [],
  isBenRen: false,
  imgUrl1: '',
  imgUrl2: '',
  ...known,
})

const idsOf = (people: PickedUser[]) => people.map((one) => one.UserId)

/** What is sent of a request. */
export const fieldsOf = (record: AttendRecord): AddAttend => ({
  AttendType: record.typeId,
  StartDate: record.StartDate,
  EndDate: record.EndDate,
  LeaveTtime: record.LeaveTtime,
  HandlerUserIds: idsOf(record.HandlerUserIds),
  CcUserIds: idsOf(record.CcUserIds),
  Remark: record.Remark,
  ImgList: [record.imgUrl1, record.imgUrl2].filter(Boolean),
})

export const noPlace = { AddressTitle: '', Address: '', Longitude: 0, Latitude: 0 }

/** A rule as the editor starts it: for tomorrow, with nothing set. */
export function newSetting(): AttendSetting {
  const tomorrow = formatDate('y-m-d', addDays(new Date(), 1)).replace(/-0/g, '-')
  return {
    StartDate: tomorrow,
    EndDate: tomorrow,
    StartTime: '00:00',
    EndTime: '00:00',
    IsAttend: true,
    AttendDateList: [],
    LeaveTtime: '',
    ClockFirst: '',
    ClockLeaveEarly: '',
    ...noPlace,
    Radius: 0,
  }
}

/** Forms that wait, whole, while another screen chooses something for them. */
export const store = reactive({
  attendRecord: undefined as AttendRecord | undefined,
  /** The route on which the request is written. */
  path: '',
  attendSetData: undefined as AttendSetting | undefined,
})

export function parkRecord(path: string, attendRecord: AttendRecord) {
  Object.assign(store, { path, attendRecord })
}

/** The waiting request, when it belongs to this form and day. */
export const parkedRecord = (path: string, curTime = '') =>
  store.path === path && store.attendRecord?.curTime === curTime ? store.attendRecord : undefined

export const clearRecord = () => Object.assign(store, { path: '', attendRecord: undefined })

const lists = {
  '1': { people: 'HandlerUserIds', known: '审核人员已存在' },
  '2': { people: 'CcUserIds', known: '抄送人员已存在' },
} as const
export type PickFlag = keyof typeof lists

/** People as the service lists them, in the form that the tiles of a form take. */
export const pickedUsers = (people: AttendUser[]): PickedUser[] =>
  people.map(({ UserId, UserName, Administrative }) => ({ UserId, UserName, Level: Administrative }))

/** Adds somebody to the approvers ("1") or the copies ("2") of the waiting request; says so when they are there. */
export function addPerson(flag: PickFlag, person: AttendUser) {
  const { people, known } = lists[flag]
  const there = store.attendRecord?.[people]
  if (there?.some((one) => sameId(one.UserId, person.UserId))) return known
  there?.push(...pickedUsers([person]))
  return undefined
}
