import { reactive } from 'vue'
import type { Answered } from './answer'
import { moments, whenStill, writing } from './busy'
import { keepSent } from './draft'
import { accepted, loadAgain } from './fresh'
import { changedHands } from './owner'
import { IsNullOrEmpty } from './text'
import { forgetUnanswered, isUnanswered, noteUnanswered } from './unanswered'
import { onShow } from './visits'

// Toasts, wait overlays, dialogs, and the functions that send requests with them. root/Messages.vue displays them.

interface Question {
  title: string
  text: string
  yes: string
  /** Text of the second button; empty for none. */
  no: string
  /** Adds a text field with this placeholder. */
  input?: string
  /** Initial text of the field. */
  typed?: string
  /** A tap outside the dialog closes it. */
  light?: boolean
  answer: (typed: string | undefined) => void
}

interface WaitOptions {
  /** Doesn't cover the screen. A small hint appears when it takes long. */
  quiet?: boolean
  /** Leaves the header free, so that the user can go back instead of waiting. */
  leavable?: boolean
  /** Becomes quiet after this time, in ms. */
  atMost?: number
}

export const messages = reactive({
  toast: '',
  /** The last toast about a missing value. root/Messages.vue scrolls to the row that it names. */
  refusal: '',
  /** Text that contains the label of that row. */
  missing: '',
  waits: [] as ({ text: string; ended?: boolean } & WaitOptions)[],
  question: undefined as Question | undefined,
  /** A success message that fills the screen. */
  announced: '',
})

const waitingToasts: string[] = []
const readingTime = 1500
let toastTimer: ReturnType<typeof setTimeout> | undefined
let toldAt = 0
let isHeld = false

/** A toast stays for 2.5 s, or 1.5 s if others are waiting. */
function plan() {
  clearTimeout(toastTimer)
  const time = waitingToasts.length ? readingTime : 2500
  toastTimer = messages.toast && !isHeld ? setTimeout(nextToast, toldAt + time - Date.now()) : undefined
}

/** Stops the time of the toast, while the page is hidden. Returns the function that lets it go on. */
export function holdToast() {
  const heldAt = Date.now()
  isHeld = true
  plan()
  return () => {
    isHeld = false
    toldAt += Date.now() - Math.max(heldAt, toldAt)
    plan()
  }
}

function nextToast() {
  messages.toast = waitingToasts.shift() ?? ''
  toldAt = Date.now()
  plan()
}

export function toast(text: string) {
  if (!text || text === waitingToasts[waitingToasts.length - 1]) return
  // The same text again, such as the success of the next write, is shown for its full time.
  if (text === messages.toast && !waitingToasts.length) toldAt = Date.now()
  else waitingToasts.push(text)
  if (messages.toast) plan()
  else nextToast()
}

/** Removes all toasts, so that none is read as the answer to what the user does next. */
function clearToasts() {
  waitingToasts.length = 0
  nextToast()
}

/** The newest toast, unless it has been on the screen long enough to be read. */
export const unreadToast = () =>
  waitingToasts[waitingToasts.length - 1] ?? (Date.now() - toldAt < readingTime ? messages.toast : '')

/**
 * Covers the screen until the returned function is called. That function returns false if the user has ended the wait with
 * the phone's back button. Then don't open or send what the user was waiting for.
 */
export function wait(text = '加载中...', options: WaitOptions = {}) {
  messages.waits.push({ text, ...options })
  const own = messages.waits[messages.waits.length - 1]!
  const timer = options.atMost && setTimeout(() => (own.quiet = true), options.atMost)
  return () => {
    clearTimeout(timer)
    const place = messages.waits.indexOf(own)
    if (place >= 0) messages.waits.splice(place, 1)
    return !own.ended
  }
}

/**
 * Ends the wait for something that the user has opened, such as the options of a form. Returns false if there is none. The
 * first load of a screen doesn't count, nor does a wait that may be left: back leaves the screen then.
 */
export function endWait() {
  const covering = messages.waits.filter(({ quiet, leavable }) => !quiet && !leavable)
  if (!covering.length || moments.tap < moments.arrival) return false
  for (const one of covering) {
    one.ended = true
    one.quiet = true
  }
  return true
}

/** Closes everything that covers the screen except toasts. */
export function uncover() {
  messages.waits.length = 0
  messages.question?.answer(undefined)
  messages.announced = ''
}

function put(question: Omit<Question, 'answer'>) {
  return new Promise<string | undefined>((resolve) => {
    messages.question?.answer(undefined)
    messages.question = {
      ...question,
      answer: (typed) => {
        messages.question = undefined
        resolve(typed)
      },
    }
  })
}

/** Asks the user to confirm. */
export const ask = async (text: string, { yes = '是', no = '否', title = '', light = false } = {}) =>
  (await put({ title, text, yes, no, light })) !== undefined

/** Shows a text until the user confirms it. */
export const tell = async (text: string, yes = '确定') => void (await put({ title: '', text, yes, no: '' }))

