/*
 * Typed request client for purchases, with the photo uploader that goods forms can hand to shared
 * code.
 */
import type { Upload } from '../../frame/answer'
import { createSui } from '../../frame/sui'
import type { PurchaseService } from './service'

export const sui = createSui<PurchaseService>('purchase')

export const upload: Upload = (photo) =>
  sui.postImg('PurchaseTeacher/UpLoadImage', { systemName: 'purchase', ImageUrl: photo })
