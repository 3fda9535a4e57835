import { wordOf } from '../../frame/text'
import type { ClassFigures, Grades } from './service'

/** Role values. Teachers with any other value see only the classes that they teach. */
export const Role = { pupil: '0', headTeacher: '1', sectionHead: '3', gradeLeader: '4', schoolLeader: '5' } as const

export const gradeOf = wordOf({ 1: 'A', 2: 'B', 3: 'C', 4: 'D' }, '无')

/** The evaluated fields. The form and the read-only screens name and order them differently. */
export const graded: [keyof Grades, string][] = [
  ['Moral', '品德素养'],
  ['BodyMind', '身心素养'],
  ['Learning', '学习素养'],
  ['Innovation', '创新素养'],
  ['International', '国际素养'],
  ['Aesthetic', '审美素养'],
  ['Information', '信息素养'],
  ['Life', '生活素养'],
]
export const told: [keyof Grades, string][] = [
  ['Aesthetic', '审美素质'],
  ['BodyMind', '身心素质'],
  ['Information', '信息素质'],
  ['Innovation', '创新素质'],
  ['International', '国际素质'],
  ['Learning', '学习素质'],
  ['Life', '生活素质'],
  ['Moral', '品德素质'],
]

export const classHeads = ['班级', '总人数', '考试人数', '平均分', '及格率', '优秀率']
export const classRow = (one: ClassFigures) => [
  one.ClassName,
  one.TotalNum,
  one.ExamNum,
  one.ExamAvg,
  one.PassRate,
  one.ExcellentRate,
]
