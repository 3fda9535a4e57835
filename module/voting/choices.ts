import type { Needs } from '../../frame/flow'
import { IsNullOrEmpty } from '../../frame/text'
import type { Candidate, ChoiceRule, Id, NewQuestion } from './service'

// What creators write for others to choose from: the options of a question, the candidates of a vote.

export interface Choice {
  text: string
  /** Path of a candidate's picture. */
  picture: string
  /** Of one that is stored already. */
  id?: Id
  /** A stored candidate, with all that the service keeps of him. */
  stored?: Candidate
}

export const noRule = (): ChoiceRule => ({ ChooseFlag: 0, ChooseMin: 0, ChooseMax: 0 })
export const blankChoice = (): Choice => ({ text: '', picture: '' })

export const written = 4
export const blankQuestion = (flag = 0) => ({
  ...noRule(),
  ChooseFlag: flag,
  title: '',
  picture: '',
  options: [blankChoice(), blankChoice()],
  /** An answer of one's own stands beside the options. */
  own: false,
  /** A written answer has to be there. */
  required: true,
})
export type QuestionDraft = ReturnType<typeof blankQuestion>

export const ruleNeeds = ({ ChooseFlag, ChooseMin, ChooseMax }: ChoiceRule): Needs => [
  [ChooseFlag !== 3 || ChooseMin > 0, '最少选几项不能为0'],
  [ChooseFlag !== 3 || ChooseMax > 0, '最多选几项不能为0'],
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
  ...(question.ChooseFlag === written ? [] : optionNeeds(question)),
]

export const ruleOf = ({ ChooseFlag, ChooseMin, ChooseMax }: ChoiceRule) => ({ ChooseFlag, ChooseMin, ChooseMax })

export const sentQuestion = (question: QuestionDraft): NewQuestion => ({
  ...ruleOf(question),
  Title: question.title,
  ImageUrl: question.picture,
  ...(question.ChooseFlag === written
    ? { IsSelfDefined: false, OptionList: [], RulesLinkList: [{ RulesType: 1, RulesValue: question.required }] }
    : {
        IsSelfDefined: question.own,
        OptionList: question.options.map(({ text }, i) => ({ OptionName: text, No: i + 1 })),
      }),
})

/** Each with its place in the list. */
export const numbered = <T>(list: T[]) => list.map((one, i) => ({ ...one, No: i + 1 }))
