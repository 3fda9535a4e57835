import { reactive } from 'vue'
import { lacking, refuse } from '../../frame/flow'
import { blankQuestion, questionNeeds, sentQuestion } from './choices'
import { themeDraft } from './store'

/** The next question of the theme that is being written. `flag` 4 begins with one whose answer is written. */
export function useNewQuestion(flag = 0) {
  const draft = themeDraft.waiting!
  const question = reactive(blankQuestion(flag))
  /** Puts it to the others and begins the next one; false after telling what it lacks. */
  function add() {
    const missing = lacking(questionNeeds(question))
    if (missing) {
      refuse(missing)
      return false
    }
    draft.questions.push(sentQuestion(question))
    Object.assign(question, blankQuestion(flag))
    return true
  }
  return { draft, question, add }
}
