import { createDraft } from '../../frame/draft'
import { lacking } from '../../frame/flow'
import type { Id } from '../../frame/text'
import type { Answer } from './answers'
import type { ChoiceRule, ListedCandidate, NewQuestion, Question, SettingValue, WholeTheme } from './service'
import { blankChoice, blankQuestion, noRule, type QuestionDraft } from './choices'

/** A theme that is being created or edited. Several screens write to it, and the last one sends it as a whole. */
export const themeDraft = createDraft('themeDraft', () => ({
  /** Of the theme that is edited; empty for a new one. */
  id: '',
  name: '',
  kind: 0,
  /** Path of the cover. */
  cover: '',
  start: '',
  end: '',
  remark: '',
  settings: [] as SettingValue[],
  /** The settings were chosen for a kind without setting items, and must be chosen again. */
  settingsDue: false,
  /** Ids of the voter groups. */
  groups: [] as Id[],
  questions: [] as NewQuestion[],
  /** The question that is being written, by the kind of the theme. */
  begun: {} as Record<number, QuestionDraft>,
  candidates: [blankChoice(), blankChoice()],
  /** The candidates may have pictures. */
  pictured: true,
  /** How many candidates a voter may choose. */
  rule: noRule(),
}))
export type ThemeDraft = ReturnType<typeof themeDraft.open>

/** Ids of the questions of a stored theme in the order that the user has given them. */
export const newOrder = createDraft('newOrder', () => ({ ids: [] as string[] }))

/** One stored question that is being edited, by its id. */
export const editedQuestion = createDraft('editedQuestion', () => ({ ...blankQuestion(), loaded: false }))

/** The screen "投票设置": its values reach the theme only with "提交". */
export const settingsDraft = createDraft('settings', () => ({
  start: '',
  end: '',
  groups: [] as Id[],
  /** By the id of the setting item. */
  values: {} as Record<string, SettingValue['ConfigValue']>,
}))

/** The answers of a voter, and the question on show. */
export const ballot = createDraft('ballot', () => ({
  page: 1,
  total: 0,
  answers: [] as { question: Question; answer: Answer }[],
}))

/** The candidates that a voter has ticked. */
export const vote = createDraft('vote', () => ({ picked: [] as ListedCandidate[] }))

export const hasSettings = ({ start, end, settingsDue }: ThemeDraft) => Boolean(start && end && !settingsDue)

/** The toast that keeps the creator from going on to the questions. */
export const lackOf = (draft: ThemeDraft) =>
  lacking([
    [draft.name, '请输入投票名称'],
    [draft.remark, '请输入投票说明'],
    [hasSettings(draft), '请先完善投票设置'],
    [draft.kind > 0, '请选择投票类型'],
    [draft.cover, '请上传投票封面图片'],
  ])

/** The fields that every request with a theme has in common. */
export const wholeTheme = (draft: ThemeDraft, rule: ChoiceRule = noRule()): WholeTheme => ({
  VotingThemeInfo: {
    ...(draft.id && { Id: draft.id }),
    ThemeName: draft.name,
    VotingType: draft.kind,
    VotingImgUrl: draft.cover,
    StartTime: draft.start,
    EndTime: draft.end,
    Remark: draft.remark,
    ...rule,
  },
  VoteGroupLinkList: draft.groups.map((GroupId) => ({ ControlType: 4, GroupId })),
  ConfigList: draft.settings,
})
