import { now, seeded } from './core'
import { classes, personNamed, type Person } from './people'

// Terms, periods, subjects and the regular timetable.

/**
 * The current term and the two before it. A school year has one from September and one from February. Each begins some days
 * earlier, so that the data of a new term already has a past.
 */
export function terms() {
  const [year, month] = [now().getFullYear(), now().getMonth() + 1]
  const present = month >= 9 ? year * 2 : month === 1 ? year * 2 - 2 : year * 2 - 1
  return [present, present - 1, present - 2].map((Id, ago) => {
    const begun = Math.floor(Id / 2)
    const end = ago ? 19 : 31
    const [half, from, to] =
      Id % 2
        ? ['二', `${begun + 1}-01-20`, `${begun + 1}-08-${end}`]
        : ['一', `${begun}-08-20`, `${begun + 1}-01-${end}`]
    return { Id, TermName: `${begun}-${begun + 1}学年第${half}学期`, from, to }
  })
}
export type Term = ReturnType<typeof terms>[number]

/** The year in which a pupil started school, in September. */
export const entryYear = ({ Depart }: Person) =>
  Math.floor(terms()[0]!.Id / 2) - Number(classes.find(({ ClassId }) => ClassId === Depart)!.GradeId) + 1

/** The last two periods are for courses and clubs and have no lessons. */
export const periods = '08:00 08:50 10:00 10:50 13:30 14:20 15:20 16:10'.split(' ').map((StartTime, i) => {
  const [hour, minute] = StartTime.split(':').map(Number) as [number, number]
  const end = new Date(2000, 0, 1, hour, minute + 40)
  return { Num: i + 1, StartTime, EndTime: end.toTimeString().slice(0, 5) }
})

// Teachers of each subject, by class.
// prettier-ignore
const taught: [SubjectName: string, teachers: string][] = [
  ['语文', '欧阳若曦 韩雪 冯子墨 邓丽华 唐嘉怡 唐嘉怡 曹雨桐 彭思远 许文静 彭思远 曾淑芬 宋玉兰'],
  ['数学', '董洁 董洁 潘志远 田晓东 蔡文娟 余梦瑶 田晓东 蒋正阳 袁立新 潘志远 萧振宇 杜少华'],
  ['英语', '程佳琪 程佳琪 魏子涵 魏子涵 苏晓彤 苏晓彤 吕思敏 吕思敏 丁一凡 丁一凡 沈佳宜 叶婉清'],
  ['科学', '任天宇 任天宇 任天宇 任天宇 姚远 姚远 姚远 姚远 卢晓峰 卢晓峰 卢晓峰 卢晓峰'],
  ['道德与法治', '傅雅文 傅雅文 傅雅文 傅雅文 傅雅文 傅雅文 姜晓梅 姜晓梅 姜晓梅 姜晓梅 姜晓梅 姜晓梅'],
  ['音乐', '谭雪莹 谭雪莹 谭雪莹 谭雪莹 谭雪莹 谭雪莹 白露 白露 白露 白露 白露 白露'],
  ['美术', '陆子昂 陆子昂 陆子昂 陆子昂 陆子昂 陆子昂 崔浩然 崔浩然 崔浩然 崔浩然 崔浩然 崔浩然'],
  ['体育', '钟建国 钟建国 钟建国 汪洋 汪洋 汪洋 石磊 石磊 石磊 龙飞 龙飞 龙飞'],
  ['信息科技', '范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛 范文涛'],
]
export const subjects = taught.map(([SubjectName], i) => ({ SubjectId: String(i + 1), SubjectName }))

// The timetable of each class from Monday to Friday. No teacher has two classes at once.
const week = [
  '数体美音语英 语语数科体美 语语数体信科 道语数体英科 语音数道语英',
  '科数英体语音 数体道语英科 语数语科体道 数语音美语信 数美语语英体',
  '语科数道语体 语数语英美体 语语数道音英 英体语数科美 语数体音科信',
  '数音英语体美 数语科语音英 道体数语语美 数语信科道体 语数体英语科',
  '数体语美音信 科体数语语音 语道语数英体 科数体英语道 科数美语语英',
  '数美英语语体 语数语体道科 英数信语语音 英科语数体音 语数道美科体',
  '语信科数语体 语音语数道英 数美体语语英 语数美音体科 数体英语道科',
  '科体语数语英 英数语体科音 数语语道体语 语美数语音英 数语美体信道',
  '数语信道体英 语数语道英体 语数科体美音 数科英语语体 数语语音科美',
  '数体道语美科 语科英数音信 语数美语英体 数语语英道体 语音科数语体',
  '数语体美语音 数英语信美体 语体数语道科 道数体英语科 英数语科语音',
  '英音数科语体 数语道体语美 数信音语科英 语体英数语道 语美数语体科',
]

export interface Lesson {
  ClassId: string
  ClassName: string
  /** 1 is Monday. */
  Week: number
  FestivalNum: number
  SubjectId: string
  SubjectName: string
  TeacherId: string
  TeacherName: string
}

const timetable = seeded(() => ({
  lessons: week.flatMap((days, c) =>
    days.split(' ').flatMap((day, d) =>
      [...day].map((letter, i): Lesson => {
        const s = taught.findIndex(([name]) => name.startsWith(letter))
        const teacher = personNamed(taught[s]![1].split(' ')[c]!)
        return {
          ClassId: classes[c]!.ClassId,
          ClassName: classes[c]!.ClassName,
          Week: d + 1,
          FestivalNum: i + 1,
          ...subjects[s]!,
          TeacherId: teacher.UserId,
          TeacherName: teacher.UserName,
        }
      }),
    ),
  ),
}))

/** The regular week, without changes for single days. */
export const lessons = () => timetable.lessons
/** Whether this teacher gives the lesson, or this pupil's class has it. */
export const isOf =
  (who: Person) =>
  ({ ClassId, TeacherId }: Lesson) =>
    who.IsStudent ? ClassId === who.Depart : TeacherId === who.UserId
export const lessonsOf = (who: Person) => lessons().filter(isOf(who))

/** Subjects and classes of a teacher, with the number of lessons a week. */
export function teachingOf(who: Person) {
  const own = lessonsOf(who)
  return own
    .filter(({ ClassId }, i) => own.findIndex((one) => one.ClassId === ClassId) === i)
    .map(({ ClassId, ClassName, SubjectId, SubjectName }) => ({
      ClassId,
      ClassName,
      SubjectId,
      SubjectName,
      HoursPerWeek: own.filter((one) => one.ClassId === ClassId).length,
    }))
}
