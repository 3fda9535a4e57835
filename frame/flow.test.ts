/*
 * Checks how long queued and repeated toasts stay, and that `submit` clears old ones before it
 * calls `send`.
 */
import { expect, test, vi } from 'vitest'
import { messages, submit, toast } from './flow'

vi.mock('./unanswered')
vi.mock('./draft')
vi.mock('./owner')

test('a toast is read for its time, whatever comes after it', () => {
  vi.useFakeTimers()
  const shown = (after: number) => {
    vi.advanceTimersByTime(after)
    return messages.toast
  }
  toast('无法连接到服务器')
  expect(shown(1400)).toBe('无法连接到服务器')
  toast('提交成功')
  toast('提交成功')
  // A waiting toast cuts the first one's time from 2500 to 1500 ms, reached here at 1400 + 100.
  expect(shown(100)).toBe('提交成功')
  expect(shown(2400)).toBe('提交成功')
  // Repeating the visible text restarts its 2500 ms, so it goes after 2400 + 100.
  toast('提交成功')
  expect(shown(2400)).toBe('提交成功')
  expect(shown(100)).toBe('')
})

test('toasts about earlier writes are gone while the next one is under way', async () => {
  toast('提交成功')
  toast('无法连接到服务器')
  const during: string[] = []
  const send = async () => {
    during.push(messages.toast)
    return { IsPass: true, Desc: '' }
  }
  await submit({ ask: false, send, done: '删除成功' })
  expect([...during, messages.toast]).toEqual(['', '删除成功'])
})
