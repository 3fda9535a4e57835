import type { Needs } from '../../frame/flow'
import { IsNullOrEmpty, sameId, wordOf, type Id } from '../../frame/text'
import type { Candidate, ChoiceRule, NewQuestion } from './service'

// Options of questions and candidates of votes, and the rule that says how many of them a voter may choose.

export interface Choice {
  text: string
  /** Path of a candidate's picture. */
  picture: string
  /** Id of a stored option. */
  id?: Id
  /** The candidate as the service answered it. All its fields are sent back. */
  stored?: Candidate
}

type Flag = Pick<ChoiceRule, 'ChooseFlag'>
export const isSingle = ({ ChooseFlag }: Flag) => sameId(ChooseFlag, 1)
export const isRange = ({ ChooseFlag }: Flag) => sameId(ChooseFlag, 3)
export const written = 4
export const isWritten = ({ ChooseFlag }: Flag) => sameId(ChooseFlag, written)
export const ruleName = wordOf(['', '单选', '多选不限', '多选'])

export const noRule = (): ChoiceRule => ({ ChooseFlag: 0, ChooseMin: 0, ChooseMax: 0 })
export const blankChoice = (): Choice => ({ text: '', picture: '' })

export const blankQuestion = (flag = 0) => ({
  ...noRule(),
  ChooseFlag: flag,
  title: '',
  picture: '',
  options: [blankChoice(), blankChoice()],
  /** Voters may write an answer of their own instead of choosing an option. */
  own: false,
  /** For a written answer. */
  required: true,
})
export type QuestionDraft = ReturnType<typeof blankQuestion>

export const ruleNeeds = (rule: ChoiceRule): Needs => [
  [!isRange(rule) || rule.ChooseMin > 0, '最少选几项不能为0', '多选范围'],
  [!isRange(rule) || rule.ChooseMax > 0, '最多选几项不能为0', '多选范围'],
]
export const allNamed = (choices: Choice[]) => !choices.some(({ text }) => IsNullOrEmpty(text))

const optionNeeds = (question: QuestionDraft): Needs => [
  [question.options.length > 1, '选项最少需要两项'],
  [allNamed(question.options), '选项不能为空'],
  [question.ChooseFlag > 0, '请先选择此题选项设置'],
  ...ruleNeeds(question),
]
export const questionNeeds = (question: QuestionDraft): Needs => [
  [question.title, '请输入题目'],
  ...(isWritten(question) ? [] : optionNeeds(question)),
]

/** The rule of a question or theme. Bounds without a meaning are 0. */
export const ruleOf = ({ ChooseFlag, ChooseMin, ChooseMax }: ChoiceRule) =>
  isRange({ ChooseFlag }) ? { ChooseFlag, ChooseMin, ChooseMax } : { ...noRule(), ChooseFlag }

export const sentQuestion = (question: QuestionDraft): NewQuestion => ({
  ...ruleOf(question),
  Title: question.title,
  ImageUrl: question.picture,
  ...(isWritten(question)
    ? { IsSelfDefined: false, OptionList: [], RulesLinkList: [{ RulesType: 1, RulesValue: question.required }] }
    : {
        IsSelfDefined: question.own,
        OptionList: question.options.map(({ text }, i) => ({ OptionName: text, No: i + 1 })),
      }),
})

/** Adds to each item its position, counted from 1. */
export const numbered = <T>(list: T[]) => list.map((one, i) => ({ ...one, No: i + 1 }))
