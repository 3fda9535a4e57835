import { expect, test } from 'vitest'
import { answersOf, choose, scoreFault, type Choices } from './questionnaire'
import type { Problem } from './service'

test.each([
  ['10', undefined],
  ['0', undefined],
  ['3.5', undefined],
  ['10.9', '填写分数不能大于本体规定分数'],
  ['12', '填写分数不能大于本体规定分数'],
  ['-1', '请输入合法数字'],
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
  const report = problem(1, 1)
  const score = problem(5, 2)
  const cards = [
    {
      CheckTypeName: '工作业绩',
      ProblemList: [report, problem(2, 3, { ChooseProblemList: options(0) }), problem(3, 9)],
    },
    { CheckTypeName: '业务能力', ProblemList: [problem(4, 3, { ChooseProblemList: options() }), score] },
  ]
  const choices: Choices = new Map()
  const sent = () => {
    const answers = answersOf(cards, choices)
    return typeof answers === 'string' ? answers : answers.map((one) => `${one.problem.Id}=${one.score}`).join()
  }
  expect(sent()).toBe('个人述职未填写')
  report.GetScore = '<p>a</p>'
  expect(sent()).toBe('业务能力第1道选择题未完成')
  choose(choices, cards[1]!.ProblemList[0]!, options()[1]!)
  expect(sent()).toBe('业务能力第2道填空题未完成')
  score.GetScore = '0'
  expect(sent()).toBe('1=<p>a</p>,5=0,2=8,4=5')
  choose(choices, cards[0]!.ProblemList[1]!, options()[1]!)
  expect(sent()).toBe('1=<p>a</p>,5=0,4=5,2=5')
})
