/*
 * Runs out-of-class activities from application to final grade, on one store kept in memory. A
 * teacher applies, experts give opinions, and an administrator approves the activity with a
 * sign-up period and weekly slots. Pupils then sign up within the places of their grade, the
 * applicant sorts them into classes, and an administrator gives each class a room. Only after that
 * can a tutor see an attendance list. Small finders at the top look up records, check ownership
 * and throw a Refusal, so handlers can change what they get back directly.
 */
import { addDays, formatDate, readDate, timeSpan, weekSlot } from '../../frame/date'
import { attendState, applicationState, opinions, Role } from '../../module/outactivity/labels'
import type { ActivityService, ActivitySummary } from '../../module/outactivity/service'
import { byId, type Handlers, inObject, moment, newId, now, pageOf, Refusal, rightNow, seeded } from '../school/core'
import type { ToDos } from '../school/pages'
import {
  classes,
  classLedBy,
  grades,
  personById,
  personNamed,
  pupils,
  staff,
  userRows,
  type Person,
  type Roles,
} from '../school/people'
import { rooms } from '../school/rooms'
import { activityTypes, convention, dayOf, firstActivities, meets, type HeldActivity, type HeldClass } from './past'

/**
 * Section leaders get two codes in one text, and the test in only accepts either of them.
 */
export const roles: Roles = {
  staff: Role.teacher,
  pupil: Role.pupil,
  admin: Role.admin,
  leader: Role.leader,
  section: `${Role.admin},${Role.leader}`,
  head: Role.headTeacher,
}

export const todos: ToDos = { admin: [[0, 'audit', '有新的课外活动申请等待审核']] }

/**
 * Experts and accepted hold UserIds, not people. One account starts outside accepted, so the step
 * of agreeing to the convention can be tried.
 */
const state = seeded(() => ({
  activities: firstActivities(),
  experts: new Set(['陈国栋', '林雅琴', '赵文博', '宋玉兰'].map((name) => personNamed(name).UserId)),
  /** Pupils who have accepted the convention. */
  accepted: new Set(
    pupils()
      .filter(({ account }) => account !== 'student2')
      .map(({ UserId }) => UserId),
  ),
}))

/**
 * Throws when the person's roles don't contain the code and returns nothing otherwise. Handlers
 * call it first, before they change anything.
 */
const only = (code: string, who: Person) => {
  if (!(who.roles.outactivity ?? '').includes(code)) throw new Refusal('您没有此项权限')
}

const activityOf = (id: string) => byId(state.activities, id, '活动不存在或已被删除')
/**
 * Searches the classes of all activities, since requests often carry only a class id. The activity
 * is returned too, as the class record is stored inside it.
 */
function classOf(id: string) {
  for (const activity of state.activities) {
    const one = activity.classes.find(({ Id }) => Id === id)
    if (one) return { activity, one }
  }
  throw new Refusal('班级不存在或已被删除')
}
/** Finds an activity that only its applicant may change. */
function ownActivity(id: string, who: Person) {
  const activity = activityOf(id)
  // Being a tutor of one of its classes isn't enough here: only the person who applied passes.
  if (activity.teacher !== who.UserId) throw new Refusal('您不是该活动的负责人')
  return activity
}
/**
 * The counterpart for classes: the tutor passes, while the applicant of the activity is refused
 * unless also the tutor.
 */
function ownClass(id: string, who: Person) {
  const found = classOf(id)
  if (found.one.tutor !== who.UserId) throw new Refusal('您不是该班级的辅导教师')
  return found
}

/**
 * Status 1 waits and 2 is approved. Filtered anew on each call, so a decision shows up at once.
 */
const approved = () => state.activities.filter(({ ApplyStatus }) => ApplyStatus === 2)
const titles = (list: HeldActivity[]) => list.map(({ Id, ActivityName }) => ({ Id, ActivityName }))
const nameOf = (id: string) => personById(id).UserName
const typeOf = ({ type }: HeldActivity) => activityTypes.find(({ Id }) => Id === type)!.TypeName
/**
 * Walks through grades instead of limits, so the names come in the school's order whatever order
 * the applicant chose.
 */
