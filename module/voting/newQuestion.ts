import { lacking, refuse } from '../../frame/flow'
import { blankQuestion, questionNeeds, sentQuestion } from './choices'
import { themeDraft } from './store'

/** The question that is being written for a new theme. `flag` is the `ChooseFlag` of a blank one. */
export function useNewQuestion(flag = 0) {
  const draft = themeDraft.waiting!
  draft.begun[draft.kind] ??= blankQuestion(flag)
  const question = draft.begun[draft.kind]!
  let addedAt = 0
  /** Adds the question to the theme and starts a blank one. Shows a toast and returns false when something is missing. */
  function add() {
    // The second tap of a double tap would complain about the blank question.
    if (!question.title && Date.now() - addedAt < 500) return false
    const missing = lacking(questionNeeds(question))
    if (missing) {
      refuse(missing)
      return false
    }
    draft.questions.push(sentQuestion(question))
    Object.assign(question, blankQuestion(flag))
    addedAt = Date.now()
    return true
  }
  return { draft, question, add }
}
