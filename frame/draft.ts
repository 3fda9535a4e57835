import { isReactive, reactive } from 'vue'
import { opened } from './opened'
import { openedKey, sessionOwner } from './owner'
import { isUnanswered, screenHere } from './unanswered'
import { onShow, wayHere } from './visits'

// Drafts hold what the user types in a form. The form and the screens that choose something for it share one record.
// Records are saved to the session storage whenever the page is hidden, because phones may close it, for example while
// the user takes a photo.

interface Draft<T> {
  /**
   * Call this in the setup of a form. Returns the record as the user left it, or a blank one with the values in `known`.
   * Pass the id of a document, vehicle or day as `thing` if each has a draft of its own.
   */
  open(known?: Partial<T>, thing?: number | string): T
  /** The record of the form that opened this screen, for screens that choose something for it. */
  readonly waiting: T | undefined
  /** Makes the record blank after it was sent. The next one starts with the values in `next`. */
  clear(next?: Partial<T>): void
}

interface DraftOptions {
  /**
   * Keeps the record until it is sent, also when the user leaves the form and opens it again. `'always'` keeps it even when
   * the page is opened from the launcher again.
   */
  lasting?: boolean | 'always'
}

interface Kept {
  name: string
  thing: string
  lasting?: boolean | 'always'
  /** Keys of the visits that use it. */
  visits: string[]
  /** The address of the form. */
  path: string
  /** A new sign-in has closed the form while the user was typing. */
  interrupted?: boolean
  /** The screen that has sent the record. While it isn't known whether that was stored, the draft stays. */
  sentFrom?: string
  record: object
  /**
   * The initial values as JSON, to see whether the user has changed any. Fields without an initial value are left out,
   * because forms fill them in, such as the first item of a list.
   */
  blank: Record<string, string>
}

let drafts: Kept[] = []

/** Leaves out files, which can't be stored. The user has to choose them again. */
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
const isUnsure = ({ sentFrom }: Kept) => sentFrom !== undefined && isUnanswered(sentFrom)
const isNeeded = (draft: Kept) => draft.lasting || isOpen(draft) || draft.interrupted || isUnsure(draft)

/** Call this before the visible screen sends what it shows. */
export function keepSent() {
  for (const draft of drafts) if (draft.visits.includes(onShow()!.key)) draft.sentFrom = screenHere()
}

/** Restores the drafts of the page. Must run before its first route opens. */
export function reviveDrafts() {
  const storeKey = `Drafts ${opened.value.name}`
  const pages = (sessionStorage.getItem(openedKey) ?? '').split(' ')
  const first = !pages.includes(opened.value.name)
  if (first) sessionStorage.setItem(openedKey, [...pages, opened.value.name].join(' '))
  // A page opened from the launcher has no route in its address, and its forms are blank. The first time after a sign-in
  // they are restored all the same: the previous session may have expired while the user was typing.
  const stored = JSON.parse(sessionStorage.getItem(storeKey) ?? '[]') as Kept[]
  drafts =
    first || location.hash
      ? stored
      : stored.filter((one) => (one.lasting === 'always' && !isUntouched(one)) || isUnsure(one))
  if (first) for (const draft of drafts) draft.interrupted ||= !isOpen(draft)

  const writer = sessionOwner()
  const keep = () => {
    // Another user may have signed in since, who must not get these drafts.
    if (sessionOwner() === writer) sessionStorage.setItem(storeKey, asText(drafts.filter(isNeeded)))
  }
  document.addEventListener('visibilitychange', keep)
  addEventListener('pagehide', keep)
}

/** Creates a draft. Its name must be unique in the page. */
export function createDraft<T extends object>(name: string, blank: () => T, { lasting }: DraftOptions = {}): Draft<T> {
  let next: Partial<T> = {}

  function recordOf(draft: Kept) {
    // JSON leaves out fields that are undefined, so they are added again.
    if (!isReactive(draft.record)) draft.record = reactive({ ...blank(), ...draft.record })
    return draft.record as T
  }

  /** The draft of this form, or of the last form opened before this screen. */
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
          (one.lasting || one.visits.includes(key) || (one.path === path && (one.interrupted || isUnsure(one)))),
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
      // An untouched form starts again with current values, such as today's date.
      if (!found || (!isOpenBehind && isUntouched(draft))) {
        const values = valuesOf({ ...blank(), ...next, ...known })
        Object.assign(record, values)
        draft.blank = textsOf(values)
      }
      draft.lasting = lasting
      draft.interrupted = false
      draft.visits.push(key)
      // The draft opened last is at the end.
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
      // The form may still be visible and fill in first items again. That must not count as a draft to restore.
      draft.lasting = false
      draft.blank = textsOf(record)
    },
  }
}
