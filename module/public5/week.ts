import { computed, watch, type Ref } from 'vue'
import { addDays, currentFormatDate, formatDate, weekName } from '../../frame/date'
import { useAsked } from '../../frame/asked'
import type { Rows } from '../../frame/answer'
import type { WeekDay } from './service'

/** The days of a week from its first date ("y-m-d"), and what stands in it. The shown week never begins before today. */
export function useWeek<Row>(
  start: Ref<string>,
  load: (start: string) => Rows<WeekDay>,
  classes: (start: string) => Rows<Row>,
) {
  const asked = useAsked(() => load(start.value))
  const filled = useAsked(() => classes(start.value), { wait: false })
  watch(start, () => {
    // All was sent, and the screen is being left.
    if (!start.value) return
    void asked.anew()
    void filled.anew()
  })

  const days = computed(() =>
    (asked.answer.value?.ReturnList ?? []).map(({ Date, Week }) => ({
      date: formatDate('y-m-d', Date),
      title: `周${weekName(Week)}`,
      note: formatDate('m-d', Date),
    })),
  )
  function move(by: -1 | 1) {
    if (by < 0 && start.value <= currentFormatDate('y-m-d')) return
    start.value = formatDate('y-m-d', addDays(start.value, 7 * by))
  }
  return { asked, days, classes: computed(() => filled.answer.value?.ReturnList ?? []), move }
}
