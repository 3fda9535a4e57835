/*
 * Keeps open classes and outside activities in memory and answers the calls of teachers and of the
 * office about them. An application enters with status 0 and waits for the office to agree or
 * refuse; agreed classes then appear in the lists for listening, praise, comments and statistics.
 * Once the day of a class has come, its listeners can be checked for attendance. The handlers
 * share one seeded state and change its objects in place, so a change by one caller shows in the
 * next answer to another. Dates and times are compared as text throughout, which relies on
 * zero-padded year-first forms.
 */
import type { PublicClassService } from '../../module/public5/service'
import { addDays, formatDate, readDate } from '../../frame/date'
import { byId, type Handlers, inObject, newId, now, pageOf, passed, Refusal, rightNow, seeded } from '../school/core'
import { periods, subjects } from '../school/lessons'
import { classes, people, personNamed, type Person, type Roles } from '../school/people'
import { lessonRoom, roomNamed, rooms } from '../school/rooms'
import { schoolWeek } from '../school/timetable'

export const roles: Roles = { staff: '2', admin: '1' }

/**
 * Ids start at 1 and follow the order of the names, which is why the seed rows below can give a
 * unit by number and read it back with units[unit - 1].
 */
const units = ['教务处', '语文教研组', '数学教研组', '英语教研组', '区教师发展中心'].map((ClassUnitName, i) => ({
  Id: i + 1,
  ClassUnitName,
}))

interface OpenClass {
  Id: string
  UserId: string
  theme: string
  topic: string
  unit: string
  place: string
  className: string
  subject: string
  /** "y-m-d" */
  date: string
  /**
   * Counts from 1; lesson 3 reads its start time from periods[2].
   */
  lesson: number
  /**
   * 0 waits for a decision, 1 is agreed, 2 is refused. The number is also the index into states.
   */
  status: number
  /**
   * User ids, at most one entry per person, because praising a second time takes the first praise
   * back.
   */
  praises: string[]
  comments: { UserId: string; text: string }[]
  /**
   * Id belongs to the sign-up and not to the person; attendance is sent back under it. IsAttend
   * stays empty until attendance has been taken and then holds the answer as text, such as 'true'.
   */
  listeners: { Id: string; UserId: string; IsAttend: string }[]
  /**
   * Becomes true as soon as attendance is stored for one listener, and changes the status code
   * that the listener list is sent with.
   */
  marked: boolean
}

/** A school day of another week: `weeks` from now, `day` 1 is Monday. */
const schoolDay = (weeks: number, day: number) => {
  const today = now()
  // Sunday counts as day 7, so it closes its week and doesn't open the next one. On a Wednesday,
  // weeks 1 and day 1 give 7 + 1 - 3 = 5 days ahead, the coming Monday; on a Sunday, weeks 0 and
  // day 1 give 1 - 7 = 6 days back.
  return formatDate('y-m-d', addDays(today, weeks * 7 + day - (today.getDay() || 7)))
}

// prettier-ignore
const given: [teacher: string, weeks: number, day: number, lesson: number, subject: string, className: string, theme: string, topic: string, unit: number, status: number][] = [
  ['欧阳若曦', -1, 2, 3, '语文', '一年级(1)班', '“双减”课堂展示周', '《小小的船》识字教学', 2, 1],
  ['田晓东', -1, 4, 2, '数学', '四年级(1)班', '“双减”课堂展示周', '三角形的内角和', 3, 1],
  ['叶婉清', -2, 3, 5, '英语', '六年级(2)班', '城乡结对同课异构', 'My Weekend Plan', 4, 1],
  ['许文静', -2, 5, 1, '语文', '五年级(1)班', '整本书阅读主题教研月', '跟着鲁滨逊去冒险：人物形象与细节描写的比较阅读', 5, 1],
  ['宋玉兰', 1, 1, 2, '语文', '六年级(2)班', '整本书阅读主题教研月', '《草房子》导读', 2, 1],
  ['萧振宇', 1, 1, 2, '数学', '六年级(1)班', '作业设计研讨', '比例尺的应用', 3, 1],
  ['任天宇', 1, 3, 6, '科学', '二年级(2)班', '实验教学开放日', '我们身边的声音', 1, 1],
  ['谭雪莹', 2, 2, 4, '音乐', '三年级(2)班', '艺术课堂展示', '歌曲《茉莉花》', 1, 1],
  ['唐嘉怡', 1, 4, 3, '语文', '三年级(1)班', '青年教师汇报课', '《秋天的雨》', 2, 1],
  ['韩雪', 1, 5, 2, '语文', '一年级(2)班', '青年教师汇报课', '《雪地里的小画家》', 2, 0],
  ['董洁', 2, 1, 3, '数学', '一年级(1)班', '作业设计研讨', '认识钟表', 3, 0],
]

