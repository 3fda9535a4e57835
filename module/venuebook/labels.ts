import type { State } from '../../frame/states'
import { webBase } from '../../frame/settings'
import { pictureAddress } from '../../frame/text'
import placePicture from '../../img/venue.svg'

/** How a slot of today stands. */
export const slotStates: Record<number, State> = {
  1: ['未使用', 'good'],
  2: ['使用中', 'past'],
  3: ['已被申请', 'past'],
  4: ['已申请'],
}

export const applicationStates: Record<number, State> = { 1: ['已申请'], 2: ['已拒绝', 'bad'], 3: ['已取消', 'past'] }

const useTypes = ['', '会议', '校本教研']
export const getUseTypeName = (code: number) => useTypes[code] ?? ''

export const halfDay = (TimeType: number) => (Number(TimeType) === 1 ? '上午' : '下午')

/** Pictures of venues lie on the school's web host. */
export const venuePicture = (path: string) => pictureAddress(webBase(), path) || placePicture