const gradesOf = ({ limits }: HeldActivity) =>
  grades
    .filter(({ GradeId }) => limits.has(GradeId))
    .map(({ GradeName }) => GradeName)
    .join('、')
/**
 * Rooms have numbers as ids while the class keeps text. A class without a room matches none and
 * gets an empty name.
 */
const placeName = ({ place }: HeldClass) => rooms.find(({ Id }) => String(Id) === place)?.name ?? ''
const times = ({ slots }: HeldActivity) => slots.map((slot) => weekSlot(slot))
/**
 * Passes on the opinions without saying whose they are.
 */
const opinionsOf = ({ opinions: given }: HeldActivity) => [...given.values()].map((Status) => ({ Status }))
const opinionName = (code?: number) => opinions.find(({ value }) => value === code)?.text ?? '待评价'

/**
 * PeopleCount is the sum of the places per grade: limits of 10 and 15 give 25. It isn't the number
 * of pupils signed up.
 */
const rowOf = (activity: HeldActivity): ActivitySummary => ({
  Id: activity.Id,
  ActivityName: activity.ActivityName,
  TypeName: typeOf(activity),
  GradeNames: gradesOf(activity),
  PeopleCount: [...activity.limits.values()].reduce((sum, places) => sum + places, 0),
  CreateUserName: nameOf(activity.teacher),
  HeadImg: personById(activity.teacher).HeadImg,
  CreateTime: activity.CreateTime,
  ApplyStatus: activity.ApplyStatus,
  ApplyStatusName: applicationState(activity.ApplyStatus)[0],
  ExpertEvaluationList: opinionsOf(activity),
})
function listed(list: HeldActivity[], { pageIndex, top }: { pageIndex: string; top: string }) {
  // Sorting works in place, so it runs on a copy and leaves the caller's list alone. Comparing the
  // times as text puts the newest first.
  const rows = [...list].sort((a, b) => b.CreateTime.localeCompare(a.CreateTime))
  // A top other than 0 cuts the list and ignores the page. With "0" or empty text the page number
  // decides.
  return (Number(top) ? rows.slice(0, Number(top)) : pageOf(rows, pageIndex)).map(rowOf)
}

/**
 * Shared by the detail pages of all roles. The type goes out under two names because the pages
 * read different ones.
 */
const factsOf = (activity: HeldActivity) => ({
  ActivityName: activity.ActivityName,
  TypeName: typeOf(activity),
  ActivityTypeName: typeOf(activity),
  GradeLinkName: gradesOf(activity),
  Content: activity.Content,
  PlaceDemand: activity.PlaceDemand,
  DeviceDemand: activity.DeviceDemand,
  LearmLinkList: activity.tools,
  ActivityDate: times(activity),
})

const pupilShown = (id: string) => {
  const { UserName, UserCode, DepartName } = personById(id)
  return { StudentName: UserName, StudentCode: UserCode, ClassName: DepartName }
}
/**
 * Works for pupils only: the person's Depart must be one of the classes, otherwise there is no
 * grade to read and the call fails.
 */
const gradeIdOf = (id: string) => classes.find(({ ClassId }) => ClassId === personById(id).Depart)!.GradeId
/**
 * A pupil belongs to at most one class per activity, which chosenPupils upholds, so the first
 * match is enough.
 */
const placedClass = ({ classes: all }: HeldActivity, id: string) => all.find(({ members }) => members.includes(id))
/**
 * Signed up but not yet sorted into a class. Nothing is stored for this; it follows from the
 * members of the classes.
 */
const unplaced = (activity: HeldActivity) => activity.pupils.filter((id) => !placedClass(activity, id))
const takesPart = (id: string) => approved().filter((activity) => activity.pupils.includes(id))

/**
 * Gives the reason why a pupil can't sign up, or empty text if nothing stands in the way.
 */