/** Listeners of the first class. */
const audience = '曹雨桐 彭思远 曾淑芬 唐嘉怡 韩雪 冯子墨 邓丽华 董洁 潘志远 程佳琪 魏子涵 任天宇 傅雅文'.split(' ')

/**
 * Turns the seed rows into classes and varies them by index. Rows 0, 3, 6 and 9 take the recording
 * room, the others the room that fits class and subject. Only past rows get praises, a comment and
 * an audience: row 0 has all 13 listeners, row 1 gets slice(1, 4) with 3 names, and row 2 gets
 * slice(0, 4) with 4 names and is the one with attendance already taken.
 */
function opened(): OpenClass[] {
  return given.map(([teacher, weeks, day, lesson, subject, className, theme, topic, unit, status], i) => {
    const [one, other] = [personNamed('唐嘉怡').UserId, personNamed('曹雨桐').UserId]
    return {
      Id: String(i + 1),
      UserId: personNamed(teacher).UserId,
      theme,
      topic,
      unit: units[unit - 1]!.ClassUnitName,
      place: (i % 3 ? lessonRoom(className, subject) : roomNamed('录播教室')).name,
      className,
      subject,
      date: schoolDay(weeks, day),
      lesson,
      status,
      praises: weeks < 0 ? [other, personNamed('马骏').UserId].slice(i % 2) : [],
      comments: weeks < 0 ? [{ UserId: other, text: '环节清楚，学生说得多、老师讲得少，值得学习。' }] : [],
      listeners:
        weeks < 0
          ? (i ? audience.slice(i % 2, 4) : audience).map((name, n) => ({
              Id: `${i + 1}-${n}`,
              UserId: personNamed(name).UserId,
              IsAttend: i === 2 ? 'true' : '',
            }))
          : i === 6
            ? [{ Id: '7-0', UserId: one, IsAttend: '' }]
            : [],
      marked: i === 2,
    }
  })
}

/**
 * Outside activities use the same status numbers as classes. Their type is 1 for teaching and 2
 * for listening, and the office list turns it into a word by index.
 */
const state = seeded(() => ({
  classes: opened(),
  outside: [
    {
      Id: 'o1',
      UserId: personNamed('唐嘉怡').UserId,
      type: 2,
      date: schoolDay(-2, 3),
      topic: '全国小学语文名师课堂观摩',
      place: '市文化艺术中心',
      unit: '区教师发展中心',
      subject: '语文',
      status: 0,
    },
    {
      Id: 'o2',
      UserId: personNamed('田晓东').UserId,
      type: 1,
      date: schoolDay(-3, 4),
      topic: '送教下乡：圆的认识',
      place: '东湖镇中心小学',
      unit: '区教师发展中心',
      subject: '数学',
      status: 1,
    },
  ],
}))

/**
 * Expects an id that belongs to somebody in people(); the callers read fields from the result
 * without a further check.
 */
const personOf = (UserId: string) => people().find((one) => one.UserId === UserId)!
const classOf = (id: string) => byId(state.classes, id, '未找到该公开课')
/**
 * Wraps the lookups of ids chosen in a form. An id that matches no option ends the call with a
 * refusal, so undefined never reaches a stored class.
 */
const named = <T>(found: T | undefined) => {
  if (!found) throw new Refusal('选项不存在，请重新选择')
  return found
}

/**
 * Start of the class as date, "T" and time. Text in this form sorts in time order, so it can be
 * compared directly with rightNow(), and two classes share a slot exactly when these texts are
 * equal.
 */
