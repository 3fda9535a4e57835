import type { PickItem } from '../../frame/pick'
import type { State } from '../../frame/states'
import { filled, sameId } from '../../frame/text'
import type { ActivityDemands, ActivityTitle, Opinion } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = {
  admin: '001',
  leader: '002',
  headTeacher: '003',
  teacher: '004',
  pupil: '005',
} as const

const applicationStates: Record<number, State> = {
  1: ['待审核'],
  2: ['审核通过', 'good'],
  3: ['审核不通过', 'bad'],
}
/** State of an application; some answers bring its name. */
export function applicationState(code: number, name?: string | null): State {
  const [word, tone] = applicationStates[code] ?? ['未知', 'past']
  return [name || word, tone]
}

const attendStates: Record<number, State> = {
  1: ['出勤', 'good'],
  2: ['请假', 'past'],
  3: ['迟到', 'late'],
  4: ['早退', 'late'],
  5: ['缺勤', 'bad'],
}
export const attendState = (code: number): State => attendStates[code] ?? ['暂无', 'past']

/** Opinions that a leader can give on an application. */
export const opinions: PickItem[] = [
  { value: 1, text: '同意' },
  { value: 2, text: '不同意' },
  { value: 3, text: '备选' },
]
export const opinionCounts = (given: Opinion[] | null) =>
  [opinions[0]!, opinions[2]!, opinions[1]!]
    .map(({ value, text }) => `${text} ${(given ?? []).filter(({ Status }) => sameId(Status, value)).length}`)
    .join('  ')

/** Lines of a card: what an activity needs. */
export const demands = ({ PlaceDemand, DeviceDemand, LearmLinkList }: ActivityDemands) =>
  [
    ['场地要求：', PlaceDemand || '暂无'],
    ['设备要求：', DeviceDemand || '暂无'],
    [
      '学具要求：',
      (LearmLinkList ?? [])
        .map(({ LearmToolName, Fee }) => filled`学具名称:${LearmToolName} 费用：${Fee}`)
        .join('\n') || '暂无',
    ],
  ] as const

/** Each text on a line of its own. */
export const lines = (texts: string[] | null | undefined) => texts?.join('\n') || '暂无'

export const choice = ({ Id, ActivityName }: ActivityTitle) => ({ value: Id, text: ActivityName })
