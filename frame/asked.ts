import { computed, ref, watch, type Ref } from 'vue'
import type { Answered, One, Rows } from './answer'
import { reasonOf, toast, wait as cover } from './flow'
import { accepted, onStale, type Cause } from './fresh'

export interface AskOptions {
  /** Text of the wait overlay; `false` shows none. */
  wait?: string | false
  /** The overlay gives way to a quiet hint after this time, in ms. */
  waitAtMost?: number
  /** The screen edits the answer, so it isn't refreshed. */
  edited?: boolean
  /** Writes don't change the answer, such as the options of a form: they neither refresh nor outdate it. */
  lasting?: boolean
  /** No toast when the service refuses a refresh. */
  silent?: boolean
}

/**
 * Loads what a screen shows: at once, again by `reload`, after every write, and quietly when the user comes back to the
 * screen. `ask` may return nothing while there is nothing to ask for. Only the answer to the newest request counts.
 *
 * | request                      | refused                            | no connection                      |
 * | ---------------------------- | ---------------------------------- | ---------------------------------- |
 * | first one, `anew`            | `refused` holds the reason         | `lost`                             |
 * | `reload`                     | the same, and the old answer goes  | `lost`, and the old answer stays   |
 * | refresh                      | the old answer stays, with a toast | the old answer stays, with a toast |
 * | any, after an accepted write | as for `reload`                    | `lost`, and the old answer goes    |
 */
export function useAsked<A extends Answered>(
  ask: () => Promise<A | false> | undefined,
  { wait = '加载中...', waitAtMost, edited, lasting, silent }: AskOptions = {},
) {
  const answer = ref() as Ref<A | undefined>
  /** The service's reason when it refuses. */
  const refused = ref('')
  /** The service could not be reached. */
  const lost = ref(false)
  let newest: Promise<A | false> | undefined
  let settled: Promise<void> | undefined
  /** Whether the newest request is a refresh: if it fails, the old answer stays. */
  let isRefresh = false
  /** The value of `accepted` when the answer was asked for. If it has changed since, the answer is outdated. */
  let askedAt = 0
  const isOutdated = () => !edited && !lasting && Boolean(answer.value) && askedAt < accepted.value

  async function bring(text: string | false, cause?: Cause): Promise<void> {
    // Without an answer there is nothing to keep. A refresh that overtakes a `reload` does its job.
    isRefresh = Boolean(cause && answer.value && !lost.value && (!newest || isRefresh))
    const now = accepted.value
    const asked = (newest = ask())
    lost.value = false
    refused.value = ''
    if (!asked) return
    const isCovered = text !== false || cause === 'write' || isOutdated()
    const done = cover(text || undefined, {
      quiet: !isCovered,
      // The user may go back instead of waiting for a refresh.
      leavable: Boolean(cause),
      atMost: waitAtMost,
    })
    // An answer that can't be read counts as none.
    const arrived = await asked.catch((error) => {
      console.error(error)
      return false as const
    })
    done()
    if (asked !== newest) return settled
    newest = undefined
    if (arrived && arrived.IsPass) {
      askedAt = now
      // An unchanged answer is kept, and with it what the screen derives from it, such as ticks.
      if (!isRefresh || JSON.stringify(arrived) !== JSON.stringify(answer.value)) answer.value = arrived
      return
    }
    if (isRefresh && !isOutdated()) return void (arrived && !silent && toast(reasonOf(arrived)))
    if (arrived || isOutdated()) answer.value = undefined
    if (arrived) refused.value = reasonOf(arrived)
    else lost.value = true
  }
  const reload = (text = wait) => (settled = bring(text))
  /** Loads something else: the old answer is removed at once. */
  function anew() {
    answer.value = undefined
    return reload()
  }
  /**
   * Waits for a valid answer, and asks again when the last request failed. False without a connection, or when the user has
   * ended the wait.
   */
  async function ready() {
    const done = cover()
    if (newest && !isRefresh) await settled
    else if (!answer.value || lost.value) await reload(false)
    return done() && !lost.value
  }
  void reload()
  onStale((cause) => {
    const isLeftAlone = (edited && answer.value) || (lasting && cause === 'write')
    if (!isLeftAlone) settled = bring(false, cause)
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
