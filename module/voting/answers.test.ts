/*
 * Checks the path of a voter's answer, from the message that holds it back to the rows that are
 * sent, and the text for shares of votes. The small builders below make questions and answers with
 * only the fields that matter to a case.
 */
import { expect, test } from 'vitest'
import { answerLack, sentAnswers, type Answer } from './answers'
import { shareOf } from './labels'
import type { Question } from './service'

/**
 * The bounds 2 and 3 are set for every flag, which shows that only flag 3 applies them.
 */
const question = (ChooseFlag: number, more: Partial<Question> = {}) =>
  ({ VoteQueLinkId: 7, ChooseFlag, ChooseMin: 2, ChooseMax: 3, ...more }) as Question
const picked = (...ids: number[]): Answer => ({ picked: ids, own: false, text: '' })
const own = (text: string): Answer => ({ picked: [], own: true, text })
const written = (text: string): Answer => ({ picked: [], own: false, text })
/**
 * `RulesType` 1 marks whether a text is required; its value comes as text here.
 */
const rules = (RulesValue: string) => ({ RulesList: [{ RulesType: 1, RulesValue }] })

// A row without a fourth entry expects undefined, meaning the answer may pass. Flag 2 accepts four
// options despite the maximum of 3, and an own answer skips the count.
test.each<[string, Question, Answer, string?]>([
  ['one of several', question(1), picked(1)],
  ['none', question(2), picked(), '请选择或填写答案'],
  ['any number', question(2), picked(1, 2, 3, 4)],
  ['too few', question(3), picked(1), '最少选择2项'],
  ['too many', question(3), picked(1, 2, 3, 4), '最多选择3项'],
  ['an own answer instead of several options', question(3), own('都行')],
  ['an empty own answer', question(1), own(''), '请选择或填写答案'],
  ['a required text left empty', question(4, rules('True')), written(''), '请填写答案'],
  ['an optional text left empty', question(4, rules('False')), written('')],
  ['codes that come as texts', question('3' as never), picked(1), '最少选择2项'],
])('answer check: %s', (_, asked, answer, lack) => expect(answerLack(asked, answer)).toBe(lack))

test('answers are sent by option, as own text or as fill-in text', () => {
  const sent = { VoteQueLinkId: 7, SelfDefinedContent: '' }
  expect(sentAnswers(question(3), picked(4, 5))).toEqual([
    { ...sent, BusinessId: 4, IsSelfDefined: 0 },
    { ...sent, BusinessId: 5, IsSelfDefined: 0 },
  ])
  expect(sentAnswers(question(3), own('都行'))).toEqual([
    { ...sent, BusinessId: '', IsSelfDefined: 1, SelfDefinedContent: '都行' },
  ])
  // An empty optional text still gives one row, so the question is not dropped from what is sent.
  expect(sentAnswers(question(4), written(''))).toEqual([{ ...sent, BusinessId: 'infomessage_text' }])
})

// Zero votes give "0" before the total is looked at; 2 of 0 gives an empty text instead of
// dividing by zero.
test.each([
  [1, 3, '33.33%'],
  [6, 60, '10.00%'],
  [0, 3, '0'],
  [2, 0, ''],
])('share of votes: %i of %i is "%s"', (votes, all, text) => expect(shareOf(votes, all).text).toBe(text))
