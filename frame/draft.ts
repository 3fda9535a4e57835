import { isReactive, reactive } from 'vue'
import { opened } from './opened'
import { openedKey, sessionOwner } from './owner'
import { onShow, wayHere } from './visits'

// What somebody is writing. A form and the screens that choose something for it share one record. The session store
// keeps the records whenever the page is hidden: a phone may drop the page while a photo is taken.

interface Draft<T> {
  /**
   * For the setup of a form: the record as the user left it, else a blank one with what is `known` from the start. The
   * record belongs to one `thing` (a document, a vehicle, a day) when its id is given.
   */
  open(known?: Partial<T>, thing?: number | string): T
  /** For a screen that chooses: the record of the form behind it. */
  readonly waiting: T | undefined
  /** After a success: makes the record blank. The next one starts with what is given here. */
  clear(next?: Partial<T>): void
}

interface DraftOptions {
  /** The record is there until it is sent, also when the user leaves the form and opens it anew. */
  lasting?: boolean
}

interface Kept {
  name: string
  thing: string
  lasting?: boolean
  /** Keys of the visits that write to it; after a new sign-in the address of the form. */
  visits: string[]
  path: string
  record: object
  /**
   * Each value of the blank record as text. Fields that had none don't count: the form may have filled in a first choice.
   */
  blank: Record<string, string>
}

let drafts: Kept[] = []

/** Files can't be stored, and are chosen again. */
const asText = (value: unknown) =>
  JSON.stringify(value, (_, part: unknown) => (part instanceof Blob ? undefined : part))

type Fields = Record<string, unknown>
const valuesOf = (record: object): Fields =>
  Object.fromEntries(Object.entries(record as Fields).filter(([, value]) => value !== undefined))
const textsOf = (record: object) =>
  Object.fromEntries(Object.entries(valuesOf(record)).map(([field, value]) => [field, asText(value)]))
const isUntouched = ({ record, blank }: Kept) =>
  Object.entries(blank).every(([field, text]) => asText((record as Fields)[field]) === text)

const isOpen = ({ visits }: Kept) => wayHere().some(({ key }) => visits.includes(key))
const isNeeded = (draft: Kept) => draft.lasting || isOpen(draft) || draft.visits.includes(draft.path)

/** Before the first route of a page: brings back what was being written. */
export function reviveDrafts() {
  const storeKey = `Drafts ${opened.value.name}`
  const pages = (sessionStorage.getItem(openedKey) ?? '').split(' ')
  const first = !pages.includes(opened.value.name)
  if (first) sessionStorage.setItem(openedKey, [...pages, opened.value.name].join(' '))
  // The launcher opens a page without a route, and its forms are blank then. But a sign-in may have run out while the
  // user was writing: the first time after a new one, each form is as it was.
  if (first || location.hash) drafts = JSON.parse(sessionStorage.getItem(storeKey) ?? '[]') as Kept[]
  if (first) for (const draft of drafts) if (!isOpen(draft)) draft.visits = [draft.path]

  const writer = sessionOwner()
  const keep = () => {
    // Somebody else may have signed in on this page.
    if (sessionOwner() === writer) sessionStorage.setItem(storeKey, asText(drafts.filter(isNeeded)))
  }
  document.addEventListener('visibilitychange', keep)
  addEventListener('pagehide', keep)
}

/** The name tells the drafts of one page apart. */
export function createDraft<T extends object>(name: string, blank: () => T, { lasting }: DraftOptions = {}): Draft<T> {
  let next: Partial<T> = {}

  function recordOf(draft: Kept) {
    // The store leaves out what is undefined.
    if (!isReactive(draft.record)) draft.record = reactive({ ...blank(), ...draft.record })
    return draft.record as T
  }

  /** The draft of the nearest form on the way here. */
  function nearest() {
    const own = drafts.filter((one) => one.name === name)
    const form = wayHere()
      .filter(({ key }) => own.some(({ visits }) => visits.includes(key)))
      .pop()
    return own.filter((one) => (form ? one.visits.includes(form.key) : one.lasting)).pop()
  }

  return {
    open(known, thing = '') {
      const { key, path } = onShow()!
      const found = drafts.find(
        (one) =>
          one.name === name &&
          one.thing === String(thing) &&
          (one.lasting || one.visits.includes(key) || one.visits.includes(path)),
      )
      const draft: Kept = found ?? {
        name,
        thing: String(thing),
        lasting,
        visits: [],
        path,
        record: reactive({}),
        blank: {},
      }
      const record = recordOf(draft)
      const isOpenBehind = wayHere().some((step) => step.key !== key && draft.visits.includes(step.key))
      // A form in which nothing was written has the times of now, not those of its last opening.
      if (!found || (!isOpenBehind && isUntouched(draft))) {
        const values = valuesOf({ ...blank(), ...next, ...known })
        Object.assign(record, values)
        draft.blank = textsOf(values)
      }
      draft.lasting = lasting
      draft.visits = [...draft.visits.filter((one) => one !== path), key]
      // Last comes what was opened last.
      drafts = [...drafts.filter((one) => one !== draft && isNeeded(one)), draft]
      return record
    },
    get waiting() {
      const draft = nearest()
      return draft && recordOf(draft)
    },
    clear(rest = {}) {
      next = rest
      const draft = nearest()
      if (!draft) return
      const record = recordOf(draft)
      for (const field of Object.keys(record)) delete (record as Fields)[field]
      Object.assign(record, blank(), rest)
      // The form may stay on the screen a while and fill in its first choices: that is no draft to come back to.
      draft.lasting = false
      draft.blank = textsOf(record)
    },
  }
}
