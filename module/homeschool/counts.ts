import { computed, watch } from 'vue'
import { toast } from '../../frame/flow'
import { useThing } from '../../frame/asked'
import { sui } from './sui'

/** Numbers of the user's new messages; all are 0 until the answer arrives. */
export function useCounts() {
  const { thing, refused } = useThing(() => sui.request('HomeStudent/GetMyMessageCount', {}, 'get'), {
    wait: '请稍候...',
    // The screens can be used without the numbers.
    waitAtMost: 2000,
    lasting: true,
  })
  watch(refused, toast)
  return computed(() => thing.value ?? { ActivityCount: 0, VolunteerCount: 0, AdvisoryCount: 0 })
}
