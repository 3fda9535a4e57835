import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { UndertakeReport, UploadedFile } from './service'

/** Who is to carry a document out, with a word on how. */
export const assignment = createDraft('assignment', () => ({ people: [] as PickedUser[], opinion: '' }), {
  lasting: true,
})

/** What the leader thinks of the reports on a document. */
export const review = createDraft('review', () => ({ ticked: [] as UndertakeReport['UndertakertId'][], reason: '' }))

const today = () => currentFormatDate('y-m-d')

/** A document from outside that is being registered. */
export const receipt = createDraft('receipt', () => ({
  ReceiptTitle: '',
  ReceiptOffice: '',
  ReceiptNo: '',
  ReceiptDate: today(),
  FinishDate: today(),
  leader: undefined as PickItem | undefined,
  FileList: [] as UploadedFile[],
}))

/** An internal document that is being drafted. */
export const manuscript = createDraft('manuscript', () => ({
  ManuscriptTitle: '',
  FileNo: '',
  DraftingDate: today(),
  reviewer: undefined as PickItem | undefined,
  FileList: [] as UploadedFile[],
  ManuscriptText: '',
}))

/** How somebody has carried a document out. */
export const report = createDraft('report', () => ({
  FinishDate: today(),
  FileList: [] as UploadedFile[],
  HandlingOpinions: '',
  ResultReport: '',
}))
