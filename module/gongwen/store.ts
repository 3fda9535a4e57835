import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'
import type { PickItem } from '../../frame/pick'
import type { UndertakeReport, UploadedFile } from './service'

/** The people who are to carry a document out, and the instruction for them. One draft a document and step. */
export const assignment = createDraft('assignment', () => ({ people: [] as PickedUser[], opinion: '' }), {
  lasting: true,
})

/** The leader's selection of reports on a document, and the reason for a refusal. */
export const review = createDraft('review', () => ({ ticked: [] as UndertakeReport['UndertakertId'][], reason: '' }))

/** An opinion that sends one undertaking back. */
export const feedback = createDraft('feedback', () => ({ undertaker: undefined as PickItem | undefined, opinion: '' }))

/** The signer that a document is passed on to. */
export const signing = createDraft('signing', () => ({ signer: undefined as PickItem | undefined }))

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

/** A sub-undertaker's report on a document. */
export const report = createDraft('report', () => ({
  FinishDate: today(),
  FileList: [] as UploadedFile[],
  HandlingOpinions: '',
  ResultReport: '',
}))

/** What the document lists show: the tab, the filter of each tab, the text in the search field, and the text sent last. */
export const lists = createDraft('lists', () => ({ tab: 0, filters: [0, 0], search: '', sent: '' }))
/** Shows all documents of a tab (0 from outside, 1 internal), so that one just added is among them. */
export const showAll = (tab: number) =>
  Object.assign(lists.waiting ?? {}, { tab, filters: [0, 0], search: '', sent: '' })
