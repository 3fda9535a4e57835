import { createDraft } from '../../frame/draft'

/** A line of the cart. */
export const lineDraft = createDraft('lineDraft', () => ({
  GoodsName: '',
  GoodsTypeId: '',
  /** Names of the chosen items, by field. */
  names: {} as Record<string, string>,
  TotalNum: '',
  GoodsUnit: '',
  UnitFee: '',
  Remark: '',
  photos: [] as string[],
}))