/** Asks for a text, which may be empty. Returns undefined if the user cancels. */
export const askText = (
  title: string,
  text: string,
  placeholder = '',
  { yes = '确定', no = '取消', light = false, typed = '' } = {},
) => put({ title, text, yes, no, light, input: placeholder, typed })

/** Shows a success message over the whole screen for 3 s. The promise never settles if the user leaves the screen. */
export function announce(text: string) {
  messages.announced = text
  return new Promise<void>((resolve) => {
    setTimeout(() => {
      if (messages.announced !== text) return
      messages.announced = ''
      resolve()
    }, 3000)
  })
}

/** The reason of a refusal. */
export const reasonOf = ({ Desc }: Answered) => Desc || '操作失败，请重试'

type Sending<E extends Answered> = () => Promise<E | false>

export interface LoadOptions {
  /** Text of the wait overlay; `false` shows none. */
  wait?: string | false
  /** Shows no toast when the service refuses. */
  silent?: boolean
}

/** Sends a request with a wait overlay and returns the answer if the service accepted it. */
export async function load<E extends Answered>(
  send: Sending<E>,
  { wait: text = '加载中...', silent }: LoadOptions = {},
) {
  const done = text === false ? () => true : wait(text)
  let isWanted = true
  let answer: E | false = false
  try {
    answer = await send()
  } finally {
    isWanted = done()
  }
  if (answer && answer.IsPass) return isWanted ? answer : undefined
  if (answer && !silent) toast(reasonOf(answer))
  return undefined
}

let submitting = false

const isMissing = (value: unknown) => value === false || (Array.isArray(value) ? !value.length : IsNullOrEmpty(value))

/**
 * Values that must be filled in or true, each with its toast. The toast should contain the label of its row, which is
 * then marked. Otherwise give the label too.
 */
export type Needs = readonly (readonly [value: unknown, toast: string, row?: string])[]
const firstMissing = (needs: Needs) => needs.find(([value]) => isMissing(value))
/** The toast of the first missing value. */
export const lacking = (needs: Needs) => firstMissing(needs)?.[1]

/** Shows a toast about a missing value, and marks its row. */
export function refuse(text: string, row = text) {
  messages.refusal = text
  messages.missing = row
  toast(text)
}

export interface SubmitOptions<E extends Answered> {
  /** Checked before anything is sent. */
  needs?: Needs
  send: Sending<E>
  /** The question before sending; `false` asks nothing. */
  ask?: string | boolean
  wait?: string | false
  /** Toast of a success. */
  done?: string
  /**
   * Runs when the service refuses. `again` means that an earlier try got no answer: it was probably stored, and refused now
   * for that reason.
   */
  refused?: (again: boolean) => void
  /** Runs when no answer arrives. */
  unanswered?: () => void
}

/**
 * Asks the question before a write. `submit` does this itself: call it only if something else has to happen between the
 * question and the write.
 */
export const askFirst = (text: string) =>
  ask(isUnanswered() ? `上次提交没有收到回复，可能已经成功，请先核对。${text}` : text)

/** Lets the screen load its data again, unless the code that sent the write leads the user to another one. */
function refreshAfterWrite() {
  const from = onShow()
  setTimeout(() => whenStill(() => from === onShow() && loadAgain('write')))
}

/**
 * Sends a write: checks the form, asks for confirmation, and shows a toast about the result. Returns the answer if the
 * service accepted it. Whatever the result is, the visible screen then loads its data again. Does nothing while another
 * write is under way, so a double tap sends once.
 */
export async function submit<E extends Answered>({
  needs = [],
  send,
  ask: question = true,
  wait: text = '提交中...',
  done = '',
  refused,
  unanswered,
}: SubmitOptions<E>) {
  if (submitting) return undefined
  const missing = firstMissing(needs)
  if (missing) return refuse(missing[1], missing[2])
  if (changedHands()) return undefined
  submitting = true
  const again = isUnanswered()
  let answer: E | false = false
  let answered = () => true
  try {
    if (question && !(await askFirst(question === true ? '确定提交？' : question))) return undefined
    // Another user may have signed in, in another tab, while the question was open.
    if (changedHands()) return undefined
    writing.value = true
    clearToasts()
    noteUnanswered()
    keepSent()
    // Until the answer arrives, the user can start no other write. Without an overlay, a hint says why.
    answered = wait(text || undefined, { quiet: text === false })
    answer = await send()
  } finally {
    answered()
    submitting = false
    writing.value = false
  }
  refreshAfterWrite()
  if (!answer) return void unanswered?.()
  // After a refusal it is still unknown whether the earlier try was stored.
  if (answer.IsPass || !again) forgetUnanswered()
  if (answer.IsPass) accepted.value = performance.now()
  toast(answer.IsPass ? done : reasonOf(answer))
  if (answer.IsPass) return answer
  return void refused?.(again)
}