function whyNot(activity: HeldActivity, who: Person) {
  const grade = gradeIdOf(who.UserId)
  const places = activity.limits.get(grade)
  if (activity.pupils.includes(who.UserId)) return '您已报名该活动'
  // An activity can be signed up for only between from and to, the period set at approval.
  if (now() < readDate(activity.from)!) return '报名尚未开始'
  if (now() > readDate(activity.to)!) return '报名已结束'
  // Undefined means that the grade isn't invited at all, which is a different answer from a grade
  // with no places left.
  if (places === undefined) return '该活动不面向您所在的年级'
  // Counts only pupils of the same grade, as each grade has places of its own. With a limit of 20
  // and 19 taken, one more may join; the next is told that the places are gone.
  const taken = activity.pupils.filter((id) => gradeIdOf(id) === grade).length
  return taken < places ? '' : '您所在年级的名额已满'
}

/** Ids of the pupils that were sent. None of them may have a class yet. */
function chosenPupils(activity: HeldActivity, list: { StudentId: string }[] = []) {
  const waiting = unplaced(activity)
  // One pupil who already has a class, or never signed up, refuses the whole list. An empty list
  // passes, so a class can be made without members.
  if (!list.every(({ StudentId }) => waiting.includes(StudentId))) throw new Refusal('所选学生已被编班，请刷新')
  return list.map(({ StudentId }) => StudentId)
}

/**
 * Pupils without a mark for the day get code 6. Days must be in the form of dayOf, which is also
 * the key used when marks are written.
 */
const codeOn = ({ marks }: HeldClass, day: string, id: string) => marks.get(day)?.get(id) ?? 6

