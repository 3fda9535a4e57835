import { rowsAs } from '../answer'
import { formatDate } from '../date'
import { passport } from '../passport'

/** Loads published notices and news of one `NewType`, or of several: "0, 1, 4, 5". */
export const published = (types: number | string, pageIndex: number, top = -1) =>
  passport.request(
    'NoticeNewCommon/GetNoticeList',
    {
      pageIndex,
      top,
      applyStatus: 2,
      isNeedValid: false,
      isEdit: false,
      ...(typeof types === 'number' ? { newType: types } : { newType: -1, isMultiNewsType: true, newsTypeStr: types }),
    },
    'get',
  )

/** Loads the latest three, for a module's home screen. */
export const latestNotices = (types: number | string) => () =>
  rowsAs(published(types, 1, 3), (notice) => ({
    id: String(notice.Id),
    name: notice.Newtitle,
    date: formatDate('y-m-d', notice.ReDateTime),
    picture: passport.picture(notice.ImgList?.[0]),
  }))
