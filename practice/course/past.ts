/*
 * Supplies the seed courses and showcases of a school from compact rows of text and numbers. The
 * rows are grouped by where a course stands: waiting, running now, refused, or held in the term
 * before. firstCourses sends each row through held, which looks up the teacher, term, pupils and
 * room and builds a full HeldCourse. recorded then adds attendance for the running courses. Dates
 * are counted from today, so the data stays current whenever it is built. Nothing is random apart
 * from what newId may return: attendance and grades follow from pupil, day and position.
 */
import { addDays, formatDate, readDate } from '../../frame/date'
import type { Slot } from '../../module/course/service'
import { moment, newId, now } from '../school/core'
import { daysBack } from '../school/days'
import { terms } from '../school/lessons'
import { grades, personNamed, pupils } from '../school/people'
import { classrooms } from '../school/rooms'

// Seed data: the school's courses.

export const courseTypes = ['人文素养', '科学探究', '艺术创意', '体育健康', '生活实践'].map((CourseTypeName, i) => ({
  Id: i + 1,
  CourseTypeName,
}))

/**
 * The full record of a course as held builds it. People are stored as UserId values rather than
 * names, and the maps are keyed by ids or by day text, so a lookup must use the same string form.
 */
export interface HeldCourse {
  Id: string
  TermId: number
  teacher: string
  assistants: string[]
  CourseName: string
  CourseTypeId: number
  TeachTypeId: number
  CourseAim: string
  CourseSummary: string
  TeacherSummary: string
  ReMark: string
  CourseSummaryImg: string
  TeacherSummaryImg: string
  ClassHour: number
  NeedMoney: number
  TotalNum: number
  /** Number of places by grade; 0 means no limit. */
  limits: Map<string, number>
  /**
   * One entry per weekly lesson. A course with two entries gets a ClassHour of 2 * 16 = 32.
   */
  slots: Slot[]
  StartDate: string
  EndDate: string
  /** 0 waits, 1 agreed, 2 refused. */
  ApplyType: number
  /** Start and end of the selection. */
  from: string
  to: string
  /**
   * Empty unless ApplyType is 1, because a room is assigned to agreed courses only.
   */
  room: string
  pupils: string[]
  /** Attendance codes by day and pupil. */
  marks: Map<string, Map<string, number>>
  /**
   * Keyed by pupil. The seed fills it for last term's courses and leaves it empty for the current
   * ones.
   */
  grades: Map<string, { level: number; praised: boolean }>
}

/**
 * A row is read by position: held destructures the first eight entries and takes picture, summary
 * and fee from index 8 onwards. A new entry before picture shifts that boundary, so the slice in
 * held has to move with it.
 */
type Line = [
  type: number,
  teacher: string,
  name: string,
  /** First and last grade, and the number of places for each. */
  grades: [number, number, number?],
  /** Weekday and period: "2.7 4.7". */
  slots: string,
  places: number,
  /** Pupils who have selected the course: index of the first one in these grades, and their number. */
  selected: [number, number],
  /** Start and end of the selection, in days from today. */
  window: [number, number],
  picture: number,
  summary: string,
  fee?: number,
]

