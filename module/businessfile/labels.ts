const skills = ['', '中学高级', '中学一级', '小学高级']
const posts = ['', '校长', '副校长', '主任', '年级组长', '学科组长']
const sexes = ['', '女', '男']

/** Technical title. */
export const skillName = (code: number) => skills[code] || '暂无'
/** Post held; a plain teacher holds none. */
export const AdministrativeMame = (code: number) => posts[code] || '暂无'
export const sexName = (code: number) => sexes[Number(code)] || '未知'

/** A rate in per cent as it is read: 0.57 is 57%, whatever the phone makes of the sum. */
export const percent = (rate: number) => (Number(rate) ? `${Number((rate * 100).toFixed(8))}%` : '0')
