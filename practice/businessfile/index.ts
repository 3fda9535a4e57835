/*
 * Answers the queries behind a teacher's professional file: profile, attendance totals, exam
 * results, open classes, courses and achievements. It stores nothing of its own; each answer is
 * worked out from the career, timetable and achievement data of the signed-in person. Queries by
 * term go through termOf, which picks one entry of that career, and the two longer lists end in
 * shown, which cuts them to a preview or a page.
 */
import type { BusinessFileService } from '../../module/businessfile/service'
import { achievedBy, achievementKinds } from '../school/achievements'
import { careerOf } from '../school/career'
import { inObject, pageOf, type Handlers } from '../school/core'
import { subjects, teachingOf, terms } from '../school/lessons'
import { classLedBy, grades, type Person, type Roles } from '../school/people'

export const roles: Roles = { staff: '001' }

/** Without a known term, the current one. */
const termOf = (who: Person, termId: string) => {
  const career = careerOf(who)
  // Ids are compared as text because requests carry strings. The fallback expects a career with at
  // least one term, the current one first.
  return career.find(({ Id }) => String(Id) === termId) ?? career[0]!
}

/**
 * Relies on class names beginning with the name of their grade. It returns the object out of
 * grades itself, which lets the Set in GetTermTeacherGradeList drop repeats by identity.
 */
const gradeOf = (ClassName: string) => grades.find(({ GradeName }) => ClassName.startsWith(GradeName))!
/**
 * A non-zero top asks for a preview of that many rows and makes pageIndex irrelevant. An empty,
 * missing or "0" top falls through to paging.
 */
const shown = <T>(rows: T[], pageIndex: string, top: string) =>
  Number(top) ? rows.slice(0, Number(top)) : pageOf(rows, pageIndex)

const courses = ['创意阅读与表达', '校园戏剧工作坊', '趣味数学实验室', '传统节日里的手工', '小记者写作营', '自然笔记']

export const service: Handlers<BusinessFileService> = {
  'BusinessFileTeacher/TermList': () => inObject(terms().map(({ Id, TermName }) => ({ Id, TermName }))),
  'BusinessFileTeacher/GetUserBaseInfo': (_, who) => {
    const { UserName, UserCode, SexType, Birth, Administrative } = who
    const teaching = teachingOf(who)
    // Skill is derived from the user id and stays within 1 to 3; user 7 gets 7 % 3 + 1 = 2.
    return {
      UserName,
      UserCode,
      SexType,
      Birth,
      Administrative,
      Skill: (Number(who.UserId) % 3) + 1,
      RankLevel: 0,
      TeacherClass: teaching.map((one) => `${one.ClassName}${one.SubjectName}`).join('、'),
      HeadTeacher: classLedBy(who)?.ClassName ?? '',
    }
  },
  'BusinessFileTeacher/GetAttendStatistics': ({ termId }, who) => {
    const { attendance, openClasses } = termOf(who, termId)
    // The joined and missed figures are made to add up, to 14 for JoinNum and 11 for JoinCount.
    // With 2 sick and 1 personal leave, LeaveNum is 3, JoinNum 13 and JoinCount 9.
    return {
      LeaveNum: attendance.sick + attendance.personal,
      MissingCardNum: attendance.missing,
      LaterNum: attendance.late,
      LeaveEarlyNum: attendance.early,
      JoinNum: 14 - attendance.personal,
      UnJoinNum: attendance.personal,
      TeachResearchStatistics: {
        JoinCount: 11 - attendance.sick,
        UnJoinCount: attendance.sick,
        ListeningCount: 16 + openClasses.length,
        CommentaryCount: 9,
      },
    }
  },
  'BusinessFileTeacher/GetTeacherSubject': (_, who) => {
    const own = teachingOf(who)
    // Filtering the subjects, not the lessons, lists a subject once even if it is taught in
    // several classes, and keeps the common order.
    return subjects
      .filter(({ SubjectId }) => own.some((one) => one.SubjectId === SubjectId))
      .map(({ SubjectId, SubjectName }) => ({ Id: SubjectId, SubjectName }))
  },
  'BusinessFileTeacher/GetTermTeacherGradeList': (_, who) =>
    [...new Set(teachingOf(who).map((one) => gradeOf(one.ClassName)))].map(({ GradeId, GradeName }) => ({
      Id: GradeId,
      GradeName,
    })),
  'BusinessFileTeacher/GetExamStatisticsList': ({ termId, gradeId, subjectId }, who) => {
    const own = termOf(who, termId).exams.filter(
      (one) => one.SubjectId === subjectId && gradeOf(one.ClassName).GradeId === gradeId,
    )
    // Divides by the number of classes, so it would give NaN for none; the length check below
    // keeps it from being called then. Class averages of 80 and 90 give a grade average of 85,
    // taken from the unrounded scores.
    const mean = (of: (one: (typeof own)[number]) => number) => own.reduce((sum, one) => sum + of(one), 0) / own.length
    return {
      ClassExamList: own.map((one) => ({ ...one, AvgScore: Number(one.AvgScore.toFixed(1)) })),
      GradeExamList: own.length
        ? [
            {
              TotalCount: own.length * 8,
              ExamCount: own.length * 8,
              AvgScore: mean((one) => one.AvgScore),
              PassingRate: mean((one) => one.PassingRate),
              ExcellentRate: mean((one) => one.ExcellentRate),
            },
          ]
        : [],
    }
  },
  'BusinessFileTeacher/GetPublicClassList': ({ termId, pageIndex, top }, who) => {
    const rows = termOf(who, termId).openClasses.map((one) => ({
      ActivityThemeName: one.occasion,
      ClassThemeName: one.title,
      ClassUnit: '区教师发展中心',
      SubjectName: one.SubjectName,
      ClassFestival: one.period,
      ClassTime: one.date,
      AttendClass: one.ClassName,
    }))
    return shown(rows, pageIndex, top)
  },
  'BusinessFileTeacher/GetCourseStatisticList': ({ termId, pageIndex, top }, who) => {
    // Starting point in the course names, so that people and terms differ. User 5 in term 3 starts
    // at 8 % 6 = 2, and the rows wrap round the list from there.
    const first = (Number(who.UserId) + Number(termId)) % courses.length
    const isCurrent = termOf(who, termId).Id === terms()[0]!.Id
    // Two rows fit a preview, while the twelve of an earlier term use each name twice. ClassHour
    // cycles through 12, 16 and 20.
    const rows = Array.from({ length: isCurrent ? 2 : 12 }, (_, i) => ({
      CourseName: courses[(first + i) % courses.length]!,
      ClassHour: 12 + (i % 3) * 4,
      ResultsDisplay: '<p>学生完成作品<b>三十余件</b>，在校园文化节展出。</p><p>评价：内容扎实，孩子们喜欢。</p>',
    }))
    return shown(rows, pageIndex, top)
  },
  'BusinessFileTeacher/GetAcheveTypeList': () => achievementKinds,
  'BusinessFileTeacher/GetResultList': ({ typeId, termId }, who) => {
    const { from, to } = termOf(who, termId)
    // Codes are compared as numbers, so "01" and "1" match. Both ends of the term count as inside.
    return achievedBy(who).filter(
      ({ ConfigCode, agreed }) => Number(ConfigCode) === Number(typeId) && agreed >= from && agreed <= to,
    )
  },
}
