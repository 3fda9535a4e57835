import { has } from '../../frame/page'
import type { State } from '../../frame/states'
import type { TripDetail } from './service'

export const isAdmin = has('002')

/** How a vehicle's trip stands; 3 is a vehicle without one. */
export const tripStates: Record<number, State> = {
  0: ['待发车'],
  1: ['行程中'],
  2: ['结束行程', 'past'],
  3: ['空车', 'good'],
}

/** How a question was answered. */
export const decisions: Record<number, State> = { 1: ['已同意', 'good'], 2: ['已拒绝', 'bad'] }

const applicationStates: Record<number, State> = {
  0: ['待审批'],
  1: ['预约成功', 'good'],
  2: ['已拒绝', 'bad'],
  3: ['已取消', 'past'],
}
export const applicationState = ({ ApplyStatus, TripStatus }: { ApplyStatus: number; TripStatus: number }) =>
  ApplyStatus === 1 && TripStatus === 2 ? (['行程结束', 'past'] as const) : applicationStates[ApplyStatus]

export const kindOf = ({ TripInfo }: { TripInfo: number }) => (TripInfo === 1 ? '专车' : '拼车')

export const aboutTrip = ({ IsReturn, ReMark }: { IsReturn: boolean; ReMark: string }) =>
  [
    ['是否往返:', IsReturn ? '是' : '否'],
    ['用车事由:', ReMark],
  ] as const

/** Each one's way with what else he has asked for. */
export const partsOf = (trip: TripDetail) =>
  (trip.VehicleApplyInfoList ?? []).map((part) => ({
    way: part,
    lines: [
      ['用车人数:', `${part.RiderNum}人`],
      [trip.TripInfo === 1 ? '同行人员:' : '乘车人员:', part.Riders || '无'],
      ...aboutTrip(part),
    ] as const,
  }))
