import { formatDate } from '../../frame/date'
import type { State } from '../../frame/states'
import type { ClassApplication, OpenClass, OutsideApplication } from './service'

export const applyStates: Record<number, State> = { 0: ['待审核'], 1: ['同意', 'good'], 2: ['不同意', 'bad'] }
export const classTypes = ['', '上课', '听课']

export const classLines = (one: OpenClass) =>
  [
    ['主题', one.ActivityThemeName],
    ['上课课题', one.ClassThemeName],
    ['上课地点', one.ClassPlace || '暂无'],
    ['上课班级', one.AttendClass || '暂无'],
    ['组织单位', one.ClassUnit],
    ['学科', one.SubjectName || '暂无'],
  ] as const

/** The lines of an application for a class at school. */
export const appliedLines = (row: ClassApplication) =>
  [
    ['上课地点', row.ClassPlaceName],
    ['主题', row.ActivityThemeName],
    ['上课课题', row.ClassThemeName],
    ['上课班级', row.ClassName],
  ] as const
/** The same for a class outside the school. */
export const declaredLines = (row: OutsideApplication) =>
  [
    ['上课地点', row.ClassPlace],
    ['主题', row.ClassThemeName],
    ['类别', row.ClassTypeName],
  ] as const

/** "05月21日 第3节课"; a class outside the school has no lesson. */
export const lessonTime = ({ ClassTime, ClassFestival }: { ClassTime: string; ClassFestival: number }) =>
  formatDate('m月d日', ClassTime) + (Number(ClassFestival) ? ` 第${ClassFestival}节课` : '')

export const lessons = Array.from({ length: 8 }, (_, i) => ({ title: `第${i + 1}节` }))
