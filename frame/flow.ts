import { reactive } from 'vue'
import type { Answered } from './answer'
import { changedHands } from './owner'
import { IsNullOrEmpty } from './text'
import { writing } from './visits'

// What the client says to the user: toasts, the wait overlay and questions. root/Messages.vue draws them.

interface Question {
  title: string
  text: string
  yes: string
  /** An empty one leaves only the other answer. */
  no: string
  /** A line to type in, with its placeholder. */
  input?: string
  /** What stands in the line at first. */
  typed?: string
  /** A tap beside it turns it down. */
  light?: boolean
  answer: (typed: string | undefined) => void
}

interface WaitOptions {
  /** Covers nothing, and is told only when it lasts. */
  quiet?: boolean
  /** Leaves the header free, so that the user can go back instead of waiting. */
  leavable?: boolean
}

export const messages = reactive({
  toast: '',
  /** The toast that refused a form last: root/Messages.vue shows the row that it speaks of. */
  refusal: '',
  /** What that row is called. */
  missing: '',
  waits: [] as ({ text: string } & WaitOptions)[],
  question: undefined as Question | undefined,
  announced: '',
})

const waitingToasts: string[] = []
const readingTime = 1500
let toastTimer: ReturnType<typeof setTimeout> | undefined
let toldAt = 0

/** A toast stays alone for a while; with others behind it just long enough to be read. */
function plan() {
  clearTimeout(toastTimer)
  const time = waitingToasts.length ? readingTime : 2500
  toastTimer = messages.toast ? setTimeout(nextToast, toldAt + time - Date.now()) : undefined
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

/** The newest toast, unless it has been on the screen long enough to be read. */
export const unreadToast = () =>
  waitingToasts[waitingToasts.length - 1] ?? (Date.now() - toldAt < readingTime ? messages.toast : '')

/** Covers the screen until the returned function is called. */
export function wait(text = '加载中...', options: WaitOptions = {}) {
  messages.waits.push({ text, ...options })
  const own = messages.waits[messages.waits.length - 1]!
  return () => {
    const place = messages.waits.indexOf(own)
    if (place >= 0) messages.waits.splice(place, 1)
  }
}

/** Takes away all that lies over the screen, but for toasts. */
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

export const ask = async (text: string, { yes = '是', no = '否', title = '', light = false } = {}) =>
  (await put({ title, text, yes, no, light })) !== undefined

/** Says something that has to be read, and waits until it is. */
export const tell = async (text: string, yes = '确定') => void (await put({ title: '', text, yes, no: '' }))

/** The typed text, which may be empty, or nothing when the user turns it down. */
export const askText = (
  title: string,
  text: string,
  placeholder = '',
  { yes = '确定', no = '取消', light = false, typed = '' } = {},
) => put({ title, text, yes, no, light, input: placeholder, typed })

/** Fills the screen with good news for a moment, and goes on after it. Nothing goes on when the screen was left. */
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

/** Why a service says no. */
export const reasonOf = ({ Desc }: Answered) => Desc || '操作失败，请重试'

type Sending<E extends Answered> = () => Promise<E | false>

export interface LoadOptions {
  /** Text of the wait overlay; `false` shows none. */
  wait?: string | false
  /** A refusal is not told. */
  silent?: boolean
  /** What a refusal leads to. */
  refused?: () => void
}

/** Sends a read and hands back the answer only when it passed. */
export async function load<E extends Answered>(
  send: Sending<E>,
  { wait: text = '加载中...', silent, refused }: LoadOptions = {},
) {
  const done = text === false ? undefined : wait(text)
  try {
    const answer = await send()
    if (answer && answer.IsPass) return answer
    if (answer && !silent) toast(reasonOf(answer))
    if (answer) refused?.()
    return undefined
  } finally {
    done?.()
  }
}

let submitting = false

const isMissing = (value: unknown) => value === false || (Array.isArray(value) ? !value.length : IsNullOrEmpty(value))

/**
 * What has to be filled in or to hold, and the toast that says so. The label of the row is given only where the toast
 * calls it by another name.
 */
export type Needs = readonly (readonly [value: unknown, toast: string, row?: string])[]
const firstMissing = (needs: Needs) => needs.find(([value]) => isMissing(value))
/** The toast of the first one that is missing. */
export const lacking = (needs: Needs) => firstMissing(needs)?.[1]

/** Tells what is missing in a form, and marks its row. */
export function refuse(text: string, row = text) {
  messages.refusal = text
  messages.missing = row
  toast(text)
}

export interface SubmitOptions<E extends Answered> {
  /** Nothing is sent before these are there. */
  needs?: Needs
  send: Sending<E>
  /** The question before sending; `false` sends at once. */
  ask?: string | boolean
  wait?: string | false
  /** Toast of a success. */
  done?: string
  /** Runs when the service refuses, but not when the answer is lost. */
  refused?: () => void
}

/** Checks, asks, sends a write, tells how it went and hands back the answer only when it passed. */
export async function submit<E extends Answered>({
  needs = [],
  send,
  ask: question = true,
  wait: text = '提交中...',
  done,
  refused,
}: SubmitOptions<E>) {
  if (submitting) return undefined
  const missing = firstMissing(needs)
  if (missing) return refuse(missing[1], missing[2])
  if (changedHands()) return undefined
  submitting = true
  let answered: (() => void) | undefined
  try {
    if (question && !(await ask(question === true ? '确定提交？' : question))) return undefined
    // Somebody else may have signed in while the question stood there.
    if (changedHands()) return undefined
    writing.value = true
    // No other write can start before the answer: without a cover the user must see why.
    if (text === false) answered = wait(undefined, { quiet: true })
    const answer = await load(send, { wait: text, refused })
    if (answer && done) toast(done)
    return answer
  } finally {
    answered?.()
    submitting = false
    writing.value = false
  }
}
