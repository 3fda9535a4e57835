import { GetReProTypeName, Role } from '../../module/gongwen/labels'
import { holdsRole, incomingActions, internalActions } from '../../module/gongwen/rules'
import type { GongwenService, InternalDocument, Receipt } from '../../module/gongwen/service'
import { newId, inObject, pageOf, PlainText, Refusal, type Handlers } from '../school/core'
import { fileBytes, uploaded } from './files'
import { documents, draft, moveOn, nextStep, register, report, type Incoming, type Internal } from './state'
import type { ToDos } from '../school/pages'
import { personById, staff, userRows, type Person, type Roles } from '../school/people'

export const roles: Roles = {
  staff: '003,005',
  admin: '001',
  leader: '002',
  signer: '004',
  teacher: '003',
  teacher2: '005',
  // Two accounts with two roles each.
  t103: '002,004',
  t202: '001,003',
}

// prettier-ignore
export const todos: ToDos = {
  admin: [
    [0, 'entry', '收到区教育局《关于报送学校章程修订稿的通知》，请及时登记并送领导批示'],
    [2, 'index', '《关于核查学籍信息的函》即将到办理期限，请催办'],
    [4, 'index', '内部公文《关于征求校庆筹备方案意见的通知》已签发'],
  ],
  leader: [
    [0, 'index', '学林街道办事处《关于配合整治校园周边停车秩序的函》等待您批示'],
  ],
  signer: [
    [1, 'index', '《关于做好义务教育质量监测的通知》等待您签发'],
  ],
}

const viewer = (who: Person) => ({ role: who.roles.gongwen ?? '', userId: who.UserId })
const holders = (code: string) => staff().filter((one) => (one.roles.gongwen ?? '').split(',').includes(code))
const isRegistrar = (who: Person) => holdsRole(viewer(who).role, Role.registrar)
const nameOf = (id: string) => personById(id).UserName
const names = (ids: string[]) => ids.map(nameOf).join('、')
const attached = (files: Incoming['files']) =>
  files.map(({ FilePath, FileName }) => ({ Id: newId(), OriFileName: FileName, FilePath }))

/** Registrars see every document, everybody else those that they have handled or are to handle. */
const sees = (who: Person, steps: { userId: string }[], handlers: string[] = []) =>
  isRegistrar(who) || handlers.includes(who.UserId) || steps.some(({ userId }) => userId === who.UserId)

function mustRegister(who: Person) {
  if (!isRegistrar(who)) throw new Refusal('您没有录入公文的权限')
}

const incomingOf = (id: string) => documents.incoming.find((one) => one.Id === id)
const internalOf = (id: string) => documents.internal.find((one) => one.Id === id)

const receipt = (document: Incoming): Receipt => ({
  ...document,
  ProgressTypeName: GetReProTypeName(document.ProgressType),
  CurFollowUserIds: document.handlers.join(),
  CurFollowUserNames: names(document.handlers),
  InstructionName: names(document.steps.filter(({ stage }) => stage === 10).map(({ userId }) => userId)),
  AttachList: attached(document.files),
  UndertakeReportFile: attached(document.reports.flatMap(({ FileList }) => FileList)),
  FlowList: document.steps.map(({ Id, stage, userId, date }) => ({
    Id,
    ProgressType: stage,
    ProgressTypeName: GetReProTypeName(stage) || '登记',
    ProgressDate: date,
    CreateUserName: nameOf(userId),
  })),
})

const internalDocument = ({ steps, files, ...facts }: Internal): InternalDocument => ({
  ...facts,
  internalDocumentInfoDto: steps.map(({ Id, stage, userId, date }) => ({
    Id,
    SendProgressType: stage,
    FollowUperId: userId,
    FollowUperName: nameOf(userId),
    ProgressDate: date,
  })),
  AttachmentInfoDto: attached(files),
})

const otherDesk = '公文已不在您的办理环节，请返回首页刷新'

/** The document at this stage. Refuses anybody but its current handlers. */
function onDesk(id: string, who: Person, stage: number) {
  const document = incomingOf(id)
  if (document?.ProgressType !== stage || !incomingActions(receipt(document), viewer(who)).length)
    throw new Refusal(otherDesk)
  return document
}

