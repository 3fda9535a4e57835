import { toast } from '../../frame/flow'
import { leaveFor } from '../../frame/go'
import { IsNullOrEmpty } from '../../frame/text'

/** Opens an attachment in the preview page; going back leads to the screen that called. */
export function showpdf(path: string | null | undefined) {
  if (IsNullOrEmpty(path)) toast('文件不存在')
  else if (!/\.pdf$/i.test(path)) toast('只有pdf文件支持在线预览')
  else void leaveFor(`gwsite/gwh.html?Id=${encodeURIComponent(path)}`)
}
