import { ref } from 'vue'
import type { Rows } from '../../frame/answer'

/**
 * For a `<ChoiceBar>` whose choice the rest of the screen needs: `failed` tells that its items were refused or lost, so
 * that the rest can be shown without a choice.
 */
export function useFailure<Row>(load: () => Rows<Row>) {
  const failed = ref(false)
  async function watched(): Rows<Row> {
    const answer = await load()
    failed.value = !answer || !answer.IsPass
    return answer
  }
  return { failed, load: watched }
}