const begins = (one: OpenClass) => `${one.date}T${periods[one.lesson - 1]!.StartTime}:00`
const has = (one: OpenClass, who: Person) => one.listeners.some(({ UserId }) => UserId === who.UserId)
/**
 * The part that the class answers have in common. Callers spread it first and then add their own
 * fields, some of which repeat a value under the second name that their caller expects.
 */
const fieldsOf = (one: OpenClass) => ({
  ActivityThemeName: one.theme,
  ClassThemeName: one.topic,
  ClassPlace: one.place,
  AttendClass: one.className,
  ClassUnit: one.unit,
  SubjectName: one.subject,
  Teacher: personOf(one.UserId).UserName,
  TeacherHeadImg: personOf(one.UserId).HeadImg,
  ClassTime: begins(one),
  ClassFestival: one.lesson,
})
const agreed = () => state.classes.filter(({ status }) => status === 1)
/**
 * Equal counts keep their order, since sorting is stable. The first four seeds have 2, 1, 2 and 1
 * praises, so they come out as 1, 3, 2, 4, followed by the agreed classes without praise.
 */
const hot = () => [...agreed()].sort((a, b) => b.praises.length - a.praises.length)

/**
 * `all` affects only CommentList: false leaves just the caller's own comments. The praise count
 * and both flags are taken from the full lists either way.
 */
const reviewOf = (one: OpenClass, who: Person, all: boolean) => ({
  ...fieldsOf(one),
  Id: one.Id,
  IsPraise: one.praises.includes(who.UserId),
  PraiseNum: one.praises.length,
  IsComment: one.comments.some(({ UserId }) => UserId === who.UserId),
  CurrentDateTime: rightNow(),
  CommentList: one.comments
    .filter(({ UserId }) => all || UserId === who.UserId)
    .map(({ UserId, text }) => ({ CommentContent: text, Commenter: personOf(UserId).UserName })),
})

/** Monday to Friday of the week of a date; for a date at a weekend, of the next week. */
const weekOf = (start: string) =>
  schoolWeek(formatDate('y-m-d', addDays(start, readDate(start)!.getDay() === 6 ? 1 : 0)))
/**
 * Works out the dates of the week once and returns a test for filter, so the week isn't built
 * again for each class.
 */
const isIn = (start: string) => {
  const days = weekOf(start).map((one) => one.Date)
  return ({ date }: OpenClass) => days.includes(date)
}
const states = ['待审核', '同意', '不同意']
/**
 * A given status must match exactly and wins over notstatus. With notstatus '0' alone, statuses 1
 * and 2 pass; with neither, everything passes, because no status text equals undefined.
 */
const wanted = (status: number, asked: { status?: string; notstatus?: string }) =>
  asked.status ? String(status) === asked.status : String(status) !== asked.notstatus

