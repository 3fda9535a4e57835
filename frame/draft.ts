import { onActivated, reactive } from 'vue'
import { readKey } from './keys'
import { onShow, visits, type Visit } from './visits'

// What somebody is writing. The form and the screens that choose something for it write to the same record.

interface Draft<T> {
  /**
   * For the form's setup: the record as it was left when the user comes back to the form, else a blank one, with what
   * is `known` of it from the start.
   */
  open(known?: Partial<T>): T
  /** For a screen that chooses: the record of the form that waits behind it. */
  readonly waiting: T | undefined
  /** Before a way through another page that ends in the form anew: the form then goes on with what was written. */
  carry(): void
  /** After a success: nothing of it is left, but what the next one starts with. */
  clear(next?: Partial<T>): void
}

interface DraftOptions {
  /** Stays until it is sent, whatever way the user comes back to the form. */
  lasting?: boolean
}

/** Store what is being written: a phone may load the page again after a look into another app, or at a file. */
const keepers: (() => void)[] = []
let writer = ''
function keepAll() {
  // By now somebody else may have signed in.
  if (readKey('Sys_UserId') === writer) keepers.forEach((keep) => keep())
}

/** Files can't be stored, and are chosen again. */
const withoutFiles = (_: string, value: unknown) => (value instanceof Blob ? undefined : value)

export function createDraft<T extends object>(blank: () => T, { lasting }: DraftOptions = {}): Draft<T> {
  const records = new WeakMap<Visit, T>()
  let waiting: T | undefined
  /** Key of the visit that it belongs to; an empty one when the next visit takes it over. */
  let holder = ''
  let next: Partial<T> = {}

  // The drafts of a page differ in their fields.
  const name = `Draft ${Object.keys(blank()).join()}`
  const readStored = () => JSON.parse(sessionStorage.getItem(name) ?? '[]') as [string?, Partial<T>?]
  const visitOf = (key?: string) => visits.value.find((one) => one.key === key)
  keepers.push(() => {
    if (waiting && (!holder || visitOf(holder)))
      sessionStorage.setItem(name, JSON.stringify([holder, waiting], withoutFiles))
  })

  /** The record of a form behind this screen, as it was before the page was loaded again. */
  function revive() {
    const [key, record] = readStored()
    const visit = visitOf(key)
    if (!visit) return undefined
    waiting = reactive({ ...blank(), ...record }) as T
    holder = visit.key
    records.set(visit, waiting)
    return waiting
  }

  function takeCarried() {
    const [key, record] = readStored()
    if (key !== '') return undefined
    sessionStorage.removeItem(name)
    return record
  }

  return {
    open(known) {
      const visit = onShow()!
      if (!waiting) revive()
      const left = records.get(visit) ?? (lasting ? waiting : undefined)
      const record = left ?? (reactive({ ...blank(), ...next, ...takeCarried(), ...known }) as T)
      records.set(visit, record)
      const take = () => {
        waiting = record
        holder = visit.key
      }
      take()
      onActivated(take)
      writer = readKey('Sys_UserId')
      document.addEventListener('visibilitychange', keepAll)
      addEventListener('pagehide', keepAll)
      return record
    },
    get waiting() {
      return waiting ?? revive()
    },
    carry() {
      holder = ''
    },
    clear(rest = {}) {
      next = rest
      if (!waiting) return
      for (const field of Object.keys(waiting)) delete (waiting as Record<string, unknown>)[field]
      Object.assign(waiting, blank(), rest)
    },
  }
}