function internalOnDesk(id: string, who: Person, stage: number) {
  const document = internalOf(id)
  if (document?.steps[0]?.stage !== stage || !internalActions(internalDocument(document), viewer(who)).length)
    throw new Refusal(otherDesk)
  return document
}

function summary(id: string, who: Person, content: 'instruction' | 'opinion') {
  const document = incomingOf(id)
  return (
    document && {
      ...document,
      FollowContent: document[content],
      IsHasSubUndertake: holdsRole(viewer(who).role, Role.subUndertaker),
    }
  )
}

/** The leader refuses the reports: the document returns to an undertaker. */
function sendBack(document: Incoming, leader: Person, undertakers: string[], reason: string) {
  moveOn(document, leader.UserId, 20, undertakers)
  document.IsNoPass = true
  document.instruction = [document.instruction, `审核意见：${reason}`].filter(Boolean).join('\n')
}

/** Id of the document that a report belongs to. */
const documentOfReport = (id: string) =>
  documents.incoming.find(({ reports }) => reports.some((one) => one.UndertakertId === id))?.Id ?? ''

interface InternalFilter {
  pageIndex: string
  search: string
  existtype?: string
  flagtype?: string
}

function internalRows({ pageIndex, search, existtype, flagtype }: InternalFilter, who: Person) {
  const rows = documents.internal.filter(({ ManuscriptTitle, FileNo, steps }) => {
    const stage = String(steps[0]!.stage)
    return (
      sees(who, steps) &&
      `${ManuscriptTitle} ${FileNo}`.includes(search) &&
      (!existtype || stage !== existtype) &&
      (!flagtype || stage === flagtype)
    )
  })
  return pageOf(rows, pageIndex).map((one) => ({ ...one, SendProgressType: one.steps[0]!.stage }))
}

