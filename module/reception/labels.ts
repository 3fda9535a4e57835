import type { EditType } from './service'

export const levels = ['A', 'B', 'C', 'D']
export const getLevel = (level: number | null) => levels[Number(level) - 1] ?? '无'

interface StateKind {
  title: string
  /** Route that lists who has and who has not. */
  route: string
  tabs: [done: string, missing: string]
  button: string
}

/** What is followed of everybody in a plan; the number is the route's `flag` and the service's `EditType`. */
export const stateKinds: Record<EditType, StateKind> = {
  1: { title: '阅读状态', route: 'reading', tabs: ['已阅读人员', '未阅读人员'], button: '提醒阅读' },
  2: { title: '落实状态', route: 'luoshi', tabs: ['已落实', '未落实'], button: '提醒落实' },
  3: { title: '就位状态', route: 'jiuwei', tabs: ['已就位人员', '未就位人员'], button: '提醒就位' },
}
export const stateKind = (flag: unknown): StateKind | undefined => stateKinds[Number(flag) as EditType]