export const service: Handlers<PublicClassService> = {
  'CommonPublicClass/HotIndexPublicClassList': () => hot().slice(0, 2).map(fieldsOf),
  'CommonPublicClass/HotPublicClassList': ({ pageIndex }) => pageOf(hot(), pageIndex, 5).map(fieldsOf),
  'CommonPublicClass/ClassUnitList': () => inObject(units),
  'CommonPublicClass/TeachClassList': () =>
    inObject(classes.map(({ ClassId, ClassName }) => ({ Id: ClassId, ClassName }))),
  'CommonPublicClass/ClassPlaceList': () => inObject(rooms.map(({ Id, name }) => ({ Id, ClassPlaceName: name }))),
  'CommonPublicClass/SubjectList': () =>
    inObject(subjects.map(({ SubjectId, SubjectName }) => ({ Id: SubjectId, SubjectName }))),
  'CommonPublicClass/PraisePublicClass': ({ PublicId }, who) => {
    const one = classOf(PublicId)
    // The list without the caller also tells whether the caller was in it. If it is shorter, the
    // praise is withdrawn; otherwise it is added. With [a, b], a call by b leaves [a], and another
    // call by b restores [a, b].
    const others = one.praises.filter((UserId) => UserId !== who.UserId)
    one.praises = others.length < one.praises.length ? others : [...others, who.UserId]
  },
  'CommonPublicClass/CommentPublicClass': ({ PublicId, CommentContent }, who) => {
    // Comments are appended without looking for earlier ones, so one person can have several, and
    // the statistics count each of them once the class has begun.
    classOf(PublicId).comments.push({ UserId: who.UserId, text: CommentContent })
  },

  'PublicClassTeacher/GetWithinWeekDateList': ({ StartDate, isFromNowDate }) =>
    inObject(weekOf(StartDate).filter((one) => !isFromNowDate || one.Date >= formatDate('y-m-d', now()))),
  'PublicClassTeacher/UserPublicClassList': ({ StartDate }, who) =>
    inObject(
      state.classes
        .filter(isIn(StartDate))
        .filter((one) => one.UserId === who.UserId && one.status !== 2)
        .map((one) => ({ PCid: one.Id, Date: begins(one), ClassFestival: one.lesson })),
    ),
  'PublicClassTeacher/PublicClassDetail': ({ PublicId }) => {
    const one = classOf(PublicId)
    return { ...fieldsOf(one), TeachClass: one.className, HeadImg: personOf(one.UserId).HeadImg }
  },
  'PublicClassTeacher/MorePublicClassApply': ({ data = [] }, who) => {
    // The default makes a missing list and an empty one end in the same refusal.
    if (!data.length) throw new Refusal('请先选择上课时间')
    const year = now().getFullYear()
    // The whole batch is built and checked before anything is stored. One unknown option or one
    // refused slot therefore leaves state.classes as it was, and no half of a batch gets in.
    const asked = data.map((sent) => {
      // ClassTime is month and day only, so this year is tried first. If that lies more than 60
      // days back, next year is meant: a January day asked for in December moves to next year. A
      // day of last week keeps this year and is then refused as already begun.
      const day = `${year}-${sent.ClassTime}`
      return {
        Id: newId(),
        UserId: who.UserId,
        theme: sent.ActivityThemeName,
        topic: sent.ClassThemeName,
        unit: named(units.find(({ Id }) => String(Id) === sent.ClassUnitID)).ClassUnitName,
        place: named(rooms.find(({ Id }) => String(Id) === sent.ClassPlaceID)).name,
        className: named(classes.find(({ ClassId }) => ClassId === sent.TeachClassID)).ClassName,
        subject: named(subjects.find(({ SubjectId }) => SubjectId === sent.SubjectID)).SubjectName,
        // The day comes without its year.
        date: day < formatDate('y-m-d', addDays(now(), -60)) ? `${year + 1}-${sent.ClassTime}` : day,
        lesson: Number(sent.ClassFestival),
        status: 0,
        praises: [],
        comments: [],
        listeners: [],
        marked: false,
      }
    })
    for (const one of asked) {
      const lesson = `${formatDate('m月d日', one.date)}第${one.lesson}节课`
      if (begins(one) < rightNow()) throw new Refusal(`${lesson}已经开始，不能申请`)
      // A refused application doesn't block its slot, so the teacher can apply for the same lesson
      // again. Classes of other teachers at that time don't count.
      if (
        state.classes.some(
          (other) => other.UserId === who.UserId && other.status !== 2 && begins(other) === begins(one),
        )
      )
        throw new Refusal(`${lesson}已申请过公开课`)
    }
    // New applications go to the front in the order they were sent, so the paged lists show them
    // first.
    state.classes.unshift(...asked)
  },
  'PublicClassTeacher/PublicClassApplyList': ({ pageIndex }, who) =>
    pageOf(
      state.classes.filter(({ UserId }) => UserId === who.UserId),
      pageIndex,
    ).map((one) => ({ ...fieldsOf(one), ApplyType: one.status })),
  'PublicClassTeacher/ListenPublicClassList': ({ StartDate }, who) => {
    // Teachers aren't offered their own classes for listening.
    const open = agreed()
      .filter(isIn(StartDate))
      .filter((one) => one.UserId !== who.UserId)
    // Several classes can start at the same time, and the calendar wants one entry per slot. The
    // fifth and sixth seeds both fall on Monday of next week, lesson 2, and so share an entry. The
    // map keeps the order in which slots are first met, which is the order of state.classes and
    // not that of time.
    const slots = new Map<string, OpenClass[]>()
    for (const one of open) slots.set(begins(one), [...(slots.get(begins(one)) ?? []), one])
    // IsPraise here says that the caller has signed up to listen to at least one class of the
    // slot; it has nothing to do with the praises list.
    return inObject(
      [...slots].map(([Date, some]) => ({
        Date,
        ClassFestival: some[0]!.lesson,
        IsPraise: some.some((one) => has(one, who)),
      })),
    )
  },
  'PublicClassTeacher/ListenPublicClassDetailList': ({ pageIndex, Date, Lesson }, who) =>
    inObject(
      pageOf(
        agreed().filter(
          (one) => one.UserId !== who.UserId && one.date === formatDate('y-m-d', Date) && String(one.lesson) === Lesson,
        ),
        pageIndex,
      ).map((one) => ({ ...fieldsOf(one), Id: one.Id, IsPraise: has(one, who), IsComment: begins(one) < rightNow() })),
    ),
  'PublicClassTeacher/ListenPublicClass': ({ PublicIds }, who) => {
    // Checking has() first keeps one sign-up per person and class, even if an id is sent twice.
    for (const { Id } of PublicIds)
      if (!has(classOf(Id), who)) classOf(Id).listeners.push({ Id: newId(), UserId: who.UserId, IsAttend: '' })
  },
  'PublicClassTeacher/CommentPublicClassList': ({ pageIndex }, who) =>
    pageOf(
      agreed().filter((one) => has(one, who)),
      pageIndex,
    ).map((one) => reviewOf(one, who, false)),
  'PublicClassTeacher/NewPublicClassList': ({ pageIndex }, who) =>
    pageOf(agreed(), pageIndex, 5).map((one) => reviewOf(one, who, true)),
  'PublicClassTeacher/GetStatisticData': (_, who) => {
    // Only agreed classes that have begun count, so coming sign-ups don't raise the figures.
    const past = agreed().filter((one) => begins(one) < rightNow())
    // Counts for one person, or for the whole school without an id. Comments and sign-ups are
    // counted for whoever made them, but praises for the teacher who received them. On fresh seed
    // data the school has 4 classes, 4 comments, 6 praises and 13 + 3 + 4 + 3 = 23 sign-ups.
    const count = (UserId?: string) => {
      const mine = (id: string) => !UserId || id === UserId
      return {
        AttendClassCount: past.filter((one) => mine(one.UserId)).length,
        ClassEvaluationCount: past.flatMap(({ comments }) => comments).filter((one) => mine(one.UserId)).length,
        PraiseCount: past.filter((one) => mine(one.UserId)).flatMap(({ praises }) => praises).length,
        ListenClassCount: past.flatMap(({ listeners }) => listeners).filter((one) => mine(one.UserId)).length,
      }
    }
    const [own, school] = [count(who.UserId), count()]
    // Takes the maximum of each field separately, so the best figures may come from different
    // people. It counts anew for everybody in people().
    const most = (field: keyof typeof own) => Math.max(...people().map(({ UserId }) => count(UserId)[field]))
    return {
      MyStaticsModel: own,
      SchoolStaticsModel: school,
      MyShangKeJieShu: own.AttendClassCount,
      SchoolShangKeJieShu: school.AttendClassCount,
      MyTingKeJieShu: own.ListenClassCount,
      MostTingKeJieShu: most('ListenClassCount'),
      MyPingKeJieShu: own.ClassEvaluationCount,
      MostPingKeJieShu: most('ClassEvaluationCount'),
      MyHuoZanShu: own.PraiseCount,
      MostHuoZanShu: most('PraiseCount'),
    }
  },
  'PublicClassTeacher/OutSidePublicClassApply': (sent, who) => {
    // The place is free text here, because the activity happens outside the school, while unit and
    // subject must still be known options. The time is cut down to its day.
    state.outside.unshift({
      Id: newId(),
      UserId: who.UserId,
      type: Number(sent.ClassType),
      date: formatDate('y-m-d', sent.ClassTime),
      topic: sent.ClassThemeName,
      place: sent.ClassPlace,
      unit: named(units.find(({ Id }) => String(Id) === sent.ClassUnitID)).ClassUnitName,
      subject: named(subjects.find(({ SubjectId }) => SubjectId === sent.SubjectID)).SubjectName,
      status: 0,
    })
  },
  'PublicClassTeacher/OutSidePublicClassList': ({ pageIndex }, who) =>
    pageOf(
      state.outside.filter(({ UserId }) => UserId === who.UserId),
      pageIndex,
    ).map((one) => ({
      ClassTime: `${one.date}T00:00:00`,
      ClassThemeName: one.topic,
      ClassType: one.type,
      ClassPlace: one.place,
      ClassUnitName: one.unit,
      SubjectName: one.subject,
      ApplyType: one.status,
    })),

  'OrganizationPublicClass/GetPubilcClassList': ({ pageIndex, ...asked }) =>
    pageOf(
      state.classes.filter(({ status }) => wanted(status, asked)),
      pageIndex,
    ).map((one) => ({
      ...fieldsOf(one),
      Id: one.Id,
      HeadImg: personOf(one.UserId).HeadImg,
      TeacherName: personOf(one.UserId).UserName,
      ClassPlaceName: one.place,
      ClassName: one.className,
      ClassUnitName: one.unit,
      ApplyStatus: one.status,
      ApplyStatusName: states[one.status]!,
      IsKaoQin: one.marked,
    })),
  'OrganizationPublicClass/PubilcClassApply': ({ ids, status }) => {
    // All ids are resolved and checked before the first status changes. A single class that has
    // been decided already refuses the whole selection.
    const asked = ids.map(classOf)
    if (asked.some((one) => one.status)) throw new Refusal('所选申请中有已审批的，请刷新后重试')
    for (const one of asked) one.status = Number(status)
  },
  'OrganizationPublicClass/GetOutSidePubilcClassList': ({ pageIndex, ...asked }) =>
    pageOf(
      state.outside.filter(({ status }) => wanted(status, asked)),
      pageIndex,
    ).map((one) => ({
      Id: one.Id,
      HeadImg: personOf(one.UserId).HeadImg,
      TeacherName: personOf(one.UserId).UserName,
      ClassPlace: one.place,
      ClassThemeName: one.topic,
      ClassTypeName: ['', '上课', '听课'][one.type]!,
      ClassUnitName: one.unit,
      SubjectName: one.subject,
      ClassTime: `${one.date}T00:00:00`,
      ClassFestival: 0,
      ApplyStatus: one.status,
      ApplyTypeName: states[one.status]!,
    })),
  'OrganizationPublicClass/OutSidePubilcClassApply': ({ ids, status }) => {
    for (const one of state.outside) if (ids.includes(one.Id)) one.status = Number(status)
  },
  'OrganizationPublicClass/GetPubilcClassListenList': ({ pageIndex, PublicClassId }) => {
    const { listeners, marked, date } = classOf(PublicClassId)
    // Compares days and not hours, so attendance opens on the morning of the class, even before
    // its lesson starts.
    if (date > formatDate('y-m-d', now())) throw new Refusal('课程还未开始，暂不能考勤', { StatusCode: 'S1030' })
    return passed(
      pageOf(listeners, pageIndex).map(({ Id, UserId, IsAttend }) => ({
        Id,
        ListenerName: personOf(UserId).UserName,
        IsAttend,
      })),
      { StatusCode: marked ? 'S1029' : 'S0001' },
    )
  },
  'OrganizationPublicClass/PublicClassAttendApply': ({ list }) => {
    for (const { ListenClassId, IsAttend } of list) {
      // The sent list carries only sign-up ids, so the class is found through its listeners. This
      // needs sign-up ids that are unique across all classes.
      const one = state.classes.find(({ listeners }) => listeners.some(({ Id }) => Id === ListenClassId))
      const listener = one?.listeners.find(({ Id }) => Id === ListenClassId)
      if (!one || !listener) throw new Refusal('未找到该听课教师')
      listener.IsAttend = String(IsAttend)
      one.marked = true
    }
  },
}