// prettier-ignore
const present: Line[] = [
  [1, '唐嘉怡', '经典诵读', [5, 6], '2.7 4.7', 24, [2, 14], [-3, 4], 2, '从《论语》到唐诗宋词，用吟、诵、唱、演的方式亲近经典。'],
  [2, '田晓东', '趣味数学', [1, 3], '1.7 3.8', 30, [0, 18], [-3, 4], 6, '数独、七巧板、华容道……在游戏里发现数学的规律。'],
  [3, '陆子昂', '创意折纸', [5, 5], '5.7', 14, [2, 13], [-3, 4], 10, '一张纸，三十种动物。每次课完成一件可以带回家的作品。'],
  [4, '石磊', '足球小将', [1, 3], '3.7', 20, [16, 20], [-3, 4], 1, '学习传球、停球和带球，期末举行三人制小联赛。'],
  [3, '谭雪莹', '小小合唱团', [1, 6], '2.8', 40, [0, 0], [2, 9], 5, '面向喜欢唱歌的同学，学期末在校园音乐会上演出。'],
  [2, '宋玉兰', '自然笔记', [1, 6], '4.8', 40, [60, 26], [-20, -10], 8, '走进校园的每个角落，用文字和画笔记录四季。'],
  [4, '汪洋', '少年武术', [1, 6, 5], '5.8', 30, [3, 3], [-3, 4], 11, '从抱拳礼和基本步型学起，强健体魄，磨炼意志。'],
  [1, '程佳琪', '英语绘本剧', [1, 2], '1.8', 20, [9, 6], [-3, 4], 5, '读一本绘本，排一出小戏，在表演中开口说英语。'],
  [2, '范文涛', '小小程序员', [3, 6], '1.8', 24, [26, 20], [-3, 4], 4, '用图形化编程制作动画和小游戏。'],
  [1, '彭思远', '校园戏剧工作坊', [4, 6], '2.7', 20, [5, 16], [-3, 4], 5, '从剧本围读到登台演出，完整体验一出戏的诞生。'],
  [3, '崔浩然', '“家乡的桥”纸艺模型设计与制作（中高年级）', [3, 6], '2.7 4.7', 16, [2, 9], [-3, 4], 10, '走访家乡的古桥，画图纸，做模型，办展览。'],
  [5, '姜晓梅', '食育小厨房', [1, 4], '5.7', 16, [16, 9], [-3, 4], 3, '认识当季食材，学做四道家常点心。', 120],
]

// prettier-ignore
const waiting: Line[] = [
  [1, '唐嘉怡', '小记者写作营', [4, 6], '3.7', 20, [0, 0], [0, 0], 9, '采访、拍照、写稿，每月编一期班级小报。'],
  [2, '田晓东', '数学文化讲堂', [5, 6], '1.8', 30, [0, 0], [0, 0], 6, '从结绳计数到计算机，听数学家的故事。'],
  [2, '姚远', '身边的科学实验', [3, 5], '2.8', 24, [0, 0], [0, 0], 4, '用厨房里的材料做实验，像科学家一样提问。'],
  [3, '白露', '民乐小乐团', [3, 6], '4.8', 20, [0, 0], [0, 0], 5, '零基础学习葫芦丝和笛子。'],
  [4, '龙飞', '篮球训练营', [4, 6], '5.8', 24, [0, 0], [0, 0], 11, '基本功、配合和规则，期末对抗赛。'],
  [1, '韩雪', '绘本里的中国节日', [1, 2], '1.7', 24, [0, 0], [0, 0], 2, '跟着绘本过节，做灯笼、包粽子、画脸谱。'],
  [5, '傅雅文', '小小理财师', [3, 4], '3.8', 24, [0, 0], [0, 0], 6, '认识人民币，学习记账，办一次跳蚤市场。'],
  [2, '任天宇', '校园气象站', [4, 6], '2.7', 20, [0, 0], [0, 0], 8, '观测、记录并播报校园天气。'],
  [3, '陆子昂', '版画工坊', [4, 6], '4.7', 16, [0, 0], [0, 0], 10, '刻一块版，印一张画，体验传统工艺。', 60],
  [1, '叶婉清', '英语小主播', [5, 6], '1.7', 16, [0, 0], [0, 0], 7, '录制校园英语广播，每周一期。'],
  [4, '钟建国', '跳绳达人', [1, 3], '2.8', 30, [0, 0], [0, 0], 1, '从单摇到花样跳绳。'],
]

/**
 * Nobody has selected this course, and [0, 0] as the selection makes the member list empty, which
 * in turn leaves its attendance empty.
 */
const refused: Line[] = [[1, '唐嘉怡', '古诗新唱', [1, 6], '5.8', 60, [0, 0], [0, 0], 5, '把学过的古诗谱成歌。']]
/**
 * These rows are built with ApplyType 1, so their picture numbers need an entry in roomOf, just as
 * those in present do. The waiting rows use pictures 7 and 9, which have none; that works because
 * no room is looked up for them.
 */
const last: Line[] = [
  [1, '唐嘉怡', '走进童话世界', [2, 3], '2.7', 24, [0, 12], [-180, -170], 2, '读安徒生和格林，写自己的童话。'],
  [2, '田晓东', '生活中的数学', [4, 5], '3.7', 24, [10, 15], [-180, -170], 6, '测量、统计、购物，都离不开数学。'],
]

