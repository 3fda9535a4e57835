/*
 * Runs requests for substitute teachers from start to end. A teacher reports lessons as an
 * absence, an administrator divides the open ones among colleagues as tasks, and each colleague
 * agrees or refuses. Agreement changes the timetable through substitute, while a refusal makes the
 * lessons open again for the administrator. Absences and tasks come from the shared state, and the
 * status shown for an absence is computed from its tasks on each read.
 */
import { addDays, formatDate, readDate, weekName } from '../../frame/date'
import { distinctList } from '../../frame/text'
import { Role } from '../../module/coursework/labels'
import type { SubstituteService } from '../../module/coursework/service'
import { byId, type Handlers, newId, pageOf, Refusal, rightNow } from '../school/core'
import { lessonsOf } from '../school/lessons'
import { personById, staff, type Person } from '../school/people'
import { isFree, lessonsBetween, substitute, type HeldLesson } from '../school/timetable'
import { isTaken, need, openLessons, state, today, type Absence } from './state'

/** Groups lessons by subject, in the order of the first lessons. */
const bySubject = (lessons: HeldLesson[]) =>
  distinctList(lessons, 'SubjectId').map(({ SubjectId, SubjectName }) => ({
    SubjectId,
    SubjectName,
    lessons: lessons.filter((one) => one.SubjectId === SubjectId),
  }))

const dayOf = ({ CourseDate, FestivalNum }: HeldLesson) => `${formatDate('m月d日', CourseDate)} 第${FestivalNum}节`

/**
 * Status is derived, not stored: 1 while at least one lesson is open, 2 once each has a task that
 * is waiting or agreed. An absence of three lessons with two given out is still 1, and a refusal
 * can turn a 2 back into a 1.
 */
const recordOf = (one: Absence) => ({
  ...one,
  CreateUserName: one.by.UserName,
  ReplaceSubjectNames: bySubject(one.lessons)
    .map(({ SubjectName }) => SubjectName)
    .join('、'),
  Status: openLessons(one).length ? 1 : 2,
})

/**
 * Looks up any absence whoever made it, so callers check the role or the owner themselves.
 */
const absenceById = (id: string) => byId(state.absences, id, '该代课申请不存在')

/** The substitute for a lesson and the state, as HTML. */
function substituteOf(absence: Absence, { Id }: HeldLesson) {
  // Refused tasks are skipped, so after a refusal the lesson shows as unassigned until a new task
  // covers it.
  const task = state.tasks.find((one) => one.absence === absence && one.Status !== 3 && one.lessons.includes(Id))
  if (!task) return '待安排'
  return `<b>${task.teacher.UserName}</b>（${task.Status === 2 ? '已同意' : '待确认'}）`
}

/** Teachers of the same subject who have no lesson at that time. */
const freeTeachers = (lesson: HeldLesson, away: Person) =>
  staff()
    .filter((one) => one !== away && lessonsOf(one)[0]?.SubjectId === lesson.SubjectId && isFree(one, lesson))
    .map((one) => ({ TeacherId: one.UserId, TeacherName: one.UserName, SubjectCount: lessonsOf(one).length }))

/**
 * Grouped by teacher, administrator and substitute. For the administrator, freeTeachers judges a
 * colleague's subject by the first entry of lessonsOf; someone without lessons has no subject
 * there and is left out.
 */
