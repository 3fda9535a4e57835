import { filled, IsNullOrEmpty, sameId, type Id } from '../../frame/text'
import type { Option, Problem, ProblemCard } from './service'

const kinds = { report: 1, score: 2, choice: 3 }
export const isKind = ({ Problemtype }: Problem, kind: keyof typeof kinds) => sameId(Problemtype, kinds[kind])

/** What is wrong with a score that has just been typed. Only its whole part counts against the limit. */
export function scoreFault(typed: string, limit: number) {
  if (!/^\d/.test(typed)) return '请输入合法数字'
  return Number.parseInt(typed) > Math.trunc(limit) ? '填写分数不能大于本体规定分数' : undefined
}

/** What the user has answered on the screen. For questions without an entry the saved answer counts. */
export interface Answers {
  /** Reports and scores, by question. */
  written: Record<string, string>
  /** Index of the chosen option of each question. The last choice is at the end. */
  chosen: { question: Id; option: number }[]
  /** Index of the category on show. */
  category: number
  /** Answers had already been sent when the user began to change them. */
  sentBefore?: boolean
}
export const noAnswers = (): Answers => ({ written: {}, chosen: [], category: 0 })

export const writtenFor = ({ written }: Answers, { Id, GetScore }: Problem) => written[Id] ?? GetScore ?? ''

export function chosenFor({ chosen }: Answers, { Id, ChooseProblemList }: Problem): Option | undefined {
  const choice = chosen.find(({ question }) => sameId(question, Id))
  return ChooseProblemList?.find(({ IsChoice }, i) => (choice ? i === choice.option : IsChoice))
}

export function choose(answers: Answers, { Id, ChooseProblemList }: Problem, option: Option) {
  answers.chosen = [
    ...answers.chosen.filter(({ question }) => !sameId(question, Id)),
    { question: Id, option: ChooseProblemList!.indexOf(option) },
  ]
}

/** Whether the service has an answer to a question. */
export const isAnswered = ({ GetScore, ChooseProblemList }: Problem) =>
  !IsNullOrEmpty(GetScore) || Boolean(ChooseProblemList?.some(({ IsChoice }) => IsChoice))

export interface Answer {
  problem: Problem
  score: string | number
}

/** The answers to send, with the choices at the end; or, if one is missing, the toast that names the question. */
export function answersOf(cards: ProblemCard[], answers: Answers): Answer[] | string {
  const written: Answer[] = []
  const choices: Answer[] = []
  for (const { CheckTypeName, ProblemList } of cards)
    for (const [i, problem] of (ProblemList ?? []).entries()) {
      const place = filled`${CheckTypeName}第${i + 1}道`
      if (isKind(problem, 'choice')) {
        const option = chosenFor(answers, problem)
        if (!option) return `${place}选择题未完成`
        choices.push({ problem, score: option.OptionScore })
      } else if (isKind(problem, 'report') || isKind(problem, 'score')) {
        const score = writtenFor(answers, problem)
        if (IsNullOrEmpty(score)) return isKind(problem, 'report') ? '个人述职未填写' : `${place}填空题未完成`
        written.push({ problem, score })
      }
    }
  const turn = ({ problem }: Answer) => answers.chosen.findIndex(({ question }) => sameId(question, problem.Id))
  return [...written, ...choices.sort((a, b) => turn(a) - turn(b))]
}
