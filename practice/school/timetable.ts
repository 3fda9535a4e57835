import { addDays, formatDate, readDate } from '../../frame/date'
import { now, seeded } from './core'
import { isOf, lessons, lessonsOf, terms, type Lesson } from './lessons'
import { classes, staff, type Person } from './people'

// The lessons of each day: the regular week, with substitutions and exchanges.

export interface HeldLesson extends Lesson {
  /** Identifies the period of a class on a day, whoever teaches it. */
  Id: string
  CourseDate: string
  /** 1 substituted, 2 exchanged with another lesson. */
  BusinessType: number
  /** The original subject of an exchanged lesson. */
  SourseSubjectName: string
}
type Change = Partial<HeldLesson>

export const dayText = (day: string | Date) => formatDate('y-m-d', day)
const weekday = (day: Date) => day.getDay() || 7
const monday = (weeks: number) => addDays(now(), 1 - weekday(now()) + 7 * weeks)

const planned = (day: string | Date): HeldLesson[] =>
  lessons()
    .filter(({ Week }) => Week === weekday(readDate(day)!))
    .map((lesson) => ({
      ...lesson,
      Id: formatDate('ymd', day) + lesson.ClassId + lesson.FestivalNum,
      CourseDate: dayText(day),
      BusinessType: 0,
      SourseSubjectName: '',
    }))

const takenOver = ({ UserId: TeacherId, UserName: TeacherName }: Person): Change => ({
  TeacherId,
  TeacherName,
  BusinessType: 1,
})
const inPlaceOf = (lesson: HeldLesson, other: HeldLesson): Change => ({
  SubjectId: other.SubjectId,
  SubjectName: other.SubjectName,
  TeacherId: other.TeacherId,
  TeacherName: other.TeacherName,
  BusinessType: 2,
  SourseSubjectName: lesson.SubjectName,
})

const busyAt = (day: HeldLesson[], period: number, who: Person) =>
  day.some((lesson) => lesson.FestivalNum === period && isOf(who)(lesson))

/** Two lessons of a class that were exchanged in an earlier week. */
function pastExchange(number: number): [HeldLesson, HeldLesson] {
  const week = monday(-1 - Math.floor(number / 4))
  const { ClassId } = classes[(number * 5) % classes.length]!
  const [first, second] = [0, 2].map((day) => planned(addDays(week, day)).filter((one) => one.ClassId === ClassId))
  const lesson = first![number % 4]!
  return [lesson, second!.find(({ TeacherId }) => TeacherId !== lesson.TeacherId)!]
}

/** A day in an earlier week on which a teacher was absent, with the substitute. */
function pastAbsence(number: number) {
  const day = addDays(monday(-1 - Math.floor(number / 4)), number % 4 < 2 ? 4 : 3)
  const all = planned(day)
  const away = all.filter(({ ClassId }) => ClassId === classes[(number * 5 + 2) % classes.length]!.ClassId)[number % 3]!
  const own = all.filter(({ TeacherId }) => TeacherId === away.TeacherId)
  const free = staff().filter((one) => own.every(({ FestivalNum }) => !busyAt(all, FestivalNum, one)))
  const colleagues = free.filter((one) => lessonsOf(one)[0]?.SubjectId === away.SubjectId)
  const able = colleagues.length ? colleagues : free.filter((one) => lessonsOf(one).length)
  return { lessons: own, substitute: able[(number * 3) % able.length]! }
}

const state = seeded(() => {
  const exchanges = Array.from({ length: 13 }, (_, i) => pastExchange(i))
  const absences = Array.from({ length: 12 }, (_, i) => pastAbsence(i))
  const changes = new Map<string, Change>()
  for (const [a, b] of exchanges) changes.set(a.Id, inPlaceOf(a, b)).set(b.Id, inPlaceOf(b, a))
  for (const { lessons: own, substitute } of absences)
    own.forEach(({ Id }) => changes.set(Id, { ...changes.get(Id), ...takenOver(substitute) }))
  return { exchanges, absences, changes }
})
/** Changes that exist from the start. */
export const pastChanges = () => state

export const lessonsOn = (day: string | Date) =>
  planned(day).map((lesson) => ({ ...lesson, ...state.changes.get(lesson.Id) }))

/** Lessons from one day to another, both included, of one person or the whole school. */
export function lessonsBetween(from: string, to: string, who?: Person) {
  const found: HeldLesson[] = []
  for (let day = readDate(from); day && dayText(day) <= dayText(to); day = addDays(day, 1))
    found.push(
      ...lessonsOn(day)
        .filter(who ? isOf(who) : Boolean)
        .sort((a, b) => a.FestivalNum - b.FestivalNum),
    )
  return found
}

export const isFree = (who: Person, { CourseDate, FestivalNum }: Pick<HeldLesson, 'CourseDate' | 'FestivalNum'>) =>
  !busyAt(lessonsOn(CourseDate), FestivalNum, who)

export const lessonById = (id: string) =>
  lessonsOn(id.replace(/^(....)(..)(..).*/, '$1-$2-$3')).find((one) => one.Id === id)

export function exchangeLessons(a: HeldLesson, b: HeldLesson) {
  state.changes.set(a.Id, inPlaceOf(a, b)).set(b.Id, inPlaceOf(b, a))
}
export const substitute = (id: string, teacher: Person) =>
  void state.changes.set(id, { ...state.changes.get(id), ...takenOver(teacher) })

/** Monday to Friday of a date's week. For a Sunday, the next week. */
export function schoolWeek(date: string) {
  const day = readDate(date)!
  return [1, 2, 3, 4, 5].map((Week) => ({ Week, Date: dayText(addDays(day, Week - day.getDay())) }))
}

export const termOf = (day: string) =>
  (terms().find(({ from, to }) => from <= dayText(day) && dayText(day) <= to) ?? terms()[0]!).TermName