export const service: Handlers<GongwenService> = {
  'DocumentCommon/GetReceiptList': ({ pageIndex, search, progressType, isFenBan }, who) => {
    const rows = documents.incoming.filter(
      ({ ProgressType, ReceiptTitle, ReceiptNo, ReceiptOffice, steps, handlers }) =>
        (isFenBan === 'true' ? isRegistrar(who) : sees(who, steps, handlers)) &&
        `${ReceiptTitle} ${ReceiptNo} ${ReceiptOffice}`.includes(search) &&
        (progressType === '-1' || (progressType === '2') === (ProgressType === 90)),
    )
    return pageOf(rows, pageIndex)
  },
  'DocumentCommon/GetReceiptInfo': ({ id }, who) => {
    const document = incomingOf(id)
    if (document && !sees(who, document.steps, document.handlers)) throw new Refusal('您无权查看该公文')
    return document && receipt(document)
  },
  'DocumentCommon/GetReceiptSimpleDetail': ({ id }, who) => summary(id, who, 'instruction'),
  'DocumentCommon/GetSubUndertakeReceiptDetail': ({ receiptId }, who) => summary(receiptId, who, 'opinion'),

  'Organizer/DocumentUserList': ({ RoleCode }) =>
    inObject(holders(RoleCode).map(({ UserId, UserName }) => ({ Id: UserId, UserName }))),
  'Sponsor/GetUserList': ({ searchKey, roleCode }) =>
    userRows(holders(roleCode).filter(({ UserName }) => UserName.includes(searchKey))),
  'Organizer/UpLoadFile': ({ UpFile }) => uploaded(UpFile),
  'Sponsor/ReadFileToByte': ({ filepath }) => new PlainText(Buffer.from(fileBytes(filepath) ?? []).toString('base64')),

  'Organizer/AddReceipt': ({ CurFollowUserIds, FileList, ...facts }, who) => {
    mustRegister(who)
    documents.incoming.unshift(register({ ...facts, files: FileList }, who.UserId, CurFollowUserIds))
  },
  'Organizer/AddReceiptUrge': ({ ReceiptId }, who) => {
    mustRegister(who)
    const document = incomingOf(ReceiptId)
    if (!document || document.ProgressType === 90) throw new Refusal('公文已完结，无需催办')
    document.IsUrge = true
  },
  'Sponsor/UndertakeApproval': ({ Id, UndertakeIdList, FollowUpContent }, who) => {
    const document = onDesk(Id, who, 10)
    moveOn(document, who.UserId, 20, UndertakeIdList)
    document.instruction = FollowUpContent
  },
  'DocumentCommon/AddMainUndertake': ({ ReceiptId, UserList, Content }, who) => {
    const document = onDesk(ReceiptId, who, 20)
    moveOn(document, who.UserId, 30, UserList)
    document.opinion = Content
  },
  'DocumentCommon/AddSubUndertake': ({ ReceiptId, HandlingOpinions, ResultReport, FileList }, who) => {
    const document = onDesk(ReceiptId, who, 30)
    document.reports.push(report(who.UserId, { HandlingOpinions, ResultReport, FileList }))
    const left = document.handlers.filter((one) => one !== who.UserId)
    const leader = document.steps.find(({ stage }) => stage === 10)!.userId
    // The leader reviews once everybody has reported.
    moveOn(document, who.UserId, left.length ? 30 : 40, left.length ? left : [leader])
  },
  'Contractor/GetApprovalUndertakeList': ({ receiptId }) => {
    const document = incomingOf(receiptId)
    return (
      document && {
        ...document,
        ApprovalUndertakeInfoList: document.reports.map((one) => ({ ...one, UndertakerUserName: nameOf(one.userId) })),
      }
    )
  },
  'Contractor/ApprovalUndertake': ({ ReceiptId, HandlingOpinions, ApprovalUndertakeInfoList: decided }, who) => {
    const document = onDesk(ReceiptId, who, 40)
    for (const { UndertakertId, ExamineType } of decided) {
      const found = document.reports.find((one) => one.UndertakertId === UndertakertId)
      if (found) found.ExamineType = Number(ExamineType)
    }
    const undertaker = document.steps.find(({ stage }) => stage === 20)!.userId
    if (decided.some(({ ExamineType }) => ExamineType === '2')) sendBack(document, who, [undertaker], HandlingOpinions)
    else if (document.reports.every(({ ExamineType }) => ExamineType > 0))
      moveOn(
        document,
        who.UserId,
        50,
        holders(Role.signer).map((one) => one.UserId),
      )
  },
  'Sponsor/RecepitUndertakeCheck': ({ Id, IsuserId }, who) => {
    const document = onDesk(documentOfReport(Id), who, 40)
    document.reports.find((one) => one.UndertakertId === Id)!.ExamineType = 1
    moveOn(document, who.UserId, 50, [IsuserId])
  },
  'Sponsor/InputReceiptApproval': ({ Id, ContractorId, Content, UndertakeId }, who) => {
    const document = onDesk(Id, who, 40)
    const found = document.reports.find((one) => one.UndertakertId === UndertakeId)
    if (found) found.ExamineType = 2
    sendBack(document, who, [ContractorId], Content)
  },
  'Sponsor/InputReceiptCheckSimpleInfo': ({ Id }, who) => summary(Id, who, 'instruction'),
  'Sponsor/SignIssue': ({ ReceiptId }, who) => moveOn(onDesk(ReceiptId, who, 50), who.UserId, 90, []),

  'Organizer/InternalDocumentList': (filter, who) => {
    mustRegister(who)
    return internalRows(filter, who)
  },
  'Sponsor/InternalDocumentListByUserId': internalRows,
  'Sponsor/InternalDocumentInfo': (asked, who) => {
    const document = internalOf('id' in asked ? asked.id : asked.Id)
    if (document && !sees(who, document.steps)) throw new Refusal('您无权查看该公文')
    return document && internalDocument(document)
  },
  'Organizer/AddInternalDocument': ({ FileList, AuditUserId, ...facts }, who) => {
    mustRegister(who)
    documents.internal.unshift(draft({ ...facts, files: FileList }, who.UserId, AuditUserId))
  },
  'Sponsor/InternalDocumentCheck': (decision, who) => {
    const document = internalOnDesk(decision.Id, who, 0)
    if ('IsuserId' in decision) nextStep(document, 0, { stage: 1, userId: decision.IsuserId })
    else nextStep(document, 2)
  },
  'Sponsor/InternalDocumentIssued': ({ Id }, who) => {
    nextStep(internalOnDesk(Id, who, 1), 70, { stage: 90, userId: who.UserId })
  },
}
