import { written } from './choices'
import type { ChoiceRule, Id, Question, SentAnswer } from './service'

/** What a voter has answered to one question. */
export interface Answer {
  /** Ids of the chosen options. */
  picked: Id[]
  /** An answer of his own stands in their place. */
  own: boolean
  /** His own answer, or the written one. */
  text: string
}
export const blankAnswer = (): Answer => ({ picked: [], own: false, text: '' })

/** What is wrong with so many choices. */
export function countLack({ ChooseFlag, ChooseMin, ChooseMax }: ChoiceRule, count: number) {
  if (ChooseFlag !== 3) return undefined
  if (count < ChooseMin) return `最少选择${ChooseMin}项`
  return count > ChooseMax ? `最多选择${ChooseMax}项` : undefined
}

const isRequired = ({ RulesList }: Question) =>
  RulesList?.some(({ RulesType, RulesValue }) => RulesType === 1 && String(RulesValue).toLowerCase() === 'true')

export const isAnswered = ({ ChooseFlag }: Question, { picked, own, text }: Answer) =>
  ChooseFlag === written || picked.length > 0 || (own && text !== '')

/** Why the voter can't go on from a question. */
export function answerLack(question: Question, answer: Answer) {
  if (question.ChooseFlag === written) return isRequired(question) && !answer.text ? '请填写答案' : undefined
  if (!isAnswered(question, answer)) return '请选择或填写答案'
  return answer.own ? undefined : countLack(question, answer.picked.length)
}

export function sentAnswers({ VoteQueLinkId, ChooseFlag }: Question, { picked, own, text }: Answer): SentAnswer[] {
  if (ChooseFlag === written) return [{ VoteQueLinkId, BusinessId: 'infomessage_text', SelfDefinedContent: text }]
  if (own) return [{ VoteQueLinkId, BusinessId: '', IsSelfDefined: 1, SelfDefinedContent: text }]
  return picked.map((BusinessId) => ({ VoteQueLinkId, BusinessId, IsSelfDefined: 0, SelfDefinedContent: '' }))
}
