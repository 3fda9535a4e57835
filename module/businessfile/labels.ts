import { wordOf } from '../../frame/text'

/** Only numbers are codes here: a text has no name, even if it looks like one. */
const nameOf = (names: string[]) => (code: unknown) => (typeof code === 'number' && names[code]) || '暂无'

/** Technical title. */
export const skillName = nameOf(['', '中学高级', '中学一级', '小学高级'])
/** Post held. */
export const AdministrativeMame = nameOf(['', '校长', '副校长', '主任', '年级组长', '学科组长'])
export const sexName = wordOf({ 1: '女', 2: '男' }, '未知')

/** A rate as a percentage without rounding errors: 0.57 is "57%". */
export const percent = (rate: number) => (Number(rate) ? `${Number((rate * 100).toFixed(8))}%` : '0')
