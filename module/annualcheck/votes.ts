import { filled } from '../../frame/text'
import type { Recommended } from './service'

/** The result of the group's mutual evaluation. */
export const votesFor = ({ RecommendNum, UnRecommendNum }: Recommended) =>
  filled`推荐：${RecommendNum}票　不推荐：${UnRecommendNum}票`
