/*
 * Runs elective courses from a teacher's application through approval, selection by pupils,
 * attendance and final grading. The handlers work on one seeded state of courses, showcases and a
 * selection queue. An application enters with ApplyType 0; CourseCheckApply approves it and sets
 * the selection period and room, and from then on heldIn offers it to the other lists. A pupil's
 * selection is queued by AddCourseStudentLink and decided later, when IsSelectCourseSuccess is
 * polled. Attendance is kept per course and day, grades per course and pupil.
 */
import { formatDate, readDate, weekName } from '../../frame/date'
import { attendState, materials, Role } from '../../module/course/labels'
import type { Application, CourseService, Showcase } from '../../module/course/service'
import { byId, type Handlers, inObject, newId, now, pageOf, passed, Refusal, seeded, unescaped } from '../school/core'
import { terms } from '../school/lessons'
import { readLooseList } from '../school/looseList'
import {
  classes,
  classLedBy,
  grades,
  headTeacherOf,
  personById,
  pupils,
  staff,
  type Person,
  type Roles,
} from '../school/people'
import { classrooms } from '../school/rooms'
import { courseTypes, firstCourses, firstShowcases, weekday, type HeldCourse } from './past'

export const roles: Roles = {
  staff: Role.teacher,
  pupil: Role.pupil,
  admin: `${Role.admin},${Role.teacher}`,
  head: `${Role.teacher},${Role.headTeacher}`,
}

/**
 * One attempt of a pupil to get a place. The entry stays in the queue after it is decided, so
 * later polls get the same answer.
 */
interface Queued {
  course: HeldCourse
  who: Person
  /**
   * Number of polls so far. The first is answered with "still queuing", and the second brings the
   * decision.
   */
  asked: number
  /** Why the selection failed; empty if it succeeded, missing while it is queued. */
  outcome?: string
}
/**
 * New courses and showcases go to the front, so lists show the newest first. The queue depends on
 * a Map keeping its insertion order.
 */
const state = seeded(() => ({
  courses: firstCourses(),
  showcases: firstShowcases() as Showcase[],
  queue: new Map<string, Queued>(),
}))

const courseOf = (id: string) => byId(state.courses, id, '课程不存在或已被删除')
/**
 * One person can hold several roles, joined by commas in a single string, so this searches the
 * text instead of comparing it. No course role at all counts as not an admin.
 */
const isAdmin = ({ roles: own }: Person) => (own.course ?? '').includes(Role.admin)

const present = () => terms()[0]!.Id
/**
 * Curried, to serve directly as a filter. An empty or missing term id means the present term.
 */
const inTerm =
  (termId = '') =>
  ({ TermId }: HeldCourse) =>
    String(TermId) === (termId || String(present()))
/**
 * ApplyType is 0 while waiting, 1 when approved and 2 when refused. CourseCheckList splits waiting
 * from decided applications by the same field.
 */
const agreed = ({ ApplyType }: HeldCourse) => ApplyType === 1
/** Approved courses of a term, by default of the present one. */
const heldIn = (termId?: string) => state.courses.filter(agreed).filter(inTerm(termId))

/** Empty for staff, who belong to no class. */
const gradeOf = (who: Person) => classes.find(({ ClassId }) => who.IsStudent && ClassId === who.Depart)?.GradeId ?? ''
/**
 * Walks the grades, not the limits, so names come in school order whatever order the teacher sent.
 */
const gradeNames = ({ limits }: HeldCourse) =>
  grades.filter(({ GradeId }) => limits.has(GradeId)).map(({ GradeName }) => GradeName)
const nameOf = (id: string) => personById(id).UserName

const rowOf = (course: HeldCourse): Application => ({
  Id: course.Id,
  CourseName: course.CourseName,
  ApplyType: course.ApplyType,
  GradeNames: gradeNames(course),
  StartDate: course.StartDate,
  EndDate: course.EndDate,
  CourseDateList: course.slots,
  CoursePlace: course.room || '待定',
  NeedMoney: course.NeedMoney,
  TotalNum: course.TotalNum,
  ClassHour: course.ClassHour,
})

