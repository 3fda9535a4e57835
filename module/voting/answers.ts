import { sameId, type Id } from '../../frame/text'
import { isRange, isWritten } from './choices'
import type { ChoiceRule, Question, SentAnswer } from './service'

/** A voter's answer to one question. */
export interface Answer {
  /** Ids of the chosen options. */
  picked: Id[]
  /** The voter writes an answer of their own instead of choosing an option. */
  own: boolean
  /** The text of that answer, or of a fill-in question. */
  text: string
}
export const blankAnswer = (): Answer => ({ picked: [], own: false, text: '' })

/** The toast when too few or too many options are chosen. */
export function countLack({ ChooseFlag, ChooseMin, ChooseMax }: ChoiceRule, count: number) {
  if (!isRange({ ChooseFlag })) return undefined
  if (count < ChooseMin) return `最少选择${ChooseMin}项`
  return count > ChooseMax ? `最多选择${ChooseMax}项` : undefined
}

const isRequired = ({ RulesList }: Question) =>
  RulesList?.some(({ RulesType, RulesValue }) => sameId(RulesType, 1) && String(RulesValue).toLowerCase() === 'true')

export const isAnswered = (question: Question, { picked, own, text }: Answer) =>
  isWritten(question) || picked.length > 0 || (own && text !== '')

/** The toast that keeps the voter on a question. */
export function answerLack(question: Question, answer: Answer) {
  if (isWritten(question)) return isRequired(question) && !answer.text ? '请填写答案' : undefined
  if (!isAnswered(question, answer)) return '请选择或填写答案'
  return answer.own ? undefined : countLack(question, answer.picked.length)
}

export function sentAnswers(question: Question, { picked, own, text }: Answer): SentAnswer[] {
  const { VoteQueLinkId } = question
  if (isWritten(question)) return [{ VoteQueLinkId, BusinessId: 'infomessage_text', SelfDefinedContent: text }]
  if (own) return [{ VoteQueLinkId, BusinessId: '', IsSelfDefined: 1, SelfDefinedContent: text }]
  return picked.map((BusinessId) => ({ VoteQueLinkId, BusinessId, IsSelfDefined: 0, SelfDefinedContent: '' }))
}
