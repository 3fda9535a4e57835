import { ref, type Ref } from 'vue'
import type { One } from '../../frame/answer'
import { load } from '../../frame/flow'

/** Loads the details of a list row and then opens the sheet that shows them. */
export function useDetails<T, Row>(ask: (row: Row) => One<T>) {
  const thing = ref() as Ref<T | undefined>
  const shown = ref(false)
  async function open(row: Row) {
    const answer = await load(() => ask(row))
    if (!answer || !answer.ReturnObject) return
    thing.value = answer.ReturnObject
    shown.value = true
  }
  return { thing, shown, open }
}
