import { createDraft } from '../../frame/draft'
import type { Id } from '../../frame/text'

/** Whether the goods of the cart are for use (1) or for the stock (2). */
export const requestKind = createDraft('requestKind', () => ({ value: 1 as number | string }))

/** A line of the cart. */
export const lineDraft = createDraft('lineDraft', () => ({
  GoodsName: '',
  GoodsTypeId: '' as Id,
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  TotalNum: '',
  GoodsUnit: '',
  UnitFee: '',
  Remark: '',
  photos: [] as string[],
}))

/** What a handler paid for the lines of a request, with the photos of each line, by the line's id. */
export const purchase = createDraft('purchase', () => ({
  lines: {} as Record<string, { price: string; photos: string[] }>,
}))

/** Why an approver refuses a request. */
export const refusal = createDraft('refusal', () => ({ reason: '' }))
