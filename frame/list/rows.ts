import { computed, watch, type Ref } from 'vue'
import type { Rows } from '../answer'
import { useAsked, type AskOptions } from './asked'

/**
 * All rows that belong to what is chosen, such as the members of a meeting. They vanish when another one is chosen,
 * and an answer that comes too late for it is dropped. While nothing is chosen there are none.
 */
export function useRows<Row, Chosen>(
  chosen: Ref<Chosen | null | undefined>,
  load: (chosen: Chosen) => Rows<Row>,
  options: AskOptions = {},
) {
  const asked = useAsked(() => (chosen.value ? load(chosen.value) : undefined), { wait: false, ...options })
  watch(chosen, asked.anew)
  return { ...asked, rows: computed(() => asked.answer.value && (asked.answer.value.ReturnList ?? [])) }
}
