import { reactive } from 'vue'
import type { Answered } from './answer'
import { IsNullOrEmpty } from './text'

// What the client says to the user: toasts, the wait overlay and questions. root/Messages.vue draws them.

interface Question {
  title: string
  text: string
  yes: string
  /** An empty one leaves only the other answer. */
  no: string
  /** A line to type in, with its placeholder. */
  input?: string
  /** A tap beside it turns it down. */
  light?: boolean
  answer: (typed: string | undefined) => void
}

export const messages = reactive({
  toast: '',
  waits: [] as { text: string }[],
  question: undefined as Question | undefined,
})

const waitingToasts: string[] = []
let toastTimer: ReturnType<typeof setTimeout> | undefined

/** How long a toast stays, alone or with others behind it: each can be read. */
const toastTime = () => (waitingToasts.length ? 1500 : 2500)

function nextToast() {
  messages.toast = waitingToasts.shift() ?? ''
  toastTimer = messages.toast ? setTimeout(nextToast, toastTime()) : undefined
}

export function toast(text: string) {
  if (!text || text === waitingToasts[waitingToasts.length - 1]) return
  if (text !== messages.toast || waitingToasts.length) waitingToasts.push(text)
  if (!messages.toast) nextToast()
  else if (waitingToasts.length < 2) {
    clearTimeout(toastTimer)
    toastTimer = setTimeout(nextToast, toastTime())
  }
}

/** Covers the screen until the returned function is called. */
export function wait(text = '加载中...') {
  messages.waits.push({ text })
  const own = messages.waits[messages.waits.length - 1]!
  return () => {
    const place = messages.waits.indexOf(own)
    if (place >= 0) messages.waits.splice(place, 1)
  }
}

/** What a screen has put over itself goes with it. */
export function uncover() {
  messages.waits.length = 0
  messages.question?.answer(undefined)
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
export const askText = (title: string, text: string, placeholder = '') =>
  put({ title, text, yes: '确定', no: '取消', input: placeholder })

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
    if (answer && !silent) toast(answer.Desc)
    if (answer) refused?.()
    return undefined
  } finally {
    done?.()
  }
}

let submitting: 'asking' | 'sending' | undefined
/** A write is on its way: its screen is not to be left before the answer, by no back key either. */
export const isSending = () => submitting === 'sending'

const isMissing = (value: unknown) => (Array.isArray(value) ? !value.length : IsNullOrEmpty(value))

export interface SubmitOptions<E extends Answered> {
  /** What has to be filled in, and the toast that asks for it: nothing is sent before. */
  needs?: readonly (readonly [value: unknown, toast: string])[]
  send: Sending<E>
  /** The question before sending; `false` sends at once. */
  ask?: string | boolean
  wait?: string | false
  /** Toast of a success. */
  done?: string
}

/** Checks, asks, sends a write, tells how it went and hands back the answer only when it passed. */
export async function submit<E extends Answered>({
  needs = [],
  send,
  ask: question = true,
  wait: text = '提交中...',
  done,
}: SubmitOptions<E>) {
  if (submitting) return undefined
  const missing = needs.find(([value]) => isMissing(value))
  if (missing) return void toast(missing[1])
  submitting = 'asking'
  try {
    if (question && !(await ask(question === true ? '确定提交？' : question))) return undefined
    submitting = 'sending'
    const answer = await load(send, { wait: text })
    if (answer && done) toast(done)
    return answer
  } finally {
    submitting = undefined
  }
}
