import type { Span } from './service'

export const stages = ['自我评价', '小组互评', '全校互评', '投票表决', '终审签字']
/** Messages have a shorter name for the first stage. */
const named = (stage: number) => (stage ? stages[stage]! : '自评')

export const noDates = (): Span[] => stages.map(() => ({ StartDate: '', EndDate: '' }))

/** Why a changed date doesn't fit the other date of its stage. The start must be set before the end. */
export function spanFault(stage: number, { StartDate, EndDate }: Span, changed: keyof Span) {
  const name = named(stage)
  if (changed === 'StartDate')
    return EndDate && StartDate > EndDate ? `${name}开始时间不能大于${name}结束时间` : undefined
  return !StartDate || EndDate < StartDate ? `${name}结束时间要大于${name}开始时间` : undefined
}

/** Checks of all dates: each must be set, and the stages up to the vote must not overlap. */
export const datesNeeds = (dates: Span[]): [holds: boolean, toast: string][] => [
  ...dates.flatMap(({ StartDate, EndDate }, i): [boolean, string][] => [
    [Boolean(StartDate), `请选择${named(i)}开始时间`],
    [Boolean(EndDate), `请选择${named(i)}结束时间`],
  ]),
  ...[1, 2, 3].map((i): [boolean, string] => [
    dates[i - 1]!.EndDate < dates[i]!.StartDate,
    `${stages[i]}开始时间不能小于${stages[i - 1]}结束时间`,
  ]),
]
