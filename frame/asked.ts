import { computed, ref, watch, type Ref } from 'vue'
import type { Answered, One, Rows } from './answer'
import { reasonOf, wait as cover } from './flow'
import { onReturn } from './visits'

export interface AskOptions {
  /** Text of the wait overlay; `false` shows none. */
  wait?: string | false
  /** The screen changes what came: it isn't asked for afresh when the user comes back. */
  edited?: boolean
}

/**
 * What a screen shows of a service's answer: asked for at once, again by `reload`, and quietly when the user comes back
 * to the screen. `ask` gives nothing while there is nothing to ask for. An answer to an older question is dropped.
 */
export function useAsked<A extends Answered>(
  ask: () => Promise<A | false> | undefined,
  { wait = '加载中...', edited }: AskOptions = {},
) {
  const answer = ref() as Ref<A | undefined>
  /** Why the service says no. */
  const refused = ref('')
  /** It could not be reached. */
  const lost = ref(false)
  let newest: Promise<A | false> | undefined
  let settled: Promise<void> | undefined

  async function bring(text: string | false) {
    const asked = (newest = ask())
    lost.value = false
    if (!asked) return
    const done = text === false ? cover(undefined, true) : cover(text)
    const arrived = await asked.finally(done)
    if (asked !== newest) return
    newest = undefined
    lost.value = !arrived
    refused.value = arrived && !arrived.IsPass ? reasonOf(arrived) : ''
    if (arrived) answer.value = arrived.IsPass ? arrived : undefined
  }
  const reload = (text = wait) => (settled = bring(text))
  /** For another question: what belonged to the one before goes at once. */
  function anew() {
    answer.value = undefined
    refused.value = ''
    return reload()
  }
  /** Waits for the answer; asks once more when none has come. False when the service can't be reached. */
  async function ready() {
    const done = cover()
    if (newest) await settled
    else if (!answer.value) await reload(false)
    done()
    return !lost.value
  }
  void reload()
  if (!edited) onReturn(() => void reload(false))

  const there = computed(() => Boolean(answer.value))
  return { answer, there, refused, lost, reload: () => reload(), anew, ready }
}
export type Asked = ReturnType<typeof useAsked>

/** The one thing a screen is about, for screens whose script needs it; otherwise use `LoadedThing`. */
export function useThing<T>(load: () => One<T>, options: AskOptions = {}) {
  const asked = useAsked(load, options)
  return {
    ...asked,
    /** Undefined until the answer is there, null when the service has none. */
    thing: computed(() => asked.answer.value && asked.answer.value.ReturnObject),
  }
}

/**
 * All rows that belong to the chosen thing, such as the members of a meeting. Choosing another one removes them at
 * once. While nothing is chosen there are no rows and no request.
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
