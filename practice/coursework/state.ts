/*
 * Holds the shared records of lesson swaps, absences and substitute tasks, together with the rules
 * that other handlers apply to them. The seed combines past changes of the timetable with a few
 * open requests for next week. An absence owns its lessons, and a task points to that absence
 * object and lists the lesson ids given to one substitute. What is still open is worked out from
 * the tasks, so a refused task frees its lessons again. isTaken blocks a lesson while a swap waits
 * for an answer, and for as long as an absence contains it.
 */
import { addDays, formatDate } from '../../frame/date'
import type { LessonSwapRecord } from '../../module/coursework/service'
import { newId, now, Refusal, rightNow, seeded } from '../school/core'
import { daysBack, earlierToday } from '../school/days'
import { personByAccount, personById, personNamed, type Person } from '../school/people'
import { dayText, lessonsOn, pastChanges, schoolWeek, type HeldLesson } from '../school/timetable'

/**
 * Adds to the record what the handlers filter by. Unlike Absence and Task, it names people by
 * UserId and not by object.
 */
export interface Swap extends LessonSwapRecord {
  by: string
  asked: string
  /**
   * Two ids in fixed order: first the lesson offered, then the one wanted.
   */
  lessons: string[]
}

/** A request for substitutes: the lessons of a teacher who is away. */
export interface Absence {
  Id: string
  CreateTime: string
  StartDate: string
  EndDate: string
  Remark: string
  ImgList: string[]
  by: Person
  lessons: HeldLesson[]
}

/** Lessons of one request that were given to one substitute. */
export interface Task {
  /**
   * Must be the very object in state.absences, since openLessons compares with ===; a copy would
   * make its lessons look open.
   */
  absence: Absence
  teacher: Person
  /**
   * Ids only, a subset of the absence's lessons.
   */
  lessons: string[]
  /** 1 waiting, 2 agreed, 3 refused. */
  Status: number
}

/**
 * Copies dates, periods, subjects and teachers into the record, so it keeps showing the situation
 * at the time of the request. The default time is taken anew at each call.
 */
export const newSwap = (from: HeldLesson, to: HeldLesson, Status = 1, CreateTime = rightNow()): Swap => ({
  Id: newId(),
  Status,
  CreateTime,
  ClassName: from.ClassName,
  CreateUserName: from.TeacherName,
  StartDate: from.CourseDate,
  EndDate: to.CourseDate,
  FromCourseDate: from.CourseDate,
  FromClassWeek: from.Week,
  FromClassFestivalNum: from.FestivalNum,
  FromClassSubjectName: from.SubjectName,
  FromClassTeacherName: from.TeacherName,
  ToCourseDate: to.CourseDate,
  ToClassWeek: to.Week,
  ToClassFestivalNum: to.FestivalNum,
  ToClassSubjectName: to.SubjectName,
  ToClassTeacherName: to.TeacherName,
  by: from.TeacherId,
  asked: to.TeacherId,
  lessons: [from.Id, to.Id],
})

/**
 * Dates a past request three days before its lesson; '08:25' becomes T08:25:00.
 */
const before = (day: string, time: string) => `${formatDate('y-m-d', addDays(day, -3))}T${time}:00`
/** Monday to Friday of the next week. */
const nextWeek = () =>
  schoolWeek(formatDate('y-m-d', addDays(now(), 7 - (now().getDay() || 7) + 1))).map((one) => one.Date)
/**
 * The teacher's first lesson found on that day. The seed needs one to exist: without it newSwap
 * would fail on undefined.
 */
const lessonOf = (name: string, day: string) =>
  lessonsOn(day).find(({ TeacherId }) => TeacherId === personNamed(name).UserId)!

/**
 * Picked with i % 4, so the list has to keep four entries or the divisor must change.
 */
const reasons = ['外出参加教研活动', '已预约体检，上午不在校', '带学生参加区朗诵比赛', '参加孩子的家长会']
/**
 * Expects at least one lesson, all of one teacher and in date order, because the first and last
 * lessons give the dates and the first gives the person.
 */
const absenceOf = (lessons: HeldLesson[], Remark: string, CreateTime: string): Absence => ({
  Id: newId(),
  CreateTime,
  StartDate: lessons[0]!.CourseDate,
  EndDate: lessons[lessons.length - 1]!.CourseDate,
  Remark,
  ImgList: [],
  by: personById(lessons[0]!.TeacherId),
  lessons,
})

function beginning() {
  // nextWeek starts from the coming Monday: on a Wednesday it adds 7 - 3 + 1 = 5 days, on a
  // Sunday, counted as 7, just one.
  const [monday, tuesday, wednesday, thursday, friday] = nextWeek() as [string, string, string, string, string]
  const { exchanges, absences } = pastChanges()
  // Past absences become agreed tasks. Their absence objects are taken from here for the absences
  // list below, which keeps both lists on the same objects.
  const given = absences.map(({ lessons, substitute }, i): Task => {
    const absence = absenceOf(lessons, reasons[i % 4]!, before(lessons[0]!.CourseDate, '08:25'))
    return { absence, teacher: substitute, lessons: lessons.map(({ Id }) => Id), Status: 2 }
  })
  // No task refers to this absence, so its lessons count as open and can be given out.
  const waiting = absenceOf(
    lessonsOn(friday).filter(({ TeacherName }) => TeacherName === '韩雪'),
    '参加区骨干教师培训，全天不在校',
    earlierToday('07:40'),
  )
  // Has one waiting task below, so it is assigned but not yet confirmed.
  const handed = absenceOf([lessonOf('曹雨桐', tuesday)], '上午到区教育局领取教材', daysBack(1, '15:10'))
  return {
    /** Newest first, like the absences. */
    swaps: [
      newSwap(lessonOf('蔡文娟', monday), lessonOf('唐嘉怡', wednesday), 1, earlierToday('07:50')),
      newSwap(lessonOf('唐嘉怡', monday), lessonOf('苏晓彤', thursday), 3, daysBack(2, '16:20')),
      ...exchanges.map(([a, b]) => newSwap(a, b, 2, before(a.CourseDate, '12:05'))),
    ],
    absences: [waiting, handed, ...given.map(({ absence }) => absence)],
    tasks: [
      { absence: handed, teacher: personByAccount('teacher'), lessons: handed.lessons.map(({ Id }) => Id), Status: 1 },
      ...given,
    ],
  }
}
export const state = seeded(beginning)

/** Lessons of a request that have no substitute yet. */
export const openLessons = (absence: Absence) =>
  absence.lessons.filter(
    ({ Id }) => !state.tasks.some((one) => one.absence === absence && one.Status !== 3 && one.lessons.includes(Id)),
  )

/** Whether a swap or a substitution is already requested for the lesson. */
export const isTaken = ({ Id }: HeldLesson) =>
  state.swaps.some((one) => one.Status === 1 && one.lessons.includes(Id)) ||
  state.absences.some(({ lessons }) => lessons.some((one) => one.Id === Id))

/**
 * Handlers compare this with CourseDate as text, which gives calendar order only while both have
 * the same year-first form.
 */
export const today = () => dayText(now())

export function need(who: Person, code: string) {
  // Somebody without any coursework role yields undefined here and is refused as well.
  if (!who.roles.coursework?.includes(code)) throw new Refusal('您没有此操作的权限')
}
