import { formatDate, weekName } from '../../frame/date'
import { recordStates, type State } from '../../frame/states'
import type { LessonSwapRecord, Side } from './service'

/** A request as those see it whose answer it waits for. */
export const askedStates: Record<number, State> = { ...recordStates, 1: ['待处理', 'late'] }
/** Whether the lessons of a request have substitutes. */
export const arrangedStates: Record<number, State> = { 1: ['待安排', 'late'], 2: ['已安排', 'good'] }

/** "03月04日~03月05日". */
export const daySpan = ({ StartDate, EndDate }: { StartDate: string; EndDate: string }) =>
  `${formatDate('m月d日', StartDate)}~${formatDate('m月d日', EndDate)}`

/** "周四第3节(语文)". */
export const shortLesson = (swap: LessonSwapRecord, side: Side) =>
  `周${weekName(swap[`${side}ClassWeek`])}第${swap[`${side}ClassFestivalNum`]}节(${swap[`${side}ClassSubjectName`]})`

/** "星期四 第3节(语文)", or with the period's number in words. */
export const longLesson = (swap: LessonSwapRecord, side: Side, numbered: (period: number) => string = String) =>
  `星期${weekName(swap[`${side}ClassWeek`])} 第${numbered(swap[`${side}ClassFestivalNum`])}节(${swap[`${side}ClassSubjectName`]})`
