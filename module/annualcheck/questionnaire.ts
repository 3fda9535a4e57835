import { IsNullOrEmpty } from '../../frame/text'
import type { Id, Option, Problem, ProblemCard } from './service'

export const kinds = { report: 1, score: 2, choice: 3 }

/** What is wrong with a score that has just been typed. */
export function scoreFault(typed: string, highest: number) {
  const score = Number.parseFloat(typed)
  if (!(score >= 0)) return '请输入合法数字'
  return score > highest ? '填写分数不能大于本体规定分数' : undefined
}

export interface Answer {
  problem: Problem
  score: string | number
}

/** Options chosen on the screen by their question, the last choice at the end. */
export type Choices = Map<Id, Option>
export function choose(choices: Choices, { Id }: Problem, option: Option) {
  choices.delete(Id)
  choices.set(Id, option)
}

/** All answers as they are sent, the choices last; or what the first question without an answer is told by. */
export function answersOf(cards: ProblemCard[], choices: Choices): Answer[] | string {
  const written: Answer[] = []
  const all = cards.flatMap(({ CheckTypeName, ProblemList }) =>
    (ProblemList ?? []).map((problem, i) => ({ problem, place: `${CheckTypeName}第${i + 1}道` })),
  )
  for (const { problem, place } of all) {
    const { Id, Problemtype, GetScore, ChooseProblemList } = problem
    if (Problemtype === kinds.choice) {
      const saved = ChooseProblemList?.find(({ IsChoice }) => IsChoice)
      if (!choices.has(Id) && saved) choices.set(Id, saved)
      if (!choices.has(Id)) return `${place}选择题未完成`
    } else if (Problemtype === kinds.report || Problemtype === kinds.score) {
      if (IsNullOrEmpty(GetScore)) return Problemtype === kinds.report ? '个人述职未填写' : `${place}填空题未完成`
      written.push({ problem, score: GetScore })
    }
  }
  const chosen = [...choices].map(([id, { OptionScore }]) => ({
    problem: all.find(({ problem }) => problem.Id === id)!.problem,
    score: OptionScore,
  }))
  return [...written, ...chosen]
}
