import { computed, ref, watch, type Ref } from 'vue'
import type { Answered, One, Rows } from './answer'
import { reasonOf, toast, wait as cover } from './flow'
import { onReturn } from './visits'

export interface AskOptions {
  /** Text of the wait overlay; `false` shows none. */
  wait?: string | false
  /** The screen edits the answer, so it isn't refreshed when the user comes back. */
  edited?: boolean
  /** No toast when the service refuses the refresh on the way back. */
  silent?: boolean
}

/**
 * Loads what a screen shows: at once, again by `reload`, and quietly when the user comes back to the screen. `ask` may
 * return nothing while there is nothing to ask for. Only the answer to the newest request counts.
 *
 * | request                      | refused                            | no connection                        |
 * | ---------------------------- | ---------------------------------- | ------------------------------------ |
 * | first one, `anew`            | `refused` holds the reason         | `lost`                               |
 * | `reload`, as after a write   | the same, and the old answer goes  | `lost`, and the old answer stays     |
 * | refresh when the user returns | the old answer stays, with a toast | the old answer stays, with a toast   |
 */
export function useAsked<A extends Answered>(
  ask: () => Promise<A | false> | undefined,
  { wait = '加载中...', edited, silent }: AskOptions = {},
) {
  const answer = ref() as Ref<A | undefined>
  /** The service's reason when it refuses. */
  const refused = ref('')
  /** The service could not be reached. */
  const lost = ref(false)
  let newest: Promise<A | false> | undefined
  let settled: Promise<void> | undefined
  /** The newest request only refreshes a valid answer, which stays when it fails. */
  let refreshing = false

  async function bring(text: string | false, refresh = false): Promise<void> {
    // A refresh that overtakes a reload takes over its duty: the answer on the screen may be outdated by a write.
    refreshing = refresh && Boolean(answer.value) && !lost.value && (!newest || refreshing)
    const asked = (newest = ask())
    lost.value = false
    refused.value = ''
    if (!asked) return
    const done = text === false ? cover(undefined, { quiet: true }) : cover(text)
    // An answer that can't be read counts as none.
    const arrived = await asked.catch((error) => {
      console.error(error)
      return false as const
    })
    done()
    if (asked !== newest) return settled
    newest = undefined
    if (arrived && arrived.IsPass) {
      // An unchanged answer is kept, and with it what the screen derives from it, such as ticks.
      if (!refreshing || JSON.stringify(arrived) !== JSON.stringify(answer.value)) answer.value = arrived
    } else if (refreshing) {
      if (arrived && !silent) toast(reasonOf(arrived))
    } else if (arrived) {
      answer.value = undefined
      refused.value = reasonOf(arrived)
    } else lost.value = true
  }
  const reload = (text = wait) => (settled = bring(text))
  /** Loads something else: the old answer is removed at once. */
  function anew() {
    answer.value = undefined
    return reload()
  }
  /** Waits for a valid answer, and asks again when the last request failed. False without a connection. */
  async function ready() {
    const done = cover()
    if (newest && !refreshing) await settled
    else if (!answer.value || lost.value) await reload(false)
    done()
    return !lost.value
  }
  void reload()
  onReturn(() => {
    if (!edited || !answer.value) settled = bring(false, true)
  })

  const there = computed(() => Boolean(answer.value))
  const failed = computed(() => Boolean(refused.value) || lost.value)
  return { answer, there, refused, lost, failed, reload: () => reload(), anew, ready }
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
