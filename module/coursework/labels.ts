import { formatDate, weekName } from '../../frame/date'
import { recordStates, type State } from '../../frame/states'
import { filled } from '../../frame/text'
import type { LessonSwapRecord, Side } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { teacher: '001', admin: '002', headTeacher: '003' } as const

/** States of requests that the user has to answer. */
export const askedStates: Record<number, State> = { ...recordStates, 1: ['待处理', 'late'] }
/** States of requests that a colleague has to answer. */
export const ownStates: Record<number, State> = { ...recordStates, 1: ['待对方答复'] }
/** States of requests for which an administrator has to find substitutes. */
export const arrangedStates: Record<number, State> = { 1: ['待安排', 'late'], 2: ['已安排', 'good'] }

/** "03月04日~03月05日". */
export const daySpan = ({ StartDate, EndDate }: { StartDate: string; EndDate: string }) =>
  filled`${formatDate('m月d日', StartDate)}~${formatDate('m月d日', EndDate)}`

/** "周四第3节(语文)". */
export const shortLesson = (swap: LessonSwapRecord, side: Side) =>
  filled`周${weekName(swap[`${side}ClassWeek`])}第${swap[`${side}ClassFestivalNum`]}节(${swap[`${side}ClassSubjectName`]})`

/** "星期四 第3节(语文)", or with the period as a numeral. */
export const longLesson = (swap: LessonSwapRecord, side: Side, numbered: (period: number) => string = String) =>
  filled`星期${weekName(swap[`${side}ClassWeek`])} 第${numbered(swap[`${side}ClassFestivalNum`])}节(${swap[`${side}ClassSubjectName`]})`
