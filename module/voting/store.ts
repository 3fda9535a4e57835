import { createDraft } from '../../frame/draft'
import { lacking } from '../../frame/flow'
import type { Id } from '../../frame/text'
import type { Answer } from './answers'
import type { ChoiceRule, NewQuestion, Question, SettingValue, WholeTheme } from './service'
import { blankChoice, noRule } from './choices'

/** A theme from its first word to the request that sends it whole, over all screens on the way. */
export const themeDraft = createDraft('themeDraft', () => ({
  /** Of a theme that exists already. */
  id: '',
  name: '',
  kind: 0,
  /** Path of the cover. */
  cover: '',
  start: '',
  end: '',
  remark: '',
  settings: [] as SettingValue[],
  /** They were made for a kind that needs fewer. */
  settingsDue: false,
  /** Ids of those who may answer. */
  groups: [] as Id[],
  questions: [] as NewQuestion[],
  candidates: [blankChoice(), blankChoice()],
  /** How many candidates one may choose. */
  rule: noRule(),
}))
export type ThemeDraft = ReturnType<typeof themeDraft.open>

/** What a voter has answered so far, and the question that he has come to. */
export const ballot = createDraft('ballot', () => ({
  page: 1,
  answers: [] as { question: Question; answer: Answer }[],
}))

export const hasSettings = ({ start, end, settingsDue }: ThemeDraft) => Boolean(start && end && !settingsDue)

/** What has to be there before its questions, in the words that say so. */
export const lackOf = (draft: ThemeDraft) =>
  lacking([
    [draft.name, '请输入投票名称'],
    [draft.remark, '请输入投票说明'],
    [hasSettings(draft), '请先完善投票设置'],
    [draft.kind > 0, '请选择投票类型'],
    [draft.cover, '请上传投票封面图片'],
  ])

/** The theme as every request takes it. */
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
