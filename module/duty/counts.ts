import { reactive } from 'vue'
import { load } from '../../frame/flow'
import { sui } from './sui'

/** What is new for the user, as the bar and the header of the home screens tell. */
export const news = reactive({ messages: 0, substitutions: 0 })

const ofPage = { ofPage: true }

export function countNews() {
  const messages = () => sui.request('DutyTeacher/GetMessageCount', {}, 'get', ofPage)
  const substitutions = () => sui.request('DutyTeacher/GetReadDaiBanInfo', {}, 'get', ofPage)
  // Nobody has to wait for a badge.
  void load(messages, { wait: false }).then((answer) => answer && (news.messages = answer.ReturnObject ?? 0))
  void load(substitutions, { wait: false }).then(
    (answer) => answer?.ReturnObject && (news.substitutions = answer.ReturnObject.UnReadCount),
  )
}
