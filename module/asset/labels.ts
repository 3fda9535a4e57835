import type { State } from '../../frame/states'
import type { ChangeFlag } from './service'

/** States of a request for the person who made it. */
export const applyStates: Record<number, State> = { 1: ['待审核'], 2: ['同意', 'good'], 3: ['不同意', 'bad'] }

interface Kind {
  /** In lists. */
  name: string
  /** In the form. */
  choice: string
  /** Label of the quantity in the form; a move has none. */
  quantity?: string
  remark: string
  /** Needs a photo, and a quantity that the asset has. */
  damage?: boolean
}
export const changeKinds: Record<ChangeFlag, Kind> = {
  1: { name: '更新数量', choice: '更新数量', quantity: '更新后数量', remark: '备注' },
  2: { name: '场所转移', choice: '转移场所', remark: '备注' },
  3: { name: '报损', choice: '报修', quantity: '报修数量', remark: '问题描述', damage: true },
  4: { name: '报废', choice: '报废', quantity: '报废数量', remark: '问题描述', damage: true },
  5: { name: '新增', choice: '', remark: '' },
}

/** Results of an inspection: the label of the reason, and the link to earlier records. */
export const findings: Record<number, { name: string; reason?: string; records?: string }> = {
  1: { name: '在' },
  2: { name: '不在', reason: '说明原因' },
  3: { name: '报修', reason: '问题描述', records: '报修记录' },
  4: { name: '报废', reason: '问题描述', records: '报废记录' },
}