/** Index into `classrooms` by picture number. */
const roomOf: Record<number, number> = { 1: 19, 2: 9, 3: 20, 4: 15, 5: 12, 6: 5, 8: 14, 10: 13, 11: 18 }

/**
 * Turns "2.7 4.7" into two slots: Week 2 with ClassLevel 7, and Week 4 with ClassLevel 7. An empty
 * text would still give one slot, since split returns one empty part, so a row needs at least one
 * real slot.
 */
const readSlots = (text: string) =>
  text.split(' ').map((slot) => {
    // The slot is split as text rather than read as a decimal, so "2.10" would mean period 10 and
    // not period 1. Number ignores the index that map passes along.
    const [Week, ClassLevel] = slot.split('.').map(Number)
    // The assertions hold only while each slot has both parts; a slot without a dot would leave
    // ClassLevel undefined at run time.
    return { Week: Week!, ClassLevel: ClassLevel! }
  })

/**
 * Gives 0 for Sunday up to 6 for Saturday. Monday to Friday are therefore 1 to 5, the same numbers
 * the slots use for Week, which lets recorded compare the two directly. The day must be readable
 * by readDate, as the result is not checked.
 */
export const weekday = (day: string) => readDate(day)!.getDay()

/** An attendance code for a pupil and a day. Most are 0 (present). */
const codeOf = (pupil: string, day: string) =>
  [2, 4, 1, 3, 1][(Number(pupil) * 7 + Number(day.slice(8)) * 5 + Number(day.slice(5, 7))) % 29] ?? 0

/** Attendance records of the last eight weeks, without today. */
function recorded(slots: Slot[], members: string[]) {
  // Without members the length is 0 and the whole map stays empty. Otherwise the index runs from 0
  // to 55 and the days from yesterday back to 56 days ago, newest first. Only days whose weekday
  // has a slot are kept: a course with two weekly lessons on different days ends up with 16 days.
  const days = Array.from({ length: members.length && 56 }, (_, i) => formatDate('y-m-d', addDays(now(), -i - 1)))
  return new Map(
    days
      .filter((day) => slots.some(({ Week }) => Week === weekday(day)))
      .map((day) => [day, new Map(members.map((id) => [id, codeOf(id, day)]))]),
  )
}

/**
 * Builds one course from a row. The value of ago is both an index into terms() and a switch: 0
 * gives dates 60 days either side of today, attendance and no grades, while 1 gives the dates of
 * that term, no attendance, and grades. The index i only spreads TeachTypeId over 1, 2 and 3.
 */
function held(line: Line, i: number, ApplyType: number, ago = 0): HeldCourse {
  const [type, teacherName, CourseName, [first, end, limit = 0], slotTexts, places, [from, count], [opens, closes]] =
    line
  // Continues at index 8, right after the selection window. The cast is needed because slice loses
  // the tuple's types; fee falls back to 0 for rows that end with the summary.
  const [picture, summary, fee = 0] = line.slice(8) as [number, string, number?]
  const teacher = personNamed(teacherName)
  const term = terms()[ago]!
  // Both ends of the range count, so [5, 6] keeps two grades and [5, 5] keeps one. The same list
  // later supplies the keys of limits: [1, 6, 5] gives six grades a limit of 5 each.
  const own = grades.filter(({ GradeId }) => Number(GradeId) >= first && Number(GradeId) <= end)
  // Collects the pupils of two classes per grade, in grade order. The class id is computed: grade
  // 3 gives 98 + 6 + 1 = 105 and 106, grade 1 gives 101 and 102. A change to the class ids or to
  // the number of classes per grade must be repeated here.
  const all = own.flatMap(({ GradeId }) => [1, 2].flatMap((n) => pupils(String(98 + Number(GradeId) * 2 + n))))
  // Here from is a position in the list, unlike the from property below, which is a time. [2, 14]
  // takes positions 2 to 15; if the grades have fewer pupils, slice just returns fewer.
  const members = all.slice(from, from + count).map(({ UserId }) => UserId)
  const slots = readSlots(slotTexts)
  // The room expression reaches roomOf only when ApplyType is 1. Grades are cut to ago * 99
  // pupils, so none for a current course; their level is n * n % 3, which runs 0, 1, 1, 0, and
  // positions 0, 6, 12 and so on are praised.
  return {
    Id: newId(),
    TermId: term.Id,
    teacher: teacher.UserId,
    assistants: CourseName === '趣味数学' ? [personNamed('唐嘉怡').UserId] : [],
    CourseName,
    CourseTypeId: type,
    TeachTypeId: (i % 3) + 1,
    CourseAim: `<p>了解“${CourseName}”的基本内容，在动手和合作中培养兴趣。</p>`,
    CourseSummary: `<p>${summary}</p>`,
    TeacherSummary: `<p>${teacherName}老师，${teacher.DepartName}教师，多年担任校本课程教学。</p>`,
    ReMark: '请自备笔记本。\n雨天照常上课。',
    CourseSummaryImg: `notice-${picture}.svg`,
    TeacherSummaryImg: teacher.HeadImg,
    ClassHour: slots.length * 16,
    NeedMoney: fee,
    TotalNum: places,
    limits: new Map(own.map(({ GradeId }) => [GradeId, limit])),
    slots,
    // Current courses run around today, whatever the date.
    StartDate: ago ? `${term.from}T00:00:00` : moment(-60),
    EndDate: ago ? `${term.to}T00:00:00` : moment(60),
    ApplyType,
    from: moment(opens, '08:00'),
    to: moment(closes, '18:00'),
    room: ApplyType === 1 ? classrooms[roomOf[picture]!]!.name : '',
    pupils: members,
    marks: ago ? new Map() : recorded(slots, members),
    grades: new Map(members.slice(0, ago * 99).map((id, n) => [id, { level: (n * n) % 3, praised: n % 6 === 0 }])),
  }
}

