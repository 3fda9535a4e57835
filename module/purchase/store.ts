import { createDraft } from '../../frame/draft'

/** A line of the cart. */
export const lineDraft = createDraft('lineDraft', () => ({
  GoodsName: '',
  GoodsTypeId: '',
  TotalNum: '',
  GoodsUnit: '',
  UnitFee: '',
  Remark: '',
  photos: [] as string[],
}))
