import type { UserRow } from '../../frame/people'
import type { Id } from '../../frame/text'

export interface RoleHolder {
  Id: Id
  UserName: string
}

/** The answer to an upload. Forms send it back unchanged. */
export interface UploadedFile {
  FilePath: string
  FileName: string
}

export interface DocumentFile {
  Id: Id
  OriFileName: string
  FilePath: string
}

/** One incoming document on the list. */
export interface ReceiptRow {
  Id: Id
  ReceiptTitle: string
  ReceiptDate: string
  ReceiptOffice: string
  ProgressType: number
  IsNoPass: boolean
  IsUrge: boolean
}

export interface ReceiptFacts {
  ReceiptTitle: string
  ReceiptNo: string
  ReceiptDate: string
  FinishDate: string
  ReceiptOffice: string
}

/** One completed step of an incoming document. The newest is first in the list. */
export interface ReceiptStep {
  Id: Id
  ProgressType: number
  ProgressTypeName: string
  ProgressDate: string
  CreateUserName: string
}

export interface Receipt extends ReceiptFacts {
  Id: Id
  ProgressType: number
  ProgressTypeName: string
  /** The leader has refused how it was carried out. */
  IsNoPass: boolean
  IsUrge: boolean
  /** Who may act on it now: ids in one text. */
  CurFollowUserIds: string
  CurFollowUserNames: string
  UpdateTime: string
  InstructionName: string
  AttachList: DocumentFile[] | null
  UndertakeReportFile: DocumentFile[] | null
  FlowList: ReceiptStep[] | null
}

/** The part of an incoming document that the forms of its stages show. */
export interface ReceiptSummary extends ReceiptFacts {
  /** The leader's instruction as text, or, for sub-undertakers, the undertaker's opinion as HTML. */
  FollowContent: string
  /** The user may also carry the document out himself. */
  IsHasSubUndertake: boolean
}

/** A sub-undertaker's report on a document. */
export interface UndertakeReport {
  UndertakertId: Id
  UndertakerUserName: string
  CreateTime: string
  HandlingOpinions: string
  ResultReport: string
  FileList: UploadedFile[] | null
  /** Decided so far: 1 agreed, 2 refused. */
  ExamineType: number
}

/** The reports on one document, for the leader's review. */
export interface ReviewSet extends ReceiptFacts {
  ApprovalUndertakeInfoList: UndertakeReport[] | null
}

export interface InternalRow {
  Id: Id
  ManuscriptTitle: string
  DraftingDate: string
  FileNo: string
  SendProgressType: number
}

/** One step of an internal document. */
export interface InternalStep {
  Id: Id
  SendProgressType: number
  FollowUperId: Id
  FollowUperName: string
  ProgressDate: string
}

export interface InternalDocument {
  Id: Id
  ManuscriptTitle: string
  FileNo: string
  DraftingDate: string
  ManuscriptText: string
  /** The current step first. */
  internalDocumentInfoDto: InternalStep[] | null
  AttachmentInfoDto: DocumentFile[] | null
}

interface InternalFilter {
  pageIndex: number
  search: string
  /** Returns only documents under way. */
  existtype?: 90
  /** Returns only finished documents. */
  flagtype?: 90
}

export interface GongwenService {
  /** `progressType`: -1 all, 1 under way, 2 finished. `isFenBan`: every document, for registrars. */
  'DocumentCommon/GetReceiptList': {
    get: { pageIndex: number; search: string; progressType: -1 | 1 | 2; isFenBan: boolean }
    row: ReceiptRow
  }
  'DocumentCommon/GetReceiptInfo': { get: { id: Id }; object: Receipt }
  'DocumentCommon/GetReceiptSimpleDetail': { get: { id: Id }; object: ReceiptSummary }
  'DocumentCommon/AddMainUndertake': { json: { ReceiptId: Id; UserList: Id[]; Content: string } }
  'DocumentCommon/GetSubUndertakeReceiptDetail': { get: { receiptId: Id }; object: ReceiptSummary }
  'DocumentCommon/AddSubUndertake': {
    json: {
      ReceiptId: Id
      HandlingOpinions: string
      ResultReport: string
      FinishDate: string
      FileList: UploadedFile[]
    }
  }

  'Organizer/DocumentUserList': { get: { RoleCode: string }; row: RoleHolder }
  'Organizer/UpLoadFile': { files: { systemName: ''; UpFile: Blob }; object: UploadedFile }
  'Organizer/AddReceipt': {
    json: ReceiptFacts & { CurFollowUserIds: Id; FileList: UploadedFile[] }
  }
  'Organizer/AddReceiptUrge': { json: { ReceiptId: Id } }
  'Organizer/AddInternalDocument': {
    json: {
      ManuscriptTitle: string
      FileNo: string
      DraftingDate: string
      FileList: UploadedFile[]
      AuditUserId: Id
      ManuscriptText: string
    }
  }
  'Organizer/InternalDocumentList': { get: InternalFilter; row: InternalRow }

  'Sponsor/InternalDocumentListByUserId': { get: InternalFilter; row: InternalRow }
  'Sponsor/GetUserList': { get: { searchKey: string; roleCode: string }; row: UserRow }
  'Sponsor/UndertakeApproval': { json: { Id: Id; UndertakeIdList: Id[]; FollowUpContent: string } }
  'Sponsor/SignIssue': { json: { ReceiptId: Id } }
  'Sponsor/InternalDocumentInfo': { get: { id: Id } | { Id: Id }; object: InternalDocument }
  'Sponsor/InternalDocumentIssued': { json: { Id: Id; progresstype: 90 } }
  /** `IsPass` is the decision: 1 passed on to the signer `IsuserId`, 2 refused. */
  'Sponsor/InternalDocumentCheck': { json: { Id: Id; IsPass: 1; IsuserId: Id } | { Id: Id; IsPass: 2 } }
  /** `Id` is that of one undertaking. */
  'Sponsor/RecepitUndertakeCheck': { json: { Id: Id; IsPass: 1; IsuserId: Id } }
  'Sponsor/InputReceiptApproval': {
    json: { Id: Id; ContractorId: Id; Content: string; NotPass: 1; UndertakeId: Id }
  }
  /** The bytes of an attachment in base64, none when there is no such file. Only the preview page asks. */
  'Sponsor/ReadFileToByte': { get: { filepath: string }; text: string }
  'Sponsor/InputReceiptCheckSimpleInfo': { get: { Id: Id }; object: ReceiptSummary }

  'Contractor/GetApprovalUndertakeList': { get: { receiptId: Id }; object: ReviewSet }
  'Contractor/ApprovalUndertake': {
    json: {
      ReceiptId: Id
      HandlingOpinions: string
      ApprovalUndertakeInfoList: { UndertakertId: Id; ExamineType: 1 | 2 }[]
    }
  }
}
