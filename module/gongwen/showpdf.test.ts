/*
 * Checks which attachment paths open the preview page and which only bring a toast, with both
 * functions mocked so that nothing navigates.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '../../frame/flow'
import { leaveFor } from '../../frame/go'
import { showpdf } from './showpdf'

vi.mock('../../frame/flow')
vi.mock('../../frame/go')
// The test reads the first recorded call, so calls left from an earlier row would be mistaken for
// its own.
beforeEach(() => vi.clearAllMocks())

test.each([
  ['UpLoad/通知_1.PDF', 'gwsite/gwh.html?Id=UpLoad%2F%E9%80%9A%E7%9F%A5_1.PDF', undefined],
  ['UpLoad/表.docx', undefined, '只有pdf文件支持在线预览'],
  ['UpLoad/pdf', undefined, '只有pdf文件支持在线预览'],
  ['', undefined, '文件不存在'],
  ['null', undefined, '文件不存在'],
])('"%s" opens "%s" or says why not', (path, address, text) => {
  showpdf(path)
  expect(vi.mocked(leaveFor).mock.calls[0]?.[0]).toBe(address)
  expect(vi.mocked(toast).mock.calls[0]?.[0]).toBe(text)
})
