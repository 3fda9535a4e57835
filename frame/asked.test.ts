/*
 * Drives `useAsked` and `useRows` with a hand-operated service, so that each test decides when and
 * in which order requests are answered. The mocked `./fresh` hands over the refresh callback,
 * which lets a test act as a return to the screen or as a write. Checked are which answer
 * survives, how a failure is told, and how many requests are sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { useAsked, useRows } from './asked'
import { messages, toast } from './flow'
import { accepted, type Cause } from './fresh'

/**
 * Set whenever `useAsked` subscribes, so it belongs to the one created last.
 */
let refresh: (cause: Cause) => void
// `accepted` is a plain counter that isn't reset between tests. That does no harm, because it is
// only compared with its value at the time of a request.
vi.mock('./fresh', () => ({ accepted: { value: 0 }, onStale: (again: typeof refresh) => (refresh = again) }))
// Only `toast` is replaced. The real `wait` still fills `messages.waits`, which the table test
// inspects.
vi.mock('./flow', async (original) => ({ ...(await original<object>()), toast: vi.fn() }))
beforeEach(() => vi.mocked(toast).mockClear())

const yes = (...rows: string[]) => ({ IsPass: true, Desc: '', ReturnList: rows })
const no = { IsPass: false, Desc: '没有权限', ReturnList: null }
type Answer = ReturnType<typeof yes> | typeof no | false

/** A service whose answers the test gives, in whatever order. */
function service() {
  // Resolvers in the order of asking, so an index picks the request to answer; without one,
  // `reply` answers the newest.
  const requests: ((answer: Answer) => void)[] = []
  const ask = () => new Promise<Answer>((answer) => requests.push(answer))
  const reply = async (answer: Answer, request = requests.length - 1) => {
    requests[request]!(answer)
    // A timer runs after the pending promise callbacks, so `useAsked` has handled the answer when
    // `reply` returns.
    await new Promise((done) => setTimeout(done))
  }
  return { ask, reply, requests }
}

const first = yes('旧')
/**
 * The ways to start the second request.
 */
const begun = {
  reload: (a: Asked) => a.reload(),
  anew: (a: Asked) => a.anew(),
  'coming back': () => refresh('return'),
  'a failed write': () => refresh('write'),
  'an accepted write': () => {
    // Raised before the refresh: the old answer was asked for at a lower count, so it is outdated
    // and a failure removes it.
    accepted.value += 1
    refresh('write')
  },
  'coming back from an accepted write': () => {
    accepted.value += 1
    refresh('return')
  },
}
type Asked = ReturnType<typeof useAsked<Exclude<Answer, false>>>

// `rows` undefined means that the answer is gone. A refusal on coming back keeps ['旧'] and shows a
// toast; after an accepted write the same refusal removes the rows and goes to `refused`.
test.each<
  [after: Answer, by: keyof typeof begun, then: Answer, rows: string[] | undefined, state: string, told: string]
>([
  [first, 'reload', yes('新'), ['新'], '', ''],
  [first, 'reload', no, undefined, '没有权限', ''],
  [first, 'reload', false, ['旧'], 'lost', ''],
  [first, 'anew', no, undefined, '没有权限', ''],
  [first, 'anew', false, undefined, 'lost', ''],
  [first, 'coming back', yes('新'), ['新'], '', ''],
  [first, 'coming back', no, ['旧'], '', '没有权限'],
  [first, 'coming back', false, ['旧'], '', ''],
  [first, 'a failed write', yes('新'), ['新'], '', ''],
  [first, 'a failed write', no, ['旧'], '', '没有权限'],
  [first, 'a failed write', false, ['旧'], '', ''],
  [first, 'an accepted write', no, undefined, '没有权限', ''],
  [first, 'an accepted write', false, undefined, 'lost', ''],
  [first, 'coming back from an accepted write', no, undefined, '没有权限', ''],
  [first, 'coming back from an accepted write', false, undefined, 'lost', ''],
  [no, 'coming back', no, undefined, '没有权限', ''],
  [no, 'reload', yes('新'), ['新'], '', ''],
  [false, 'coming back', false, undefined, 'lost', ''],
  [false, 'coming back', yes('新'), ['新'], '', ''],
])('after %j, %s answers %j', async (before, by, then, rows, state, told) => {
  const { ask, reply } = service()
  const asked = useAsked(ask)
  // `useAsked` has already sent its first request, which this answers.
  await reply(before)
  // Not awaited, because `reload` and `anew` finish only after the reply below.
  void begun[by](asked)
  await reply(then)
  expect(asked.answer.value?.ReturnList).toEqual(rows)
  expect(asked.refused.value || (asked.lost.value ? 'lost' : '')).toBe(state)
  expect(vi.mocked(toast).mock.calls.join()).toBe(told)
  // Every wait must have ended, also after a failure.
  expect(messages.waits).toEqual([])
})

test('a refresh that overtakes the reload after a write does not keep the old answer', async () => {
  const { ask, reply } = service()
  const asked = useAsked(ask)
  await reply(first)
  // Requests are 0 for the first answer, 1 for this reload and 2 for the refresh. The refresh
  // takes over the reload's role, so the late answer to 1 is ignored and the refusal of 2 removes
  // the old answer.
  void asked.reload()
  refresh('return')
  await reply(yes('late'), 1)
  expect(asked.answer.value).toEqual(first)
  await reply(no)
  expect(asked.answer.value).toBeUndefined()
})

test('`ready` uses a valid answer at once, waits for one that is under way, and asks again after a failure', async () => {
  const { ask, reply, requests } = service()
  const asked = useAsked(ask)
  let isReady = asked.ready()
  await reply(false)
  expect(await isReady).toBe(false)
  isReady = asked.ready()
  await reply(first)
  expect(await isReady).toBe(true)
  // A refresh is under way but the answer is still valid, so `ready` neither waits nor asks. Even
  // when the refresh fails, no fourth request follows.
  refresh('return')
  expect(await asked.ready()).toBe(true)
  await reply(false)
  expect(await asked.ready()).toBe(true)
  expect(requests).toHaveLength(3)
})

test('edited answers are not replaced, missing ones are asked for on the way back', async () => {
  const { ask, reply, requests } = service()
  useAsked(ask, { edited: true })
  await reply(no)
  refresh('return')
  await reply(first)
  refresh('return')
  expect(requests).toHaveLength(2)
})

test('rows go at once when something else is chosen, and late ones are dropped', async () => {
  const { ask, reply } = service()
  const chosen = ref<number>()
  // Nothing is chosen yet, so no request is sent, and choice 2 later has index 1.
  const { rows } = useRows(chosen, ask)
  chosen.value = 1
  // The watcher on `chosen` runs only after a tick; before that there is no new request to answer.
  await nextTick()
  await reply(yes('一'))
  expect(rows.value).toEqual(['一'])
  chosen.value = 2
  await nextTick()
  expect(rows.value).toBeUndefined()
  chosen.value = 3
  await nextTick()
  await reply(yes('三'))
  await reply(yes('二'), 1)
  expect(rows.value).toEqual(['三'])
})
