import { expect, test, vi } from 'vitest'
import { messages, toast } from './flow'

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
  expect(shown(100)).toBe('提交成功')
  expect(shown(2400)).toBe('提交成功')
  toast('提交成功')
  expect(shown(2400)).toBe('提交成功')
  expect(shown(100)).toBe('')
})