export const substitutes: Handlers<SubstituteService> = {
  'CourseWorkTeacher/GetLoadReplaceClassList': ({ startDate, endData }, who) => {
    // Leaves out past lessons and those already in a request. In the answer, Week is the date
    // written as one number, and the weekday goes into WeekStr.
    const open = lessonsBetween(startDate, endData, who).filter((one) => !isTaken(one) && one.CourseDate >= today())
    return {
      SubjectList: bySubject(open).map(({ lessons, ...subject }) => ({
        ...subject,
        LoadWeekStrList: distinctList(lessons, 'CourseDate').map(({ CourseDate, Week }) => ({
          Week: Number(formatDate('ymd', CourseDate)),
          WeekStr: `周${weekName(Week)} ${formatDate('m-d', CourseDate)}`,
          ClassSubList: lessons.filter((one) => one.CourseDate === CourseDate),
        })),
      })),
    }
  },
  'CourseWorkCommon/UpLoadImage': ({ ImageUr }) => ImageUr,
  'CourseWorkTeacher/AddReplaceClass': (sent, who) => {
    // Missing lists count as empty, so a request without lessons reaches the refusal below instead
    // of failing on undefined.
    const { StartDate, EndDate, Remark, ClassScheduleDateIdList = [], ImgList = [] } = sent
    // Searches the person's own lessons between the two dates, so ids of other teachers or other
    // days find nothing.
    const lessons = lessonsBetween(StartDate, EndDate, who).filter(({ Id }) => ClassScheduleDateIdList.includes(Id))
    // A shorter result means that some id did not match: three ids with two lessons found are
    // refused as a whole. An id sent twice is refused too, since it matches one lesson only.
    if (!lessons.length || lessons.length < ClassScheduleDateIdList.length)
      throw new Refusal('所选课程有误，请重新选择')
    // One taken lesson refuses the entire request, before anything is stored.
    if (lessons.some(isTaken)) throw new Refusal('所选课程已有调课或代课申请')
    // Added at the front to keep the newest first. The dates are those sent, which may reach
    // beyond the first and last lesson.
    state.absences.unshift({
      Id: newId(),
      CreateTime: rightNow(),
      StartDate,
      EndDate,
      Remark,
      ImgList,
      by: who,
      lessons,
    })
  },
  'CourseWorkTeacher/GetReplaceClassRecordList': ({ pageIndex }, who) =>
    pageOf(
      state.absences.filter(({ by }) => by === who),
      pageIndex,
    ).map(recordOf),
  'CourseWorkTeacher/GetReplaceClassDetails': ({ replaceClassRecordId }, who) => {
    const absence = absenceById(replaceClassRecordId)
    // Uses the same message as an unknown id, so the answer does not show that the absence exists.
    if (absence.by !== who) throw new Refusal('该代课申请不存在')
    // Grouped by subject and then by class, with one HTML line per lesson giving its time and
    // substitute.
    return {
      ...absence,
      SubjectList: bySubject(absence.lessons).map(({ SubjectId, SubjectName, lessons }) => ({
        ReplaceSubjectId: SubjectId,
        ReplaceSubjectName: SubjectName,
        ReplaceSubjectClassList: distinctList(lessons, 'ClassId').map(({ ClassId, ClassName }) => ({
          ClassId,
          ClassName,
          ReplaceClassTeacherName: lessons
            .filter((one) => one.ClassId === ClassId)
            .map((one) => `<div>${dayOf(one)}：${substituteOf(absence, one)}</div>`)
            .join(''),
        })),
      })),
    }
  },

  'CourseWorkAdmin/GetReplaceClassRecordList': ({ pageIndex }, who) => {
    need(who, Role.admin)
    // Paging comes before recordOf, so statuses are computed for the requested page only.
    return pageOf(state.absences, pageIndex).map(recordOf)
  },
  'CourseWorkAdmin/GetReplaceClassRecordDetail': ({ id }, who) => {
    need(who, Role.admin)
    const absence = absenceById(id)
    return {
      ...recordOf(absence),
      ReplaceClassNames: absence.lessons.map((one) => `${dayOf(one)} ${one.ClassName}`).join('\n'),
    }
  },
  'CourseWorkAdmin/GetClassSubList': ({ id }, who) => {
    need(who, Role.admin)
    const absence = absenceById(id)
    // SubjectList covers only lessons that still need somebody, each with the colleagues free at
    // that time.
    return {
      ...absence,
      SubjectList: bySubject(openLessons(absence)).map(({ lessons, ...subject }) => ({
        ...subject,
        ClassSubList: lessons.map((one) => ({
          ...one,
          FestivalId: one.FestivalNum,
          TeacherList: freeTeachers(one, absence.by),
        })),
      })),
    }
  },
  'CourseWorkCommon/GetTeacherByName': ({ teacherName, festivalId, week, startDate, endDate }) => {
    // Takes the first person with exactly this name. The loop below tests each matching weekday
    // from start to end, both included, and one busy day is enough to refuse: over two weeks, week
    // 3 checks both Wednesdays. Sunday counts as 7.
    const found = staff().find(({ UserName }) => UserName === teacherName)
    if (!found) throw new Refusal(`没有找到名为${teacherName}的教师`)
    for (let day = readDate(startDate)!; day <= readDate(endDate)!; day = addDays(day, 1))
      if ((day.getDay() || 7) === Number(week))
        if (!isFree(found, { CourseDate: formatDate('y-m-d', day), FestivalNum: Number(festivalId) }))
          throw new Refusal(`${teacherName}老师这一节有课`)
    return { TeacherId: found.UserId }
  },
  'CourseWorkAdmin/AddPlaceClassSub': ({ ReplaceClassRecordId, AddList = [] }, who) => {
    need(who, Role.admin)
    const absence = absenceById(ReplaceClassRecordId)
    // Read before any task is added, so the check below sees the state as it was when the request
    // came in.
    const open = openLessons(absence).map(({ Id }) => Id)
    // Refuses an empty list, and also a list in which a single lesson is no longer open.
    if (!AddList.length || !AddList.every(({ Id }) => open.includes(Id))) throw new Refusal('所选课程已安排代课')
    // Makes one task per teacher: three lessons, two for one colleague and one for another, become
    // two tasks that are answered separately.
    for (const { TeacherId } of distinctList(AddList, 'TeacherId')) {
      const lessons = AddList.filter((one) => one.TeacherId === TeacherId).map(({ Id }) => Id)
      state.tasks.unshift({ absence, teacher: personById(TeacherId), lessons, Status: 1 })
    }
  },

  'CourseWorkTeacher/GetReplaceClassList': ({ pageIndex }, who) =>
    pageOf(
      state.tasks.filter(({ teacher }) => teacher === who),
      pageIndex,
    ).map(({ absence, lessons, Status }) => ({
      ...recordOf(absence),
      // The substitute has to know time and class.
      ReplaceSubjectNames: absence.lessons
        .filter(({ Id }) => lessons.includes(Id))
        .map((one) => `${dayOf(one)} ${one.ClassName} ${one.SubjectName}`)
        .join('\n'),
      ClassSubStatus: Status,
      ReplaceClassInfo: lessons.join(','),
    })),
  'CourseWorkTeacher/DealReplaceClassSbu': ({ ReplaceClassRecordId, Status, ClassSubIdList = [] }, who) => {
    // A substitute can have several tasks for one absence, so the lesson ids decide. They are
    // compared as joined text and must come in the stored order, as ReplaceClassInfo delivers
    // them. New tasks stand in front, so a repeated assignment is found before the refused one.
    const task = state.tasks.find(
      ({ absence, teacher, lessons }) =>
        absence.Id === ReplaceClassRecordId && teacher === who && lessons.join() === ClassSubIdList.join(),
    )
    // Covers a task that was not found as well, because undefined is not 1.
    if (task?.Status !== 1) throw new Refusal('该申请已处理')
    task.Status = Number(Status)
    // Only agreement changes the timetable. A refusal needs no further step, as openLessons
    // ignores tasks with Status 3.
    if (task.Status === 2) task.lessons.forEach((id) => substitute(id, who))
  },
}
