import { reactive } from 'vue'
import { load } from '../../frame/flow'
import { sui } from './sui'

/** Numbers of unread messages and substitutions, for the bar and the header. */
export const news = reactive({ messages: 0, substitutions: 0 })

const ofPage = { ofPage: true }

export function countNews() {
  const messages = () => sui.request('DutyTeacher/GetMessageCount', {}, 'get', ofPage)
  const substitutions = () => sui.request('DutyTeacher/GetReadDaiBanInfo', {}, 'get', ofPage)
  // The badges come late rather than delay the screen.
  void load(messages, { wait: false }).then((answer) => answer && (news.messages = answer.ReturnObject ?? 0))
  void load(substitutions, { wait: false }).then(
    (answer) => answer?.ReturnObject && (news.substitutions = answer.ReturnObject.UnReadCount),
  )
}
