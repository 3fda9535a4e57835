import type { State } from '../../frame/states'
import { webBase } from '../../frame/settings'
import { pictureAddress, sameId, wordOf } from '../../frame/text'
import placePicture from '../../img/venue.svg'

/** The role value of logistics staff. */
export const logistics = '001'

/** `Status` of a slot that can be booked. */
export const free = 1
/** States of today's slots. */
export const slotStates: Record<number, State> = {
  1: ['未使用', 'good'],
  2: ['使用中', 'past'],
  3: ['已被申请', 'past'],
  4: ['已申请'],
}

/** `ApplyStatus` of an application that logistics staff can still refuse. */
export const waiting = 1
export const applicationStates: Record<number, State> = { 1: ['已申请'], 2: ['已拒绝', 'bad'], 3: ['已取消', 'past'] }

export const getUseTypeName = wordOf(['', '会议', '校本教研'])

export const halfDay = (TimeType: number) => (sameId(TimeType, 1) ? '上午' : '下午')

/** The school's web host has the pictures of venues. */
export const venuePicture = (path: string) => pictureAddress(webBase(), path) || placePicture
