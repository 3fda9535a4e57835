/*
 * Lets two teachers of the same class exchange lessons. A teacher picks one of their own lessons,
 * gets the lessons it could be exchanged with, and sends a request that waits with Status 1. The
 * timetable stays as it is until the other teacher agrees. Requests are kept in the shared state,
 * where isTaken also sees them, so a lesson cannot enter a second request while one is waiting.
 */
import { Role } from '../../module/coursework/labels'
import type { SwapService } from '../../module/coursework/service'
import { pageOf, Refusal, type Handlers } from '../school/core'
import { personById } from '../school/people'
import { exchangeLessons, isFree, lessonById, lessonsBetween, lessonsOn } from '../school/timetable'
import { isTaken, need, newSwap, state, today } from './state'

/**
 * Swaps store UserId values, so the filters compare ids, not person objects. In the request list,
 * status '1' selects the waiting ones and any other value those already answered.
 */
export const swaps: Handlers<SwapService> = {
  'CourseWorkCommon/GetClassScheduleDateByDate': ({ courseDate }, who) =>
    lessonsBetween(courseDate, courseDate, who)
      .filter((lesson) => !isTaken(lesson) && lesson.CourseDate >= today())
      .map((lesson) => ({ ...lesson, FestivalId: lesson.FestivalNum })),

  // Lessons of the same class whose teachers are free at the time of the user's lesson, and the other way round.
  'CourseWorkCommon/GetExitSelfScheduleDateList': ({ classId, fromCourseDate, fromFestivalId, toCourseDate }, who) => {
    // The period arrives as text, hence the conversion. Without a match own is undefined, and the
    // filter below returns an empty list.
    const own = lessonsOn(fromCourseDate).find(
      ({ ClassId, FestivalNum }) => ClassId === classId && String(FestivalNum) === fromFestivalId,
    )
    return lessonsOn(toCourseDate).filter(
      (lesson) =>
        own &&
        lesson.ClassId === classId &&
        lesson.TeacherId !== who.UserId &&
        lesson.CourseDate >= today() &&
        !isTaken(lesson) &&
        isFree(who, lesson) &&
        isFree(personById(lesson.TeacherId), own),
    )
  },

  'CourseWorkTeacher/AddSingleAdjustClass': ({ FromClassDateId, ToClassDateId }, who) => {
    const [from, to] = [lessonById(FromClassDateId), lessonById(ToClassDateId)]
    // Unknown ids are refused here too: a missing lesson gives undefined, which equals neither the
    // user's id nor the class.
    if (from?.TeacherId !== who.UserId || to?.ClassId !== from.ClassId) throw new Refusal('所选课程不能调换')
    // Checked again because either lesson may have entered a request since the list was loaded.
    if (isTaken(from) || isTaken(to)) throw new Refusal('该课程已有调课或代课申请')
    state.swaps.unshift(newSwap(from, to))
  },

  'CourseWorkTeacher/GetAdjustClassRecord': ({ pageIndex }, who) =>
    pageOf(
      state.swaps.filter(({ by }) => by === who.UserId),
      pageIndex,
    ),
  'CourseWorkTeacher/GetAdjustClassRequestList': ({ pageIndex, status }, who) =>
    pageOf(
      state.swaps.filter(({ asked, Status }) => asked === who.UserId && (Status === 1) === (status === '1')),
      pageIndex,
    ),
  'CourseWorkTeacher/DealAdjustClass': ({ Id, DealStatus }, who) => {
    // Searches among requests addressed to this person, so the one who made a request cannot
    // answer it.
    const one = state.swaps.find((swap) => swap.Id === Id && swap.asked === who.UserId)
    if (one?.Status !== 1) throw new Refusal('该申请已处理')
    one.Status = Number(DealStatus)
    // The ids are stored as offered lesson first, wanted lesson second, and are looked up afresh
    // in the timetable.
    const [from, to] = one.lessons.map(lessonById)
    // Runs for Status 2 alone. After any other answer the timetable stays unchanged, and the
    // lessons can be requested again.
    if (one.Status === 2) exchangeLessons(from!, to!)
  },

  'CourseWorkAdmin/GetAdjustClassList': ({ pageIndex }, who) => {
    need(who, Role.admin)
    // Administrators see agreed swaps only, the ones that changed the timetable.
    return pageOf(
      state.swaps.filter(({ Status }) => Status === 2),
      pageIndex,
    )
  },
}
