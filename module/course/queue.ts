import type { Answered } from '../../frame/answer'
import { onShow } from '../../frame/visits'
import { sui } from './sui'

const failed = 'S1502'

/**
 * Many pupils select at the same moment: the service queues them, and is asked every 3 s until it has decided. This goes
 * on when the pupil leaves the screen, because the selection stays in the queue.
 */
export function decisionOn(queueId: string) {
  const asker = onShow()
  return new Promise<Answered>((resolve) => {
    const polling = setInterval(async () => {
      const options = { ofPage: true, quiet: onShow() !== asker }
      const answer = await sui.request('CourseStudent/IsSelectCourseSuccess', { queueId }, 'get', options)
      if (!answer || !(answer.IsPass || answer.StatusCode === failed)) return
      clearInterval(polling)
      resolve(answer)
    }, 3000)
  })
}
