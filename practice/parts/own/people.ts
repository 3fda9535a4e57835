import { createDraft } from '../../../frame/draft'
import type { Hidden, Limit } from '../../../frame/form/people'
import type { PickedUser } from '../../../frame/people'

interface Way {
  hidden?: Hidden
  limit?: Limit
  required?: boolean | string
  selectAll?: boolean
  who?: string
}

/** Settings of the person picker, as the pages use them. */
export const ways: Record<string, Way> = {
  活动参与人: { required: true, selectAll: true },
  负责人: { hidden: (id) => id === '180', limit: { count: 1, text: '负责人只允许选一人' } },
  协助人: { hidden: (id) => id === '180', selectAll: true },
  带队教师: { limit: { count: 1, text: '已选一人', groupText: '只能选一人' } },
  核心成员: { limit: { count: 4, text: '最多只能添加四个成员' }, required: '最少选择一个成员', who: '学生' },
  乘车人: { limit: { count: 3, text: '勾选人数超过座位数(3位)' } },
}

export const chosen = createDraft('people', () =>
  Object.fromEntries(Object.keys(ways).map((name): [string, PickedUser[]] => [name, []])),
)
