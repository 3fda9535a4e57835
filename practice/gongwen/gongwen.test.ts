import { beforeEach, expect, test } from 'vitest'
import { incomingActions, internalActions, mayUrge } from '../../module/gongwen/rules'
import type { GongwenService } from '../../module/gongwen/service'
import { startAnew } from '../school/core'
import { service } from './index'
import { findPages } from '../school/pages'
import { personByAccount, type Person } from '../school/people'

// Loads the pages, which give people their roles.
await findPages()

beforeEach(startAnew)

const who = (account: string) => {
  const person = personByAccount(account)
  return { person, id: person.UserId, viewer: { role: person.roles.gongwen!, userId: person.UserId } }
}

type Fields<P extends keyof GongwenService> = Parameters<(typeof service)[P]>[0]
/** Calls the service as one account. A refusal throws. */
const send = <P extends keyof GongwenService>(account: string, path: P, fields: Fields<P>) =>
  (service[path] as unknown as (fields: Fields<P>, person: Person) => unknown)(fields, who(account).person) as Awaited<
    ReturnType<(typeof service)[P]>
  >

const files = [{ FilePath: 'UpLoad/1/通知.pdf', FileName: '通知.pdf' }]
const everybody = ['admin', 'leader', 'teacher', 'teacher2', 'signer']

test('an incoming document passes all stages, with one urging and one refusal', () => {
  send('admin', 'Organizer/AddReceipt', {
    ReceiptTitle: '关于开展消防演练的通知',
    ReceiptNo: '青教〔1〕号',
    ReceiptOffice: '学林区教育局',
    ReceiptDate: '2027-01-04',
    FinishDate: '2027-01-08',
    CurFollowUserIds: who('leader').id,
    FileList: files,
  })
  const list = { pageIndex: '1', search: '消防演练', progressType: '1', isFenBan: 'true' }
  const [row] = send('admin', 'DocumentCommon/GetReceiptList', list)
  const id = String(row!.Id)
  const document = () => send('admin', 'DocumentCommon/GetReceiptInfo', { id })!
  /** Who is offered what, as on the detail screen. */
  const offers = () =>
    everybody.flatMap((one) => incomingActions(document(), who(one).viewer).map(({ text }) => `${one} ${text}`)).join()

  expect(offers()).toBe('leader 批示')
  expect(() => send('teacher', 'Sponsor/SignIssue', { ReceiptId: id })).toThrow('不在您的办理环节')
  send('leader', 'Sponsor/UndertakeApproval', {
    Id: id,
    UndertakeIdList: [who('teacher').id],
    FollowUpContent: '请落实',
  })

  expect(offers()).toBe('teacher 承办')
  send('admin', 'Organizer/AddReceiptUrge', { ReceiptId: id })
  expect(document().IsUrge).toBe(true)

  const handOver = () => {
    expect(offers()).toBe('teacher 承办')
    send('teacher', 'DocumentCommon/AddMainUndertake', {
      ReceiptId: id,
      UserList: [who('teacher2').id],
      Content: '请周五前完成',
    })
    expect(document()).toMatchObject({ IsUrge: false, IsNoPass: false })
    expect(offers()).toBe('teacher2 落实承办')
    send('teacher2', 'DocumentCommon/AddSubUndertake', {
      ReceiptId: id,
      HandlingOpinions: '',
      ResultReport: '已演练',
      FinishDate: '2027-01-08',
      FileList: files,
    })
    expect(offers()).toBe('leader 审核')
  }
  const decide = (ExamineType: string) => {
    const { ApprovalUndertakeInfoList: reports } = send('leader', 'Contractor/GetApprovalUndertakeList', {
      receiptId: id,
    })!
    const fresh = reports!.filter((one) => one.ExamineType === 0)
    send('leader', 'Contractor/ApprovalUndertake', {
      ReceiptId: id,
      HandlingOpinions: ExamineType === '2' ? '缺少照片' : '',
      ApprovalUndertakeInfoList: fresh.map(({ UndertakertId }) => ({
        UndertakertId: String(UndertakertId),
        ExamineType,
      })),
    })
  }

  handOver()
  decide('2')
  expect(document()).toMatchObject({ ProgressType: 20, IsNoPass: true })
  handOver()
  decide('1')

  expect(offers()).toBe('signer 签发')
  send('signer', 'Sponsor/SignIssue', { ReceiptId: id })
  expect(offers()).toBe('')
  expect(mayUrge(document(), who('admin').viewer)).toBe(false)
  expect(document().FlowList!.map(({ ProgressType }) => ProgressType)).toEqual([50, 40, 30, 20, 40, 30, 20, 10, 0])
  expect(send('admin', 'DocumentCommon/GetReceiptList', { ...list, progressType: '2' })).toHaveLength(1)
})

test.each([
  ['signed', [90, 70, 0, 10]],
  ['refused', [2, 10]],
])('an internal document is drafted, reviewed and %s', (end, steps) => {
  send('admin', 'Organizer/AddInternalDocument', {
    ManuscriptTitle: '关于寒假值班的安排',
    FileNo: '青实校〔2027〕61号',
    DraftingDate: '2027-01-04',
    ManuscriptText: '请各处室执行',
    AuditUserId: who('leader').id,
    FileList: files,
  })
  const filter = { pageIndex: '1', search: '寒假值班' }
  const [row] = send('leader', 'Sponsor/InternalDocumentListByUserId', filter)
  const Id = String(row!.Id)
  const document = () => send('admin', 'Sponsor/InternalDocumentInfo', { Id })!
  const offers = () =>
    everybody.flatMap((one) => internalActions(document(), who(one).viewer).map(({ text }) => `${one} ${text}`)).join()

  expect(offers()).toBe('leader 审核')
  if (end === 'refused') send('leader', 'Sponsor/InternalDocumentCheck', { Id, IsPass: '2' })
  else {
    send('leader', 'Sponsor/InternalDocumentCheck', { Id, IsPass: '1', IsuserId: who('signer').id })
    expect(offers()).toBe('signer 签发')
    send('signer', 'Sponsor/InternalDocumentIssued', { Id, progresstype: '90' })
  }
  expect(offers()).toBe('')
  expect(document().internalDocumentInfoDto!.map(({ SendProgressType }) => SendProgressType)).toEqual(steps)
})
