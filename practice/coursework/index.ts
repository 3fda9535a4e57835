/*
 * Assembles the coursework service from the swap, substitute and head teacher handlers and adds
 * the timetable queries and message counts itself. The timetable is read through lessonsOn and
 * lessonsBetween, while the counts come from the state that the other handlers change, so an
 * answered request drops out of the count on the next call. It also exports the role codes and
 * to-do entries of the module.
 */
import { Role } from '../../module/coursework/labels'
import type { CourseWorkService } from '../../module/coursework/service'
import type { Handlers } from '../school/core'
import { periods } from '../school/lessons'
import type { ToDos } from '../school/pages'
import { classes, type Roles } from '../school/people'
import { lessonsBetween, lessonsOn, schoolWeek, termOf } from '../school/timetable'
import { headTeachers, waitingFor } from './headTeachers'
import { state } from './state'
import { substitutes } from './substitutes'
import { swaps } from './swaps'

/**
 * A head holds two codes in one comma-joined string.
 */
export const roles: Roles = { staff: Role.teacher, admin: Role.admin, head: `${Role.teacher},${Role.headTeacher}` }

/**
 * Fixed texts that describe requests seeded with Status 1 and an absence without a substitute.
 * They do not follow the state, so a change to the seed needs the same change here.
 */
export const todos: ToDos = {
  teacher: [
    [0, 'dealmasterclass', '蔡文娟请您代管三年级(1)班，请查看'],
    [0, 'adjustclass', '蔡文娟申请与您调课，请处理'],
    [1, 'replaceclass', '请您为曹雨桐老师代课，请确认'],
  ],
  admin: [[0, 'replaceclassrecord', '韩雪提交了代课申请，请安排代课教师']],
}

/**
 * The spreads come first, so a route defined below would replace one of the same name from the
 * three handler sets.
 */
export const service: Handlers<CourseWorkService> = {
  ...swaps,
  ...substitutes,
  ...headTeachers,

  'CourseWorkTeacher/GetPersonClassScheduleDateList': ({ startDate, endDate }, who) =>
    lessonsBetween(startDate, endDate, who).map((one) => ({ ...one, TermName: termOf(startDate) })),
  'CourseWorkCommon/GetWeekDateList': ({ startDate }) => schoolWeek(startDate),
  'CourseWorkCommon/GetFestivalList': () => periods,
  'CourseWorkCommon/GetAllClassList': () => classes.map(({ ClassId, ClassName }) => ({ Id: ClassId, ClassName })),
  'CourseWorkAdmin/GetClassScheduleDateList': ({ classId, courseDate }) => {
    // The day's lessons of one class. Each period is then paired with its lesson, or with null
    // when the class is free: lessons in periods 1 and 3 leave null at period 2. With no lessons
    // at all, the period list is empty too.
    const held = lessonsOn(courseDate).filter(({ ClassId }) => ClassId === classId)
    return {
      TermName: termOf(courseDate),
      // There are no lessons at weekends.
      FestivalList: (held.length ? periods : []).map((period) => ({
        ...period,
        ClassDate: held.find(({ FestivalNum }) => FestivalNum === period.Num) ?? null,
      })),
    }
  },
  'CourseWorkCommon/GetClassScheduleDateList': ({ classId, startDate, endDate }) =>
    lessonsBetween(startDate, endDate)
      .filter(({ ClassId }) => ClassId === classId)
      .map((one) => ({ ...one, SourseClassDateId: one.Id })),

  'CourseWorkTeacher/GetMyMessageCount': (_, who) => ({
    AdjustClassCount: state.swaps.filter(({ asked, Status }) => asked === who.UserId && Status === 1).length,
    ReplaceClassCount: state.tasks.filter(({ teacher, Status }) => teacher === who && Status === 1).length,
    MasterClassCount: waitingFor(who),
  }),
}
