/*
 * Checks the limits of a typed score, and which answers of a questionnaire are sent, in which
 * order, or which toast names the first gap.
 */
import { expect, test } from 'vitest'
import { answersOf, choose, noAnswers, scoreFault } from './questionnaire'
import type { Problem } from './service'

// 10.9 passes a limit of 10 because only the whole part, 10, is compared.
test.each([
  ['10', undefined],
  ['0', undefined],
  ['3.5', undefined],
  ['10.9', undefined],
  ['11', '填写分数不能大于本体规定分数'],
  ['-0.5', '请输入合法数字'],
  ['', '请输入合法数字'],
])('a score of "%s" out of 10', (typed, fault) => {
  expect(scoreFault(typed, 10)).toBe(fault)
})

const problem = (Id: number, Problemtype: number, own: Partial<Problem> = {}): Problem => ({
  Id,
  Problemtype,
  CheckType: 1,
  ProblemTitle: '',
  TotalScore: 10,
  GetScore: '',
  ChooseProblemList: null,
  ...own,
})
const options = (saved?: number) =>
  [8, 5].map((OptionScore, i) => ({ OptionTitle: '', OptionScore, IsChoice: i === saved }))

test('every question needs an answer; saved choices count, and changed ones come last', () => {
  // The saved option counts as an answer worth 8, so this question never appears as missing.
  const first = problem(2, 3, { ChooseProblemList: options(0) })
  const second = problem(4, 3, { ChooseProblemList: options() })
  const cards = [
    { CheckTypeName: '工作业绩', ProblemList: [problem(1, 1), first, problem(3, 9)] },
    { CheckTypeName: '业务能力', ProblemList: [second, problem(5, 2)] },
  ]
  const given = noAnswers()
  const sent = () => {
    const answers = answersOf(cards, given)
    return typeof answers === 'string' ? answers : answers.map((one) => `${one.problem.Id}=${one.score}`).join()
  }
  expect(sent()).toBe('个人述职未填写')
  given.written[1] = '<p>a</p>'
  expect(sent()).toBe('业务能力第1道选择题未完成')
  choose(given, second, second.ChooseProblemList![1]!)
  expect(sent()).toBe('业务能力第2道填空题未完成')
  given.written[5] = '0'
  // Question 3 has an unknown type and is left out. Question 2 has only its saved choice, whose
  // turn is -1, so it precedes question 4.
  expect(sent()).toBe('1=<p>a</p>,5=0,2=8,4=5')
  choose(given, first, first.ChooseProblemList![1]!)
  // Choosing anew moves question 2 behind question 4 and changes its score from 8 to 5.
  expect(sent()).toBe('1=<p>a</p>,5=0,4=5,2=5')
})
