import { ref, watch, type Ref } from 'vue'
import { load } from '../flow'
import type { PageOfRows } from '../answer'

/**
 * All rows that belong to what is chosen, such as the members of a meeting. They vanish when another one is chosen,
 * and an answer that comes too late for it is dropped. While nothing is chosen there are none.
 */
export function useRows<Row, Chosen>(
  chosen: Ref<Chosen | null | undefined>,
  ask: (chosen: Chosen) => Promise<PageOfRows<Row> | false>,
  wait: string | false = false,
) {
  const rows = ref() as Ref<Row[] | undefined>
  const failed = ref(false)
  let newest = 0

  async function reload() {
    const own = (newest += 1)
    const question = chosen.value
    failed.value = false
    if (!question) return
    const answer = await load(() => ask(question), { wait })
    if (own !== newest) return
    if (answer) rows.value = answer.ReturnList ?? []
    failed.value = !answer
  }
  watch(
    chosen,
    () => {
      rows.value = undefined
      void reload()
    },
    { immediate: true },
  )

  return { rows, failed, reload }
}
