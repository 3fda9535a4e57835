import { onActivated, reactive, watch } from 'vue'
import { onShow, visits, type Visit } from './visits'

// What somebody is writing. The form and the screens that choose something for it write to the same record.

interface Draft<T> {
  /**
   * For the form's setup: the record as it was left when the user comes back to the form, else a blank one, with what
   * is `known` of it from the start.
   */
  open(known?: Partial<T>): T
  /** For a screen that chooses: the record of the form that waits behind it. After a reload only a stored one does. */
  readonly waiting: T | undefined
  /** Before a way through another page that ends in the form anew: the form then goes on with what was written. */
  carry(): void
  /** After a success: nothing of it is left, but what the next one starts with. */
  clear(next?: Partial<T>): void
}

interface DraftOptions {
  /** Stays until it is sent, whatever way the user comes back to the form. */
  lasting?: boolean
  /** Name under which it outlives a look into another page, such as that of a file. Only for what JSON can hold. */
  stored?: string
}

/** What was stored of the draft, and the key of the visit that it belongs to; none when it is carried on to the next. */
const readStored = <T>(name: string) => JSON.parse(sessionStorage.getItem(name) ?? '[]') as [string?, Partial<T>?]

export function createDraft<T extends object>(blank: () => T, { lasting, stored }: DraftOptions = {}): Draft<T> {
  const records = new WeakMap<Visit, T>()
  let waiting: T | undefined
  let next: Partial<T> = {}

  /** The record of a form behind this screen, as it was before the page was loaded again. */
  function revive() {
    const [key, record] = stored ? readStored<T>(stored) : []
    const visit = visits.value.find((one) => one.key === key)
    if (!visit) return undefined
    waiting = reactive({ ...blank(), ...record }) as T
    records.set(visit, waiting)
    return waiting
  }

  return {
    open(known) {
      const visit = onShow()!
      if (!waiting) revive()
      const [key, carried] = stored ? readStored<T>(stored) : []
      const left = records.get(visit) ?? (lasting ? waiting : undefined)
      const record = left ?? (reactive({ ...blank(), ...next, ...(key === '' && carried), ...known }) as T)
      records.set(visit, record)
      waiting = record
      onActivated(() => (waiting = record))
      if (stored)
        watch(record, () => sessionStorage.setItem(stored, JSON.stringify([visit.key, record])), { immediate: true })
      return record
    },
    get waiting() {
      return waiting ?? revive()
    },
    carry() {
      if (stored) sessionStorage.setItem(stored, JSON.stringify(['', waiting]))
    },
    clear(rest = {}) {
      next = rest
      if (!waiting) return
      for (const field of Object.keys(waiting)) delete (waiting as Record<string, unknown>)[field]
      Object.assign(waiting, blank(), rest)
    },
  }
}