/** Whether pupils can select the course now, and the text shown if they can't. */
function selection({ from, to }: HeldCourse) {
  // Both comparisons are strict, so the exact start and end moments still allow selection. Needs
  // an approved course: from and to are empty until then, which is why CourseDetail tests agreed
  // before calling this.
  if (now() < readDate(from)!) return { IsStart: 0, SCTime: `${formatDate('m月d日 h:i', from)}开始` }
  return now() > readDate(to)! ? { IsStart: 0, SCTime: '选课已结束' } : { IsStart: 1, SCTime: '' }
}
/**
 * Looks up each pupil's grade at the time of the call, since the course keeps user ids alone.
 */
const ofGrade = ({ pupils: ids }: HeldCourse, grade: string) =>
  ids.filter((id) => gradeOf(personById(id)) === grade).length

/**
 * The reason a pupil can't have a place, or an empty text if they can. It runs twice per
 * selection, when the pupil asks and when the queue reaches them, and changes nothing itself.
 */
function whyNot(course: HeldCourse, who: Person) {
  const grade = gradeOf(who)
  const limit = course.limits.get(grade)
  // Tests for undefined and not for falsy, because a limit of 0 is valid: the grade is admitted
  // without a quota of its own.
  if (limit === undefined) return '该课程不面向您所在的年级'
  if (course.pupils.includes(who.UserId)) return '您已选择该课程'
  if (!selection(course).IsStart) return '现在不是选课时间'
  if (course.pupils.length >= course.TotalNum) return '该课程已满员，请选择其他课程'
  // With a limit of 10, the eleventh pupil of the grade is turned away even if the course has
  // room. With 0, TotalNum alone decides.
  return limit && ofGrade(course, grade) >= limit ? '您所在年级的名额已满' : ''
}

/**
 * For a day without a record this returns a new Map that isn't attached to the course. Readers can
 * treat it as empty; a writer has to store it with marks.set.
 */
const marksOf = ({ marks }: HeldCourse, day: string) => marks.get(day) ?? new Map<string, number>()
/**
 * Days are compared as y-m-d text, with the first and last day included. The weekday must also
 * match one of the weekly slots.
 */
const hasLesson = (course: HeldCourse, day: string) =>
  formatDate('y-m-d', course.StartDate) <= day &&
  formatDate('y-m-d', course.EndDate) >= day &&
  course.slots.some(({ Week }) => Week === weekday(day))
/** Courses that have a lesson or an attendance record on a day. */
const on = (day: string) => heldIn().filter((course) => hasLesson(course, day) || course.marks.has(day))
/**
 * Code 0 is a real attendance state, so a missing mark has to be told apart by undefined.
 */
const statusOf = (code?: number) => (code === undefined ? '未考勤' : attendState(code)[0])

const choices = (courses: HeldCourse[]) => courses.map(({ Id, CourseName }) => ({ Id, CourseName }))
const taughtBy = (who: Person, termId?: string) => heldIn(termId).filter(({ teacher }) => teacher === who.UserId)
/**
 * Keeps terms that end on or after endTime; without one, the whole list stays.
 */
const termRows = (endTime = '') =>
  terms()
    .filter(({ to }) => to >= endTime)
    .map(({ Id, TermName }) => ({ Id, TermName }))

