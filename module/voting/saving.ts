import { useRouter } from 'vue-router'
import type { Answered } from '../../frame/answer'
import { submit, type SubmitOptions } from '../../frame/flow'
import { backTo } from '../../frame/go'
import { themeDraft } from './store'

/** Sends what a creator has written. A success ends the draft and leads to the themes that he has created. */
export function useSaving() {
  const router = useRouter()
  return async <E extends Answered>(options: SubmitOptions<E>) => {
    if (!(await submit({ done: '成功', ...options }))) return
    themeDraft.clear()
    backTo(router, 'faqiRecord')
  }
}
