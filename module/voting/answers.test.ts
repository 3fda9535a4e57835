import { expect, test } from 'vitest'
import { answerLack, sentAnswers, type Answer } from './answers'
import { shareOf } from './labels'
import type { Question } from './service'

const question = (ChooseFlag: number, more: Partial<Question> = {}) =>
  ({ VoteQueLinkId: 7, ChooseFlag, ChooseMin: 2, ChooseMax: 3, ...more }) as Question
const picked = (...ids: number[]): Answer => ({ picked: ids, own: false, text: '' })
const own = (text: string): Answer => ({ picked: [], own: true, text })
const written = (text: string): Answer => ({ picked: [], own: false, text })
const rules = (RulesValue: string) => ({ RulesList: [{ RulesType: 1, RulesValue }] })

test.each<[string, Question, Answer, string?]>([
  ['one of several', question(1), picked(1)],
  ['none', question(2), picked(), '请选择或填写答案'],
  ['as many as one likes', question(2), picked(1, 2, 3, 4)],
  ['too few', question(3), picked(1), '最少选择2项'],
  ['too many', question(3), picked(1, 2, 3, 4), '最多选择3项'],
  ['an answer of one’s own counts for any number', question(3), own('都行')],
  ['an empty one is none', question(1), own(''), '请选择或填写答案'],
  ['a written answer that has to be there', question(4, rules('True')), written(''), '请填写答案'],
  ['one that may be left out', question(4, rules('False')), written('')],
])('an answer is enough: %s', (_, asked, answer, lack) => expect(answerLack(asked, answer)).toBe(lack))

test('every answer names its question, and its own text or its options', () => {
  const sent = { VoteQueLinkId: 7, SelfDefinedContent: '' }
  expect(sentAnswers(question(3), picked(4, 5))).toEqual([
    { ...sent, BusinessId: 4, IsSelfDefined: 0 },
    { ...sent, BusinessId: 5, IsSelfDefined: 0 },
  ])
  expect(sentAnswers(question(3), own('都行'))).toEqual([
    { ...sent, BusinessId: '', IsSelfDefined: 1, SelfDefinedContent: '都行' },
  ])
  expect(sentAnswers(question(4), written(''))).toEqual([{ ...sent, BusinessId: 'infomessage_text' }])
})

test.each([
  [1, 3, '33.33%'],
  [6, 60, '10.00%'],
  [0, 3, '0'],
  [2, 0, ''],
])('%i of %i votes are %s', (votes, all, text) => expect(shareOf(votes, all).text).toBe(text))