export const service: Handlers<CourseService> = {
  'CommonCourse/GetTermList': ({ endTime }) => inObject(termRows(endTime)),
  'CommonCourse/GetTeacherList': ({ searchKey }) =>
    staff()
      .filter(({ UserName }) => UserName.includes(searchKey))
      .map(({ UserId, UserName }) => ({ UserId, UserName })),

  'CourseTeacher/CourseTypeList': () => inObject(courseTypes),
  'CourseTeacher/GradeList': () => inObject(grades.map(({ GradeId, GradeName }) => ({ Id: GradeId, GradeName }))),
  'CourseTeacher/CourseApply': (sent, who) => {
    // A course of a single day, with equal dates, is accepted.
    if (sent.endDate < sent.startDate) throw new Refusal('结课时间不能早于开课时间')
    // Matched with GradeIds by position, so both lists must have the same order. Grades "a,b" with
    // limits "10,0" give a ten places and leave b without a quota. Text that isn't a number
    // becomes NaN, which whyNot treats like 0.
    const places = sent.LimitNums.split(',').map((one) => Number.parseInt(one, 10))
    // The period, room, pupils, marks and grades start empty. CourseCheckApply fills the first
    // two, and with ApplyType 0 heldIn leaves the course out until it is approved.
    state.courses.unshift({
      Id: newId(),
      TermId: Number(sent.termId) || present(),
      teacher: who.UserId,
      assistants: JSON.parse(sent.Assistantstring) as string[],
      CourseName: [sent.CourseName, sent.CourseName2].filter(Boolean).join('、'),
      CourseTypeId: Number(sent.CourseTypeId),
      TeachTypeId: Number(sent.TeachTypeId),
      CourseAim: unescaped(sent.CourseAim),
      CourseSummary: unescaped(sent.CourseSummary),
      TeacherSummary: unescaped(sent.TeacherSummary),
      ReMark: unescaped(sent.ReMark),
      CourseSummaryImg: sent.coursefile,
      TeacherSummaryImg: sent.teacherfile,
      ClassHour: Number(sent.ClassHour),
      NeedMoney: Number(sent.NeedMoney),
      TotalNum: Number(sent.TotalNum),
      limits: new Map(sent.GradeIds.split(',').map((id, i) => [id, places[i]!])),
      slots: JSON.parse(sent.kcList) as HeldCourse['slots'],
      StartDate: `${sent.startDate}T00:00:00`,
      EndDate: `${sent.endDate}T00:00:00`,
      ApplyType: 0,
      from: '',
      to: '',
      room: '',
      pupils: [],
      marks: new Map(),
      grades: new Map(),
    })
  },
  'CourseTeacher/CourseApplyList': ({ pageIndex, termId }, who) =>
    pageOf(state.courses.filter(({ teacher }) => teacher === who.UserId).filter(inTerm(termId)), pageIndex).map(rowOf),

  'CourseAdmin/CourseCheckList': ({ pageIndex, termId, isApplyRecord }) =>
    pageOf(
      state.courses.filter((course) =>
        isApplyRecord === 'true' ? course.ApplyType > 0 : !course.ApplyType && inTerm(termId)(course),
      ),
      pageIndex,
    ).map(rowOf),
  'CourseAdmin/CourseDetail': ({ courseId }) => {
    const course = courseOf(courseId)
    // Takes out the fields that are answered in another form, such as slots as readable text and
    // the type ids as names, and leaves the teacher's id out of the answer. The rest is passed on
    // as stored.
    const { slots, CourseTypeId, TeachTypeId, TermId, teacher: _, ...told } = course
    // TeachTypeId counts from 1, so it is reduced by one to index materials. An id outside the
    // list gives an empty name.
    return {
      ...told,
      TermId,
      TermName: terms().find(({ Id }) => Id === TermId)?.TermName ?? '',
      CourseTypeName: courseTypes.find(({ Id }) => Id === CourseTypeId)?.CourseTypeName ?? '',
      TeachTypeName: materials[TeachTypeId - 1]?.text ?? '',
      GradeNames: gradeNames(course).join('、'),
      AssistantName: course.assistants.map(nameOf).join('、'),
      IsStart: agreed(course) ? selection(course).IsStart : 0,
      CoursePlaceName: course.room || '待定',
      CCTInfoStrList: slots.map(({ Week, ClassLevel }) => `周${weekName(Week)}第${ClassLevel}节课`),
    }
  },
  'CourseAdmin/CoursePlaceList': () => inObject(classrooms.map(({ Id, name }) => ({ Id, CoursePlaceName: name }))),
  'CourseAdmin/CourseCheckApply': ({ CourseId, StartDate, EndDate, CoursePlaceId, IsPass }, who) => {
    const course = courseOf(CourseId)
    if (!isAdmin(who)) throw new Refusal('您没有审核权限')
    // A decision is final, whether it was approval or refusal.
    if (course.ApplyType) throw new Refusal('该课程已审核')
    // Any value but "true" refuses. This comes before the date check because a refusal needs no
    // selection period. The void keeps the assigned 2 from becoming the answer.
    if (IsPass !== 'true') return void (course.ApplyType = 2)
    if (readDate(EndDate)! <= readDate(StartDate)!) throw new Refusal('选课结束时间要晚于选课开始时间')
    // A room id that isn't found leaves the room empty, which the lists show as still to be
    // arranged.
    Object.assign(course, {
      ApplyType: 1,
      from: StartDate,
      to: EndDate,
      room: classrooms.find(({ Id }) => String(Id) === CoursePlaceId)?.name ?? '',
    })
  },

  'CourseStudent/GetNewCourseList': ({ termId }, who) => {
    const grade = gradeOf(who)
    // Courses without an entry for the pupil's grade are dropped here, which is what makes the
    // non-null LimitNum below hold.
    const offered = heldIn(termId).filter(({ limits }) => limits.has(grade))
    // Groups follow the order of courseTypes, and types without an offered course are removed at
    // the end.
    return courseTypes
      .map(({ Id, CourseTypeName }) => ({
        courseTypeName: CourseTypeName,
        courseStudentList: offered
          .filter(({ CourseTypeId }) => CourseTypeId === Id)
          .map((course) => ({
            ...selection(course),
            CourseId: course.Id,
            CourseName: course.CourseName,
            CourseSummaryImg: course.CourseSummaryImg,
            IsSelect: course.pupils.includes(who.UserId),
            SelectCount: course.pupils.length,
            TotalNum: course.TotalNum,
            LimitNum: course.limits.get(grade)!,
            BelongClassSelectedNum: ofGrade(course, grade),
            ClassHour: course.ClassHour,
          })),
      }))
      .filter(({ courseStudentList }) => courseStudentList.length)
  },
  'CourseStudent/AddCourseStudentLink': ({ CourseId }, who) => {
    const course = courseOf(CourseId)
    const reason = whyNot(course, who)
    // An early answer for attempts that can't succeed. Passing here reserves nothing, because the
    // place is given when the queue is worked off.
    if (reason) throw new Refusal(reason)
    const Desc = newId()
    state.queue.set(Desc, { course, who, asked: 0 })
    // Desc carries the queue id, which the client sends back to IsSelectCourseSuccess as queueId.
    return passed<void>(undefined, { Desc })
  },
  'CourseStudent/IsSelectCourseSuccess': ({ queueId }) => {
    const queued = state.queue.get(queueId)
    // S1502 marks a definite failure. The refusal for a pupil who is still queuing goes without
    // it, so the two can be told apart.
    if (!queued) throw new Refusal('选课申请不存在', { StatusCode: 'S1502' })
    queued.asked += 1
    if (queued.asked < 2) throw new Refusal('正在排队')
    // Places go to pupils in the order of the queue.
    for (const one of state.queue.values()) {
      // Decides each open entry once, with a new check, as places may have gone since the pupil
      // asked. If one place is left and A queued before B, then B's second poll settles A first: A
      // gets the place and B is told the course is full.
      if (one.outcome === undefined) {
        one.outcome = whyNot(one.course, one.who)
        if (!one.outcome) one.course.pupils.push(one.who.UserId)
      }
      // Entries behind this one stay open until their own poll, or that of someone after them,
      // reaches them.
      if (one === queued) break
    }
    // Returning normally is the sign of success. A failed entry repeats its stored reason on each
    // further poll.
    if (queued.outcome) throw new Refusal(queued.outcome, { StatusCode: 'S1502' })
  },
  'CourseStudent/StudentCourseApplyList': ({ pageIndex, termId }, who) =>
    pageOf(
      heldIn(termId).filter((course) => course.pupils.includes(who.UserId)),
      pageIndex,
    ).map(rowOf),

  'CourseAdmin/TeachClassList': ({ isHeadTeacher }, who) =>
    inObject(
      classes
        .filter((one) => isHeadTeacher !== 'true' || one === classLedBy(who))
        .map((one) => ({ ...one, TeacherName: headTeacherOf(one.ClassId).UserName })),
    ),
  'CourseAdmin/StudentCourseList': ({ pageIndex, classId }) =>
    pageOf(pupils(classId), pageIndex).map(({ UserId, UserName }) => ({
      UserId,
      UserName,
      StudentCourseList: heldIn()
        .filter((course) => course.pupils.includes(UserId))
        .map(({ CourseName, teacher }) => ({ CourseName, TearchName: nameOf(teacher) })),
    })),

  'CourseTeacher/GetCourseevalList': ({ pageIndex, top }) =>
    top ? state.showcases.slice(0, Number(top)) : pageOf(state.showcases, pageIndex),
  'CourseStudent/GetStudentCourseevalList': ({ pageIndex }) => pageOf(state.showcases, pageIndex),
  'CourseTeacher/GetAssTeacherCourseList': ({ termId }, who) => choices(taughtBy(who, termId)),
  'CourseTeacher/ExistCourseByDate': ({ courseId, courseDate }) => {
    // The answer lies in whether this throws; a day with a lesson returns nothing.
    if (!hasLesson(courseOf(courseId), courseDate)) throw new Refusal('该时间暂无上课')
  },
  'CourseTeacher/CourseAttendAdd': ({ obj, ImageUrl, ImageUrl1 }) => {
    const { CourseId, CourseDate, ResultsDisplay } = JSON.parse(obj) as Record<string, string>
    // An unknown course throws while the new entry is being built, so nothing is added then.
    // ImageUrl and ImageUrl1 are left out of the picture list when they weren't sent.
    state.showcases.unshift({
      Id: newId(),
      CourseName: courseOf(String(CourseId)).CourseName,
      ResultsDisplay: unescaped(ResultsDisplay!),
      ResultsDisplayImgList: [ImageUrl, ImageUrl1].filter((path) => path !== undefined),
      SignDate: `${CourseDate}T00:00:00`,
    })
  },

  'CourseTeacher/GetSingCourseList': ({ termId }, who) => choices(taughtBy(who, termId)),
  'CourseTeacher/GetAssistantCourseList': (_, who) =>
    choices(heldIn().filter(({ assistants }) => assistants.includes(who.UserId))),
  'CourseTeacher/CourseAttendUserList': ({ courseId, attendTime }) => {
    const course = courseOf(courseId)
    // Lists the enrolled pupils, including those without a mark, whose AttendType is null. Code 0
    // must not be read as null.
    return inObject(
      course.pupils.map((Id) => ({
        Id,
        UserName: nameOf(Id),
        AttendType: marksOf(course, attendTime).get(Id) ?? null,
      })),
    )
  },
  'CourseTeacher/EditCourseAttend': ({ CourseId, AttendType, StudentList, AttendTime }, who) => {
    const course = courseOf(CourseId)
    // Assistants may record attendance as well as the teacher; an admin role alone isn't enough.
    if (![course.teacher, ...course.assistants].includes(who.UserId)) throw new Refusal('您没有该课程的考勤权限')
    const marks = marksOf(course, AttendTime)
    // One call sets one state for a group of pupils. Marks of pupils outside the list stay, so a
    // day can be filled state by state, and a repeated pupil takes the latest state.
    for (const id of StudentList) marks.set(id, Number(AttendType))
    // Needed for the first record of a day, when marksOf has handed out a detached Map. On later
    // calls it stores the same Map again.
    course.marks.set(AttendTime, marks)
  },

  'HeadTeacher/NewGetStudentCourseAttendList': ({ pageIndex, dateTimeStr }, who) =>
    pageOf(pupils(classLedBy(who)?.ClassId ?? '-'), pageIndex).map(({ UserId, UserName }) => ({
      UserId,
      UserName,
      StudentCourseList: on(dateTimeStr)
        .filter((course) => course.pupils.includes(UserId))
        .map((course) => ({
          CourseName: course.CourseName,
          AttendStatus: statusOf(marksOf(course, dateTimeStr).get(UserId)),
        })),
    })),
  'CourseAdmin/TeacherCourseList': ({ pageIndex, courseDate }) =>
    pageOf(on(courseDate), pageIndex).map((course) => {
      // Counts come from recorded marks, so a pupil without one appears in none of them. Codes 0,
      // 0 and 2 give Aattend 2 and Lattend 1, with the other counts at 0.
      const codes = [...marksOf(course, courseDate).values()]
      const count = (code: number) => codes.filter((one) => one === code).length
      return {
        Id: course.Id,
        CourseName: course.CourseName,
        CoursePlaceDate: `${courseDate}T00:00:00`,
        Aattend: count(0),
        Qattend: count(4),
        QJattend: count(1),
        Lattend: count(2),
        Eattend: count(3),
        CoursePlaceName: course.room || '待定',
        TeacherName: nameOf(course.teacher),
      }
    }),
  'CourseAdmin/TeacherAttenCours': ({ CourseId, courseDate }) => {
    const course = courseOf(CourseId)
    // An empty SignDate tells that no attendance was taken that day. The pupils come from the
    // marks and not from the course, so unmarked ones are missing here.
    return {
      TeacherName: nameOf(course.teacher),
      SignDate: course.marks.has(courseDate) ? `${courseDate}T00:00:00` : '',
      StudentAttendList: [...marksOf(course, courseDate)].map(([id, BCAttendType]) => {
        const { UserCode, UserName, DepartName } = personById(id)
        return { UserCode, StudentName: UserName, BCAttendType, CourseName: course.CourseName, ClassName: DepartName }
      }),
    }
  },
  'CourseStudent/GetAttendList': ({ pageIndex, termId }, who) => {
    // Turns courses and their recorded days into one flat list; the empty array drops days on
    // which this pupil has no mark.
    const own = heldIn(termId).flatMap((course) =>
      [...course.marks].flatMap(([day, marks]) => {
        const code = marks.get(who.UserId)
        if (code === undefined) return []
        // Finds the lesson held on that weekday. A day recorded outside the timetable falls back
        // to the first slot, so a course needs at least one.
        const slot = course.slots.find(({ Week }) => Week === weekday(day)) ?? course.slots[0]!
        return {
          StudentName: who.UserName,
          CourseName: course.CourseName,
          ClassTime: `${day}T00:00:00`,
          ClassLevel: slot.ClassLevel,
          TeacherName: nameOf(course.teacher),
          AttendStatusType: code,
          AttendTypeName: statusOf(code),
        }
      }),
    )
    // Sorting in place is harmless, as flatMap has just built this array. It must come before
    // paging, or each page would be sorted by itself.
    return pageOf(
      own.sort((a, b) => b.ClassTime.localeCompare(a.ClassTime)),
      pageIndex,
    )
  },

  'CourseTeacher/CourseEvaluateUserList': ({ courseId }) => {
    const course = courseOf(courseId)
    return inObject(
      course.pupils.map((Id) => {
        const { UserName, UserCode, Depart } = personById(Id)
        const given = course.grades.get(Id)
        // IsHasPJ is the same for each pupil: it tells whether the course has been graded at all.
        // Level 0 and false stand for a pupil without a grade.
        return {
          Id,
          ClassId: Depart,
          UserName,
          UserCode,
          IsHasPJ: course.grades.size > 0,
          StudentEvaluateLevel: given?.level ?? 0,
          IsOutstandingStudent: given?.praised ?? false,
        }
      }),
    )
  },
  'CourseTeacher/CourseEvaluateAdd': ({ termStudentStr, OSStudentIdList, CourseId }) => {
    const course = courseOf(CourseId)
    // Grading happens once per course, so the request has to hold all pupils together; those left
    // out can't be added afterwards. An empty list stores nothing and leaves grading open.
    if (course.grades.size) throw new Refusal('本学期已评价完毕')
    // Praise arrives as a separate list of user ids and is merged into the grade here. A praised
    // pupil who is missing from the main list gets no entry.
    for (const { UserId, EvaluateType } of readLooseList<'UserId' | 'ClassId' | 'EvaluateType'>(termStudentStr))
      course.grades.set(UserId, { level: Number(EvaluateType), praised: OSStudentIdList.includes(UserId) })
  },
}
