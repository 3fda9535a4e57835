import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '../../frame/flow'
import { showpdf } from './showpdf'

vi.mock('../../frame/flow')
beforeEach(() => {
  vi.mocked(toast).mockReset()
  vi.stubGlobal('location', { href: '' })
})

test.each([
  ['UpLoad/通知_1.PDF', 'gwsite/gwh.html?Id=UpLoad%2F%E9%80%9A%E7%9F%A5_1.PDF', undefined],
  ['UpLoad/表.docx', '', '只有pdf文件支持在线预览'],
  ['UpLoad/pdf', '', '只有pdf文件支持在线预览'],
  ['', '', '文件不存在'],
  ['null', '', '文件不存在'],
])('"%s" opens "%s" or says why not', (path, address, text) => {
  showpdf(path)
  expect(location.href).toBe(address)
  expect(vi.mocked(toast).mock.calls[0]?.[0]).toBe(text)
})
