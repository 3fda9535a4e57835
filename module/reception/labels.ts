import { wordOf } from '../../frame/text'
import type { EditType } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { staff: '001', manager: '002' } as const

export const getLevel = wordOf({ 1: 'A', 2: 'B', 3: 'C', 4: 'D' }, '无')

interface StateKind {
  title: string
  /** Route of the screen that lists who has done it and who hasn't. */
  route: string
  tabs: [done: string, missing: string]
  button: string
}

/** What everybody in a plan has to do. The code is the route's `flag` and the service's `EditType`. */
export const stateKinds: Record<EditType, StateKind> = {
  1: { title: '阅读状态', route: 'reading', tabs: ['已阅读人员', '未阅读人员'], button: '提醒阅读' },
  2: { title: '落实状态', route: 'luoshi', tabs: ['已落实', '未落实'], button: '提醒落实' },
  3: { title: '就位状态', route: 'jiuwei', tabs: ['已就位人员', '未就位人员'], button: '提醒就位' },
}
export const stateKind = (flag: unknown): StateKind | undefined => stateKinds[Number(flag) as EditType]
