import type { State } from '../../frame/states'
import { filled, sameId } from '../../frame/text'
import type { TripDetail, VehicleDateTrip } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { staff: '001', admin: '002', driver: '003' } as const

/** States of a vehicle on one day, by `TripStatus`. */
export const tripStates: Record<number, State> = {
  0: ['待发车'],
  1: ['行程中'],
  2: ['结束行程', 'past'],
  3: ['空车', 'good'],
}

export const isIdle = ({ TripStatus }: VehicleDateTrip) => sameId(TripStatus, 3)

/** Decisions on a booking or on a change of its time. */
export const decisions: Record<number, State> = { 1: ['已同意', 'good'], 2: ['已拒绝', 'bad'] }

const applicationStates: Record<number, State> = {
  0: ['待审批'],
  1: ['预约成功', 'good'],
  2: ['已拒绝', 'bad'],
  3: ['已取消', 'past'],
}
export const applicationState = ({ ApplyStatus, TripStatus }: { ApplyStatus: number; TripStatus: number }) =>
  sameId(ApplyStatus, 1) && sameId(TripStatus, 2) ? (['行程结束', 'past'] as const) : applicationStates[ApplyStatus]

export const kindOf = ({ TripInfo }: { TripInfo: number }) => (sameId(TripInfo, 1) ? '专车' : '拼车')

export const aboutTrip = ({ IsReturn, ReMark }: { IsReturn: boolean; ReMark: string }) =>
  [
    ['是否往返:', IsReturn ? '是' : '否'],
    ['用车事由:', ReMark],
  ] as const

/** The bookings that share a trip, as sections of its sheet. */
export const partsOf = (trip: TripDetail) =>
  (trip.VehicleApplyInfoList ?? []).map((part) => ({
    way: part,
    lines: [
      ['用车人数:', filled`${part.RiderNum}人`],
      [sameId(trip.TripInfo, 1) ? '同行人员:' : '乘车人员:', part.Riders || '无'],
      ...aboutTrip(part),
    ] as const,
  }))
