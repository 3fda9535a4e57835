import { formatDate } from '../../frame/date'
import type { State } from '../../frame/states'
import type { ReceiptFacts } from './service'

/** Role codes. The stored role value holds one or several. */
export const Role = {
  registrar: '001',
  leader: '002',
  undertaker: '003',
  signer: '004',
  subUndertaker: '005',
} as const
export type RoleCode = (typeof Role)[keyof typeof Role]

/** Icons of the steps. */
export type StepIcon =
  'registrar' | 'leader' | 'undertaker' | 'subUndertaker' | 'reviewer' | 'signer' | 'refused' | 'finished'

export const refusedStamp: State = ['审核不通过', 'bad']
const finishedStamp: State = ['完结', 'good']
/** The leader's decision on a report, by its `ExamineType`. */
export const examineStamp: Record<number, State> = { 1: ['审核通过', 'good'], 2: refusedStamp }

interface Stage {
  /** Incoming documents: name of the stage. Internal ones: who takes the step. */
  name: string
  /** Tag in the list. */
  stamp?: State
  icon: StepIcon
}

/** Stages of an incoming document, by `ProgressType`. */
const incomingStages: Record<number, Stage> = {
  10: { name: '批示', stamp: ['批示中'], icon: 'leader' },
  20: { name: '承办', stamp: ['承办中'], icon: 'undertaker' },
  30: { name: '落实承办', stamp: ['落实中'], icon: 'subUndertaker' },
  40: { name: '审核', stamp: ['审核中'], icon: 'undertaker' },
  50: { name: '签发', stamp: ['签发中'], icon: 'signer' },
  60: { name: '', icon: 'finished' },
  70: { name: '', icon: 'finished' },
  90: { name: '完结', stamp: finishedStamp, icon: 'finished' },
  100: { name: '', icon: 'finished' },
  110: { name: '', icon: 'finished' },
}

/** Stages of an internal document and of its steps, by `SendProgressType`. */
const internalStages: Record<number, Stage> = {
  0: { name: '批示人', stamp: ['审核中'], icon: 'leader' },
  1: { name: '签发人', stamp: ['签发中'], icon: 'reviewer' },
  2: { name: '审核人', stamp: refusedStamp, icon: 'refused' },
  10: { name: '拟稿人', icon: 'registrar' },
  70: { name: '签发人', stamp: finishedStamp, icon: 'signer' },
  80: { name: '发布人', stamp: finishedStamp, icon: 'finished' },
  90: { name: '完结人', stamp: finishedStamp, icon: 'finished' },
}

export const finished = 90

export const GetReProTypeName = (stage: number) => incomingStages[stage]?.name ?? ''
export const GetInternalFlowName = (stage: number) => internalStages[stage]?.name ?? ''
export const incomingStamp = (stage: number) => incomingStages[stage]?.stamp
export const internalStamp = (stage: number) => internalStages[stage]?.stamp
export const incomingIcon = (stage: number) => incomingStages[stage]?.icon ?? 'registrar'
export const internalIcon = (stage: number) => internalStages[stage]?.icon ?? 'registrar'

/** Lines of "公文信息" for an incoming document. */
export const receiptLines = (document: ReceiptFacts, pattern = 'y年m月d日') =>
  [
    ['文号：', document.ReceiptNo],
    ['收文时间：', formatDate(pattern, document.ReceiptDate)],
    ['完成时间：', formatDate(pattern, document.FinishDate)],
    ['发文机关：', document.ReceiptOffice],
  ] as const
