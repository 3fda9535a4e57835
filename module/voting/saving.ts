import { useRouter } from 'vue-router'
import type { Answered } from '../../frame/answer'
import { submit, type SubmitOptions } from '../../frame/flow'
import { backTo } from '../../frame/go'
import { themeDraft } from './store'

/** Sends a theme or a part of it. A success clears the theme's draft and opens the list of created themes. */
export function useSaving() {
  const router = useRouter()
  return async <E extends Answered>(options: SubmitOptions<E>) => {
    if (!(await submit({ done: '成功', ...options }))) return
    themeDraft.clear()
    backTo(router, 'faqiRecord')
  }
}
