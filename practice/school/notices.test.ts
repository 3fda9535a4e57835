/*
 * Takes one notice through the handlers from start to finish: the writer submits it, an approver
 * returns it, the writer changes it and the approver publishes it. The steps share one Id and the
 * state left by the step before, so their order matters.
 */
import { expect, test } from 'vitest'
import { noticeService as service } from './notices'
import { personByAccount } from './people'

const [writer, reader, decider] = ['teacher', 'teacher2', 'admin'].map(personByAccount)
const filter = { pageIndex: '1', top: '0', newType: '-1', isMultiNewsType: 'true', newsTypeStr: '0, 1, 4, 5' }
const page = { ...filter, top: '-1', isNeedValid: 'false', isEdit: 'false', applyStatus: '2' }
const written = { NewType: '5', Newtitle: '停水通知', NewContext: '&lt;p&gt;明天停水&lt;/p&gt;', ImgList: [] }

test('a notice is written, returned for changes, changed and published', async () => {
  const first = async (path: 'GetReleaseNNList' | 'GetAuditNNList', who = writer!, applyStatus = '0') =>
    (await service[`NoticeNewCommon/${path}`]({ ...filter, applyStatus }, who))[0]!
  const published = async () => (await service['NoticeNewCommon/GetNoticeList'](page, reader!))[0]!.Newtitle
  // Reads Id only when it is called, so it must not run before Id is set below.
  const decide = (Status: string, Content = '') =>
    service['NoticeNewCommon/ApplyNoticeNew']({ Id, Status, Content }, decider!)

  await service['NoticeNewCommon/EditNoticeNew'](written, writer!)
  const Id = String((await first('GetReleaseNNList')).Id)
  expect(await first('GetAuditNNList', decider, '1')).toMatchObject({ Id, NewContext: '<p>明天停水</p>' })
  // The handler throws at once instead of returning a rejected promise, so the call is wrapped in
  // a function.
  expect(() => service['NoticeNewCommon/ApplyNoticeNew']({ Id, Status: '2' }, reader!)).toThrow('您没有审批权限')
  expect(() => service['NoticeNewCommon/GetNoticeNewDetails']({ noticeNewId: Id }, reader!)).toThrow('尚未发布')

  await decide('4', '请写明时间')
  expect(await first('GetReleaseNNList')).toMatchObject({ ApplyStatus: 4, ApplyContent: '请写明时间' })
  await service['NoticeNewCommon/EditNoticeNew']({ ...written, Id, Newtitle: '明天上午停水' }, writer!)
  // The edit has put the notice back to waiting, so readers don't get the new title yet.
  expect(await published()).not.toBe('明天上午停水')
  await decide('2')
  expect(await published()).toBe('明天上午停水')
})