/**
 * Makes new records with new ids on each call, so a caller that wants stable ids has to keep the
 * result. The second argument to held is the ApplyType: 0, 1, 2, and 1 again for last term's rows,
 * which also pass 1 for ago. The index restarts with each list.
 */
export const firstCourses = () => [
  ...waiting.map((line, i) => held(line, i, 0)),
  ...present.map((line, i) => held(line, i, 1)),
  ...refused.map((line, i) => held(line, i, 2)),
  ...last.map((line, i) => held(line, i, 1, 1)),
]

// prettier-ignore
const shown: [course: string, daysAgo: number, pictures: number[], text: string][] = [
  ['经典诵读', 1, [2, 6], '<p>今天我们把《渔歌子》编成了歌，孩子们边唱边演，<b>“斜风细雨不须归”</b>的画面一下子活了起来！</p>'],
  ['自然笔记', 2, [8], '同学们用素描、拓印和文字三种方法，记录了同一片银杏叶。'],
  ['小小程序员', 3, [4], '第一批小游戏完成，同学们互相试玩并提出了修改意见。'],
  ['创意折纸', 5, [10, 2, 6], '三十只纸鹤飞上了教室的天花板。'],
  ['食育小厨房', 6, [3], '自己做的南瓜饼，味道特别香。'],
  ['趣味数学', 8, [6], '用七巧板拼出全班同学的姓，你能认出几个？'],
  ['足球小将', 9, [1, 11], '三人制小联赛第一轮，红队二比一获胜。'],
  ['英语绘本剧', 12, [5], '<p>The Very Hungry Caterpillar 第一次彩排。</p><p>台词已经背得很熟，接下来练习动作。</p>'],
  ['校园戏剧工作坊', 15, [5], '剧本围读：每个人都为自己的角色写了一页小传。'],
  ['“家乡的桥”纸艺模型设计与制作（中高年级）', 16, [10, 12], '我们坐校车去看了城东的石拱桥，量了桥长，画了草图。'],
  ['少年武术', 20, [11], '抱拳礼，从今天开始。'],
  ['经典诵读', 22, [2], '第一课：读书有三到，谓心到、眼到、口到。'],
]

/**
 * Turns the rows into showcase records, newest first as they stand above. A showcase refers to its
 * course by name, not by id, so renaming a course means renaming it in both places. A daysAgo of 1
 * passes 0 to daysBack.
 */
export const firstShowcases = () =>
  shown.map(([CourseName, daysAgo, pictures, ResultsDisplay]) => ({
    Id: newId(),
    CourseName,
    ResultsDisplay,
    ResultsDisplayImgList: pictures.map((n) => `notice-${n}.svg`),
    SignDate: daysBack(daysAgo - 1),
  }))
