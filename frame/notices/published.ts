import { rowsAs } from '../answer'
import { formatDate } from '../date'
import { passport } from '../passport'
import type { NoticeFilter } from './service'

/** One `NewType`, several as "0, 1, 4, 5", or the fields of the request themselves. */
export type NoticeTypes = number | string | Pick<NoticeFilter, 'newType' | 'isMultiNewsType' | 'newsTypeStr'>

function typeFields(types: NoticeTypes) {
  if (typeof types === 'object') return types
  return typeof types === 'number' ? { newType: types } : { newType: -1, isMultiNewsType: true, newsTypeStr: types }
}

/** Loads published notices and news of these types. */
export const published = (types: NoticeTypes, pageIndex: number, top = -1) =>
  passport.request(
    'NoticeNewCommon/GetNoticeList',
    {
      pageIndex,
      top,
      applyStatus: 2,
      isNeedValid: false,
      isEdit: false,
      ...typeFields(types),
    },
    'get',
  )

/** Loads the latest three, for a module's home screen. */
export const latestNotices = (types: NoticeTypes) => () =>
  rowsAs(published(types, 1, 3), (notice) => ({
    id: String(notice.Id),
    name: notice.Newtitle,
    date: formatDate('y-m-d', notice.ReDateTime),
    picture: passport.picture(notice.ImgList?.[0]),
  }))
