import { computed, watch, type Ref } from 'vue'
import { addDays, currentFormatDate, formatDate, weekName } from '../../frame/date'
import { useAsked } from '../../frame/asked'
import type { Rows } from '../../frame/answer'
import type { WeekDay } from './service'

/**
 * The days of the week that starts at a date, and its open classes. Both are one answer: without the classes, lessons
 * that are already booked would look free.
 */
export function useWeek<Row>(
  start: Ref<string>,
  loadDays: (start: string) => Rows<WeekDay>,
  loadClasses: (start: string) => Rows<Row>,
  /** Prefix of the weekdays. */
  prefix: '周' | '星期' = '周',
) {
  const asked = useAsked(async () => {
    const from = start.value
    const week = await loadDays(from)
    if (!week || !week.IsPass || !week.ReturnList?.length) return week && { ...week, days: [], classes: [] }
    const booked = await loadClasses(from)
    return booked && { ...booked, days: week.ReturnList, classes: booked.ReturnList ?? [] }
  })
  watch(start, () => {
    // It is emptied once everything is sent and the screen is left.
    if (start.value) void asked.anew()
  })

  const days = computed(() =>
    (asked.answer.value?.days ?? []).map(({ Date, Week }) => ({
      date: formatDate('y-m-d', Date),
      title: prefix + weekName(Week),
      note: formatDate('m-d', Date),
    })),
  )
  const classes = computed(() => (asked.answer.value?.classes ?? []) as Row[])

  /** Shows another week, but none before today's. */
  function move(by: -1 | 1) {
    if (by < 0 && formatDate('y-m-d', start.value) <= currentFormatDate('y-m-d')) return
    const date = addDays(start.value, 7 * by)
    start.value = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('/')
  }
  return { asked, days, classes, move }
}