export const service: Handlers<ActivityService> = {
  'ActivityAdmin/GetOutActivityList': ({ applyStatus, existApplyStatus, searchKey, ...page }) =>
    listed(
      state.activities.filter(
        ({ ApplyStatus, ActivityName }) =>
          (existApplyStatus ? ApplyStatus > 1 : String(ApplyStatus) === applyStatus) &&
          ActivityName.includes(searchKey),
      ),
      page,
    ),
  'ActivityAdmin/GetOutActivityInfo': ({ outActivityId }) => {
    const activity = activityOf(outActivityId)
    return {
      ...factsOf(activity),
      ApplyStatus: activity.ApplyStatus,
      ActivityNum: activity.ActivityNum,
      ActivityDateList: activity.slots.map((slot) => ({
        ...slot,
        StartTime: moment(0, slot.StartTime),
        EndTime: moment(0, slot.EndTime),
      })),
      ExpertEvaluationList: opinionsOf(activity),
    }
  },
  'ActivityAdmin/CheckOutActivity': ({ OutActivityId, StartTime, EndTime, ApplyStatus, DataList = [] }, who) => {
    only(Role.admin, who)
    const activity = activityOf(OutActivityId)
    // An application is decided once. The experts' opinions are shown but not required for the
    // decision.
    if (activity.ApplyStatus !== 1) throw new Refusal('该申请已审核')
    activity.ApplyStatus = Number(ApplyStatus)
    // A refused activity keeps its empty period and slots, as only an approved one needs them.
    if (activity.ApplyStatus !== 2) return
    // These two bound the sign-up period that whyNot checks, not the time in which the activity
    // takes place.
    activity.from = formatDate('y-m-dTh:i:s', StartTime)
    activity.to = formatDate('y-m-dTh:i:s', EndTime)
    // The slots decide on which days classes meet, and with it for which days attendance is shown.
    activity.slots = DataList.map((slot) => ({
      WeekDay: Number(slot.WeekDay),
      StartTime: slot.StartTime,
      EndTime: slot.EndTime,
    }))
  },
  'ActivityAdmin/GetExpertList': () =>
    staff()
      .filter(({ Administrative }) => Administrative < 6)
      .map(({ UserId, UserName, HeadImg }) => ({ UserId, UserName, HeadImg, IsExper: state.experts.has(UserId) })),
  'ActivityAdmin/EditExpert': ({ list }, who) => {
    only(Role.admin, who)
    // The list sent replaces the old one as a whole, so it has to name the experts who stay as
    // well.
    state.experts = new Set(JSON.parse(list) as string[])
  },
  'ActivityAdmin/GetAllOutActivityTitle': () => titles(approved()),
  'ActivityAdmin/GetActivityClassList': ({ outActivityId }) =>
    activityOf(outActivityId).classes.map((one) => ({
      Id: one.Id,
      ClassName: one.ClassName,
      PlaceId: one.place,
      PlaceName: placeName(one),
      StudentList: one.members,
    })),
  'ActivityAdmin/GetActivityClassInfo': ({ activityClassId }) => {
    const { activity, one } = classOf(activityClassId)
    const { UserName, HeadImg } = personById(one.tutor)
    return { ActivityName: activity.ActivityName, Name: UserName, HeadImg, TermId: '' }
  },
  'ActivityAdmin/GetActivityDataList': ({ activityId }) =>
    times(activityOf(activityId)).map((WeekDayStr) => ({ WeekDayStr })),
  'ActivityAdmin/GetLeaguePlaceList': () =>
    rooms.filter(({ Id }) => Id > 32 || Id === 5).map(({ Id, name }) => ({ Id, LeaguePlaceName: name })),
  'ActivityAdmin/PlanActivityClassInfo': ({ Id, PlaceId }, who) => {
    only(Role.admin, who)
    const { one } = classOf(Id)
    // A room is given once and can't be changed here afterwards.
    if (one.place) throw new Refusal('已分配场地')
    one.place = PlaceId
  },
  'ActivityAdmin/GetStudentAttendList': ({ activityClassId, attendTime }) => {
    const { one } = classOf(activityClassId)
    const { UserName, HeadImg } = personById(one.tutor)
    return {
      ClassName: one.ClassName,
      Name: UserName,
      HeadImg,
      StudentList: one.members.map((id) => {
        const AttendType = codeOn(one, dayOf(attendTime), id)
        return { StudentName: nameOf(id), AttendType, AttendTypeName: attendState(AttendType)[0] }
      }),
    }
  },
  'ActivityAdmin/GetTeacherAttendList': ({ pageIndex, activityId, attendStatus }) => {
    // Reduced to a day, the form in which sign-ins are kept.
    const today = dayOf(now())
    // Lists classes that meet today and have a room. The status "1" selects tutors who have signed
    // in, any other those who haven't. An empty activityId stands for all activities.
    const rows = approved()
      .filter((activity) => meets(activity, today) && (!activityId || activity.Id === activityId))
      .flatMap((activity) =>
        activity.classes
          .filter(({ place, signed }) => place && signed.has(today) === (attendStatus === '1'))
          .map((one) => ({
            ActivityClassId: one.Id,
            TeacherName: nameOf(one.tutor),
            ActivityClassName: one.ClassName,
            ActivityName: activity.ActivityName,
            HeadImg: personById(one.tutor).HeadImg,
            StartTime: moment(0, meets(activity, today)!.StartTime),
          })),
      )
    return pageOf(rows, pageIndex)
  },
  // The practice school sends no messages.
  'ActivityAdmin/AddAttendRemind': ({ UserList }, who) => {
    only(Role.admin, who)
    // The entries are class ids, not people. A single class whose tutor has signed in refuses the
    // whole reminder.
    for (const id of UserList) if (classOf(id).one.signed.has(dayOf(now()))) throw new Refusal('所选教师已签到')
  },
  'ActivityAdmin/GetActivityAssessList': ({ outActivityId }) => {
    const { ActivityName, classes: held } = activityOf(outActivityId)
    // Classes without any grade are left out, and further down so are members who have none yet.
    return held
      .filter((one) => one.grades.size)
      .map((one) => ({
        ActivityName,
        ClassName: one.ClassName,
        StudentList: one.members.flatMap((id) => {
          const grade = one.grades.get(id)
          if (!grade) return []
          // Levels start at 1 here, so 1 becomes A and 4 becomes D.
          return { StudentName: nameOf(id), AssessTypeName: 'ABCD'[grade.level - 1]!, IsPacesetter: grade.praised }
        }),
      }))
  },

  'ActivityLeader/GetNewOutActivityList': ({ pageIndex }, who) => {
    const waiting = state.activities.filter(({ ApplyStatus }) => ApplyStatus === 1)
    // Passing "0" as top makes listed turn to the page number.
    return listed(waiting, { pageIndex, top: '0' }).map((row) => {
      // The row no longer says who gave which opinion, so the activity is looked up again to find
      // the reader's own.
      const opinion = activityOf(String(row.Id)).opinions.get(who.UserId)
      return {
        Id: row.Id,
        ActivityName: row.ActivityName,
        ActivityTypeName: row.TypeName,
        TeacherName: row.CreateUserName,
        HeadImg: row.HeadImg,
        CreateDate: row.CreateTime,
        GradeNames: row.GradeNames,
        IsEvaluation: opinion !== undefined,
        EvaluationName: opinionName(opinion),
      }
    })
  },
  'ActivityLeader/GetOutActivityInfo': ({ outActivityId }, who) => {
    const activity = activityOf(outActivityId)
    const opinion = activity.opinions.get(who.UserId)
    // Tested against undefined, so that any stored code counts as given, even 0.
    return { ...factsOf(activity), IsEvaluation: opinion !== undefined, EvaluationName: opinionName(opinion) }
  },
  'ActivityLeader/CheckSchoolActivity': ({ ActivityId, StatusType }, who) => {
    const activity = activityOf(ActivityId)
    if (!state.experts.has(who.UserId)) throw new Refusal('您不在专家名单中')
    if (activity.ApplyStatus !== 1) throw new Refusal('该申请已审核')
    if (activity.opinions.has(who.UserId)) throw new Refusal('您已评价该活动')
    // Records the opinion only. The status stays 1 until an administrator decides, and each expert
    // can speak once.
    activity.opinions.set(who.UserId, Number(StatusType))
  },

  'ActivityStudent/IsAgreeActivityPact': (_, who) => {
    // Having accepted is answered with nothing, not having accepted with a refusal.
    if (!state.accepted.has(who.UserId)) throw new Refusal('请先同意活动公约')
  },
  'ActivityStudent/GetActivityPact': () => ({ PactId: 1, Content: convention }),
  'ActivityStudent/AgreeActivityPact': (_, who) => {
    state.accepted.add(who.UserId)
  },
  'ActivityStudent/GetNewOutActivityList': (page) => listed(approved(), page),
  'ActivityStudent/GetMySchoolActivityList': ({ pageIndex }, who) =>
    pageOf(takesPart(who.UserId), pageIndex).map((activity) => {
      // Undefined while the pupil waits for a class; room and class name are then empty.
      const one = placedClass(activity, who.UserId)
      return {
        Id: activity.Id,
        ActivityName: activity.ActivityName,
        ActivityDate: times(activity),
        ActivePlace: one ? placeName(one) : '',
        ActiveClassName: one?.ClassName ?? '',
      }
    }),
  'ActivityStudent/GetOutActivityInfo': ({ outActivityId }, who) => {
    const activity = activityOf(outActivityId)
    const over = now() > readDate(activity.to)!
    // Status is 1 for those who signed up, also after the period has ended. Otherwise it is 2 once
    // the period is over and 0 before that, even if sign-up hasn't begun.
    return {
      ...factsOf(activity),
      StartTime: activity.from,
      EndTime: activity.to,
      StudentId: who.UserId,
      StudentName: who.UserName,
      Status: activity.pupils.includes(who.UserId) ? 1 : over ? 2 : 0,
    }
  },
  'ActivityStudent/SchoolActivityApply': ({ ActivityId }, who) => {
    const activity = activityOf(ActivityId)
    const reason = whyNot(activity, who)
    if (reason) throw new Refusal(reason)
    // Signing up leads only into the activity. The applicant chooses the class later.
    activity.pupils.push(who.UserId)
  },
  'ActivityStudent/GetMySchoolActivityAttendList': ({ outActivityId, userId }) => {
    const activity = activityOf(outActivityId)
    const one = placedClass(activity, userId)
    // Goes back 28 days including today, so an activity with one slot a week gives four rows.
    // Without a class or a room there are no days at all, which is why the class can be relied on
    // below.
    const days = Array.from({ length: one?.place ? 28 : 0 }, (_, i) => dayOf(addDays(now(), -i)))
    const { StudentName, StudentCode, ClassName } = pupilShown(userId)
    return {
      StudentName,
      StudentCode,
      OriginClassName: ClassName,
      ActivityDate: times(activity),
      ActiveClassName: one?.ClassName ?? '',
      ActivePlace: one ? placeName(one) : '',
      AttendList: days.flatMap((AttendDate) => {
        const slot = meets(activity, AttendDate)
        // Days on which the activity doesn't meet disappear from the list.
        if (!slot) return []
        const { StartTime, EndTime } = slot
        return { AttendDate, StartTime, EndTime, AttendType: codeOn(one!, AttendDate, userId) }
      }),
    }
  },

  'ActivityTeacher/GradeList': () => inObject(grades.map(({ GradeId, GradeName }) => ({ Id: GradeId, GradeName }))),
  'ActivityTeacher/GetActivityTypeList': () => activityTypes,
  'ActivityTeacher/UpLoadImage': ({ ImageUr }) => ImageUr,
  'ActivityTeacher/ApplyOutSchoolActivity': (sent, who) => {
    // Both lists may be missing from the form and then count as empty.
    const { ActivityGradeLinkList: places = [], ActivityProTeacherLinkList: teachers = [] } = sent
    // Starts in status 1 with no period, slots, pupils or classes. The first two are filled at
    // approval, the others by sign-ups and by sorting. If a grade was sent twice, the Map keeps
    // the last number.
    state.activities.unshift({
      Id: newId(),
      teacher: who.UserId,
      ActivityName: sent.ActivityName,
      type: Number(sent.ActivityTypeId),
      limits: new Map(places.map(({ GradeId, LimitNum }) => [GradeId, Number(LimitNum)])),
      ActivityNum: Number(sent.ActivityNum),
      tools: (sent.ActivityLearmLinkList ?? []).map((tool) => ({ ...tool, Fee: Number(tool.Fee) })),
      teachers: teachers.map(({ UserId }) => UserId),
      Content: sent.Content,
      PlaceDemand: sent.PlaceDemand,
      DeviceDemand: sent.DeviceDemand,
      CreateTime: rightNow(),
      ApplyStatus: 1,
      opinions: new Map(),
      from: '',
      to: '',
      slots: [],
      pupils: [],
      classes: [],
    })
  },
  'ActivityTeacher/GetTeacherList': () => userRows(),
  'ActivityTeacher/GetOutSchoolActivityList': ({ isRecord, ...page }, who) =>
    listed(isRecord === 'true' ? state.activities.filter(({ teacher }) => teacher === who.UserId) : approved(), page),
  'ActivityTeacher/GetOutSchoolActivityDetail': ({ outSchoolActivityId }) => {
    const activity = activityOf(outSchoolActivityId)
    // The weekday is what remains of the slot's full text once its time span is taken out.
    return {
      ...factsOf(activity),
      ApplyStatus: activity.ApplyStatus,
      ActivityDateList: activity.slots.map((slot) => ({
        WeekDayStr: weekSlot(slot).replace(timeSpan(slot.StartTime, slot.EndTime), ''),
        StartTime: moment(0, slot.StartTime),
        EndTime: moment(0, slot.EndTime),
      })),
    }
  },
  'ActivityTeacher/GetMyManageOutActivityList': ({ createrType }, who) =>
    titles(
      approved().filter((activity) =>
        createrType === '1'
          ? activity.teacher === who.UserId
          : activity.classes.some(({ tutor }) => tutor === who.UserId),
      ),
    ),
  'ActivityTeacher/GetActivityClassList': ({ outSchoolActivityId, isApplicant }, who) =>
    activityOf(outSchoolActivityId)
      .classes.filter(({ tutor }) => isApplicant === 'true' || tutor === who.UserId)
      .map(({ Id, ClassName, members }) => ({
        Id,
        ClassName,
        Total: members.length,
        OutSchoolActivityId: outSchoolActivityId,
      })),
  'ActivityTeacher/GetSelectedActivityStudentList': ({ outSchoolActivityId }) => {
    const waiting = unplaced(activityOf(outSchoolActivityId))
    // Grouped in the school's order of grades, and grades in which nobody waits are dropped.
    return grades
      .map(({ GradeId, GradeName }) => ({
        GradeId,
        GradeName,
        StudentInfoModel: waiting
          .filter((id) => gradeIdOf(id) === GradeId)
          .map((Id) => {
            const { StudentName, StudentCode, ClassName } = pupilShown(Id)
            return { Id, Name: StudentName, Code: StudentCode, ClassName }
          }),
      }))
      .filter(({ StudentInfoModel }) => StudentInfoModel.length)
  },
  'ActivityTeacher/GetActivityProTeacherList': ({ outSchoolActivityId }) =>
    activityOf(outSchoolActivityId).teachers.map((UserId) => ({ UserId, UserName: nameOf(UserId) })),
  'ActivityTeacher/JoinActivityClass': ({ OutSchoolActivityId, ClassId, StudentList }, who) => {
    const activity = ownActivity(OutSchoolActivityId, who)
    // Class and pupils are both checked before push runs, so a refusal leaves the members as they
    // were.
    classOf(ClassId).one.members.push(...chosenPupils(activity, StudentList))
  },
  'ActivityTeacher/ChoreographyClass': ({ OutSchoolActivityId, ClassName, TeacherId, StudentList }, who) => {
    const activity = ownActivity(OutSchoolActivityId, who)
    // Names must differ within one activity only; another activity may use the same one.
    if (activity.classes.some((one) => one.ClassName === ClassName)) throw new Refusal('班级名称已存在')
    // The new class has no room yet. Until it gets one, its tutor sees an empty attendance list.
    activity.classes.push({
      Id: newId(),
      ClassName,
      tutor: TeacherId,
      place: '',
      members: chosenPupils(activity, StudentList),
      marks: new Map(),
      signed: new Set(),
      grades: new Map(),
    })
  },
  'ActivityTeacher/GetActivityClassContainStudent': ({ activityClassId }) => {
    const { activity, one } = classOf(activityClassId)
    // Class id and pupil id are joined with a hyphen to name the membership. DelClassMember takes
    // them apart again, so both places must use the same form.
    return {
      ActivityName: activity.ActivityName,
      Name: nameOf(one.tutor),
      StudentList: one.members.map((id) => ({ Id: `${one.Id}-${id}`, ...pupilShown(id) })),
    }
  },
  'ActivityTeacher/DelClassMember': ({ StudentActivityClassLinkId, OutSchoolActivityId }, who) => {
    ownActivity(OutSchoolActivityId, who)
    // Splits at hyphens, so neither id may contain one.
    const [classId = '', pupil] = StudentActivityClassLinkId.split('-')
    const { one } = classOf(classId)
    // The pupil stays signed up for the activity and so returns to those waiting for a class.
    // Marks and grades already given aren't removed.
    one.members = one.members.filter((id) => id !== pupil)
  },
  'ActivityTeacher/GetActivityStudentAttendList': ({ activityClassId, attendDate }, who) => {
    const { activity, one } = ownClass(activityClassId, who)
    const day = dayOf(attendDate)
    // Needs both a room and a slot on that day. Otherwise the page gets no pupils and no id to
    // sign in with.
    const held = one.place && meets(activity, day)
    // TeacherAttendId is built as class/day and comes back when the tutor signs in. The sign-in
    // icon shows for today only, while past days can still be looked at.
    return {
      StudentList: held
        ? one.members.map((id) => ({ StudentId: id, StudentName: nameOf(id), AttendType: codeOn(one, day, id) }))
        : [],
      OutSchoolActivityName: activity.ActivityName,
      TeacherAttendId: held ? `${one.Id}/${day}` : '',
      IsShowSignInIcon: Boolean(held) && day === dayOf(now()),
      AttendStatus: one.signed.has(day),
      PlaceId: one.place,
    }
  },
  'ActivityTeacher/MakeStudentAttend': ({ ActivityClassId, StudentIds, AttendType, AttendTime }, who) => {
    const { one } = ownClass(ActivityClassId, who)
    const day = dayOf(AttendTime)
    // Today and earlier days may be marked, so a forgotten day can be made up.
    if (day > dayOf(now())) throw new Refusal('不能提前考勤')
    // Continues the day's existing marks, so pupils can be marked in several groups. Marking a
    // pupil again replaces the earlier code.
    const marks = one.marks.get(day) ?? new Map<string, number>()
    for (const id of StudentIds) marks.set(id, Number(AttendType))
    // Needed for the first marks of a day, when the Map was only just made.
    one.marks.set(day, marks)
  },
  'ActivityTeacher/TeacherSignedIn': ({ activityClassId, teacherAttendId }, who) => {
    // The part after the slash is the day. It is kept in a Set, so signing in twice changes
    // nothing.
    ownClass(activityClassId, who).one.signed.add(teacherAttendId.split('/')[1]!)
  },
  'ActivityTeacher/GetActivityAssessList': ({ outSchoolActivityId }, who) =>
    activityOf(outSchoolActivityId)
      .classes.filter(({ tutor }) => tutor === who.UserId)
      .map((one) => ({
        ActivityClassName: one.ClassName,
        StudentActivityAssessModel: one.members.map((id) => {
          const grade = one.grades.get(id)
          // A pupil without a grade still gets a row, with level 0 and an empty Id, so that the
          // tutor can fill it in.
          return {
            Id: grade?.Id ?? '',
            StudentId: id,
            ActivityClassId: one.Id,
            ...pupilShown(id),
            AssessType: grade?.level ?? 0,
            IsPacesetter: grade?.praised ?? false,
          }
        }),
      })),
  'ActivityTeacher/FinalEvaluation': ({ StudentActivityAssessModel: given }, who) => {
    // Each row names its class, so the tutor is checked row by row. Grading a pupil again replaces
    // the earlier grade and gives it a new Id.
    for (const { StudentId, ActivityClassId, AssessType, IsPacesetter } of given)
      ownClass(ActivityClassId, who).one.grades.set(StudentId, {
        Id: newId(),
        level: Number(AssessType),
        praised: IsPacesetter === 'true',
      })
  },
  'ActivityTeacher/GetMyTeachClassList': (_, who) => {
    const own = classLedBy(who)
    return own ? [{ ClassId: own.ClassId, ClassName: own.ClassName }] : []
  },
  'ActivityTeacher/GetMyActivityClassList': ({ pageIndex, teachClassId }, who) => {
    // One row per pupil and class, so someone in two of the tutor's classes appears twice.
    const taught = approved().flatMap((activity) =>
      activity.classes
        .filter(({ tutor }) => tutor === who.UserId)
        .flatMap((one) =>
          one.members.map((id) => ({
            id,
            ActivityName: activity.ActivityName,
            TypeName: typeOf(activity),
            PlaceName: placeName(one),
          })),
        ),
    )
    // Has the same fields as the rows above, left empty, so both kinds can go through the same
    // paging and mapping.
    const ofClass = pupils(teachClassId).map(({ UserId }) => ({
      id: UserId,
      ActivityName: '',
      TypeName: '',
      PlaceName: '',
    }))
    // With a teachClassId the rows are the pupils of that school class, otherwise those the
    // teacher tutors. In both cases all approved activities of the pupil are added.
    return pageOf(teachClassId ? ofClass : taught, pageIndex).map(({ id, ...place }) => ({
      Name: nameOf(id),
      Code: personById(id).UserCode,
      ...place,
      StudentList: takesPart(id).map(({ ActivityName }) => ({ OutSchoolActivityName: ActivityName })),
    }))
  },
  'ActivityTeacher/GetTeachClassStudentList': (_, who) => {
    // Someone who leads no class gets an empty list, not a refusal.
    const own = classLedBy(who)
    return own ? pupils(own.ClassId).map(({ UserId }) => ({ StudentId: UserId, ...pupilShown(UserId) })) : []
  },
  'ActivityTeacher/GetStudentOutActivityList': ({ userId }) => titles(takesPart(userId)),
}
