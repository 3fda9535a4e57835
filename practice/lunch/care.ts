/*
 * Fills an in-memory store with practice data on school lunches and answers questions about it:
 * who is on duty, who is expected at the table, and whether a class has been checked or evaluated.
 * Duty starts from a fixed roster and is changed by agreed substitutions, while the expected
 * pupils are those with a paid or settled application, less those on leave. Checks and evaluations
 * that were written win over the ones made up from class and day. Days are compared as text, so
 * they need the form that dayText gives.
 */
import { addDays, formatDate, readDate } from '../../frame/date'
import { newId, now, Refusal, seeded } from '../school/core'
import { schoolDay } from '../school/days'
import { terms } from '../school/lessons'
import { lunchLeaves } from '../school/leaves'
import { classes, classLedBy, personById, personNamed, pupils, staff, type Person } from '../school/people'

// Lunch care: applications, leave, duty roster and notes. Days are "y-m-d".

interface Span {
  from: string
  to: string
}
export interface Application extends Span {
  Id: string
  pupil: Person
  /** 0 waits for the head teacher, 2 for the payment, 3 is paid, 4 settled, 5 refused. */
  state: number
  reason: string
}
/** Leave and substitutions: 0 agreed, 1 waiting, 2 refused. */
export interface Leave extends Span {
  Id: string
  pupil: Person
  state: number
  reason: string
}
/**
 * Takes effect in onDuty only in state 0. Both end days count, so a substitution for one day has
 * the same from and to.
 */
export interface Substitution extends Span {
  Id: string
  applicant: Person
  deputy: Person
  state: number
  reason: string
  /** Arranged by the administration, not asked for by the teacher on duty. */
  arranged: boolean
}
export interface Note {
  Id: string
  author: Person
  ClassId: string
  text: string
  pictures: string[]
  answer: string
  answeredBy: string
}
/**
 * Pupils in absent are UserIds, and level counts from 0, since it is used as an index into the
 * letters A to D.
 */
export interface Check {
  absent: string[]
  level: number
  remark: string
  time: string
}
export interface Evaluation {
  CEvaluateLevel: number
  TEvaluateLevel: number
  ClassReMark: string
  TeacherReMark: string
  Image: string
}

export const dayText = (date: string | Date) => formatDate('y-m-d', date)
export const today = () => dayText(now())
const daysOn = (count: number) => dayText(schoolDay(count))
const covers = ({ from, to }: Span, day: string) => from <= day && day <= to
/**
 * Counts terms backwards, 0 being the one that inTerm tests. Only the two dates are copied, so
 * spreading the result into a record brings no other field of the term along.
 */
export function termSpan(ago = 0): Span {
  const { from, to } = terms()[ago]!
  return { from, to }
}

/** Teacher on duty by class. Lunch is served every day, so that the page can be tried at a weekend too. */
const roster = '宋玉兰 田晓东 董洁 袁立新 蒋正阳 程佳琪 魏子涵 苏晓彤 唐嘉怡 吕思敏 - 姚远'.split(' ')
/**
 * The roster runs parallel to classes, so both must keep the same order and length. The dash
 * stands at index 10, which leaves the eleventh class without a regular teacher.
 */
const withoutDuty = classes[roster.indexOf('-')]!.ClassId

/** State of this term's application for each pupil of a class. Undefined: not applied yet. */
const stages = [undefined, 0, 0, 0, 3, 4, 4, 2]

/**
 * Pupils take their state from stages by position: the first has not applied, the next three wait,
 * the fifth has paid, and the eighth still has to pay. From the ninth on, the lookup gives
 * undefined and no application is made.
 */
function applications(): Application[] {
  const present = classes.flatMap(({ ClassId }) =>
    pupils(ClassId).flatMap((pupil, i) =>
      stages[i] === undefined ? [] : [{ Id: newId(), pupil, ...termSpan(), state: stages[i], reason: '' }],
    ),
  )
  const before = [
    { ...termSpan(1), state: 4, reason: '' },
    { ...termSpan(2), state: 5, reason: '本班午托名额已满，请于下学期开学第一周重新提交申请，谢谢理解。' },
  ]
  return [...present, ...before.map((one) => ({ ...one, Id: newId(), pupil: personNamed('李子轩') }))]
}

// prettier-ignore
const reasons = [
  '<p>下午去医院<b>复查牙齿</b>，中午由奶奶接回家吃饭。</p>', '参加区里的合唱比赛。',
  '<p>外婆过生日：</p><p>中午全家聚餐，一点半前送回学校。</p>', '感冒发烧，在家休息。', '家里有事', '眼睛过敏，需要按时滴药。',
]
/**
 * The first three records wait for a decision and span two counts, such as 1 to 2. The others lie
 * back in steps of three, and i = 5 and i = 10 are refused. Stepping by 5 modulo 8 picks pupils 1,
 * 6, 3, 0, 5, 2, 7, 4 before anyone comes up twice, so the class needs at least eight pupils.
 */
const leaves = (): Leave[] =>
  Array.from({ length: 15 }, (_, i) => ({
    Id: newId(),
    pupil: pupils(personNamed('李子轩').Depart)[(i * 5 + 1) % 8]!,
    from: daysOn(i < 3 ? i + 1 : -i * 3),
    to: daysOn(i < 3 ? i + 2 : -i * 3),
    state: i < 3 ? 1 : i % 5 ? 0 : 2,
    reason: reasons[i % reasons.length]!,
  }))

// prettier-ignore
const substitutions = (): Substitution[] =>
  ([
    ['田晓东', '潘志远', 2, 2, 1, '参加市级数学教研活动，中午赶不回来。'],
    ['唐嘉怡', '欧阳若曦', 5, 7, 1, '<p>外出培训三天，已和<b>欧阳若曦</b>老师说好。</p>'],
    ['董洁', '余梦瑶', 3, 3, 1, ''],
    ['唐嘉怡', '邓丽华', -12, -12, 0, '带学生参加朗诵比赛'],
    ['程佳琪', '沈佳宜', -20, -19, 0, '请病假'],
    ['唐嘉怡', '彭思远', -31, -27, 2, '家中有事'],
  ] as const).map(([applicant, deputy, from, to, state, reason]) => ({
    Id: newId(), applicant: personNamed(applicant), deputy: personNamed(deputy),
    from: daysOn(from), to: daysOn(to), state, reason, arranged: false,
  }))

type Written = [name: string, text: string, answer?: string, pictures?: string[]]
/**
 * Finds the class through the author's place in the roster, so each name used here must be on it.
 * A note without an answer also gets an empty answeredBy.
 */
const written = (notes: readonly Written[], by: string) =>
  notes.map(([name, text, answer = '', pictures = []]): Note => ({
    Id: newId(),
    author: personNamed(name),
    ClassId: classes[roster.indexOf(name)]!.ClassId,
    text,
    pictures,
    answer,
    answeredBy: answer && by,
  }))

// prettier-ignore
const messages = () => written([
  ['唐嘉怡', '<p>梁宇辰今天中午没怎么吃饭，说肚子不舒服，<b>已喝温水休息</b>，请下午多留意。</p>'],
  ['唐嘉怡', '何俊杰的水杯落在食堂了，我放在讲台上。', '收到，谢谢唐老师！已经交给他了。'],
  ['田晓东', '午休时有三位同学一直在说话，请班主任提醒一下纪律。'],
], '许文静')

// prettier-ignore
const incidents = () => written([
  ['董洁', '<p>张雨泽在走廊奔跑时摔倒，<b>膝盖擦破皮</b>。</p><p>已送校医室处理并通知家长。</p>', '', ['goods/aid.svg']],
  ['苏晓彤', '二楼饮水机漏水，地面湿滑，已放置警示牌并请学生绕行。', '总务处已派人维修，下午恢复使用。'],
  ['唐嘉怡', '打饭窗口的汤桶被碰翻，没有人烫伤，食堂已清理干净。', '情况已了解，辛苦了。'],
  ['姚远', '一名学生对花生过敏，起了红疹，家长已接走就医。'],
], '周敏')

/**
 * Checks and evaluations start empty because checkOf and evaluationOf make up the usual ones when
 * asked.
 */
export const care = seeded(() => ({
  applications: applications(),
  leaves: leaves(),
  substitutions: substitutions(),
  messages: messages(),
  incidents: incidents(),
  /** By class and day. */
  checks: new Map<string, Check>(),
  evaluations: new Map<string, Evaluation>(),
}))

const key = (ClassId: string, day: string) => `${ClassId} ${day}`

/**
 * The Set keeps the order of first appearance, so grades come out in the order of classes.
 */
export const gradesOf = <Row>(row: (one: (typeof classes)[number]) => Row) =>
  [...new Set(classes.map(({ GradeName }) => GradeName))].map((GradeName) => ({
    GradeName,
    rows: classes.filter((one) => one.GradeName === GradeName).map(row),
  }))

/** The class of a head teacher. Those without a class get the last one. */
export const ledBy = (who: Person) => classLedBy(who)?.ClassId ?? '112'

/** The teacher on duty in a class, or the substitute for that day. */
export function onDuty(ClassId: string, day: string) {
  const name = roster[classes.findIndex((one) => one.ClassId === ClassId)]!
  // Waiting and refused substitutions change nothing.
  const changes = care.substitutions.filter((one) => one.state === 0 && covers(one, day))
  // Returns before the name is looked up, as the dash is no person. Without an arranged deputy for
  // the day the result is undefined.
  if (ClassId === withoutDuty) return changes.find(({ arranged }) => arranged)?.deputy
  const teacher = personNamed(name)
  // People are compared as objects, so both sides must come from the same list of people.
  return changes.find(({ applicant, arranged }) => !arranged && applicant === teacher)?.deputy ?? teacher
}

/**
 * Asks onDuty class by class, so a deputy finds the class taken over and the replaced teacher is
 * refused. Whoever covers two classes gets the first.
 */
export function dutyOf(who: Person, day: string) {
  const found = classes.find(({ ClassId }) => onDuty(ClassId, day) === who)
  if (!found) throw new Refusal('您当天没有午餐值班')
  return found.ClassId
}

export const deputies = (who: Person) => staff().filter((one) => one !== who && /00[24]/.test(one.roles.teacher ?? ''))

/** Pupils on leave, whether it was asked for here or in home-school. */
export const onLeave = (ClassId: string, day: string) =>
  [
    ...care.leaves.filter(({ state }) => state === 0),
    ...lunchLeaves.list.map((one) => ({ ...one, pupil: personById(one.UserId) })),
  ].filter((one) => one.pupil.Depart === ClassId && covers(one, day))

/** The pupils of a class who are expected for lunch. */
export function expected(ClassId: string, day: string) {
  const away = onLeave(ClassId, day).map(({ pupil }) => pupil)
  const cared = care.applications.filter((one) => [3, 4].includes(one.state) && covers(one, day))
  return pupils(ClassId).filter((pupil) => !away.includes(pupil) && cared.some((one) => one.pupil === pupil))
}

export const inTerm = (day: string) => covers(termSpan(), day)
/** On past days every class has been checked and evaluated, today only a few are. */
const isDone = (ClassId: string, day: string, doneToday: string) =>
  ClassId !== withoutDuty && inTerm(day) && (day < today() || (day === today() && doneToday.includes(ClassId)))

function usualCheck(ClassId: string, day: string): Check | undefined {
  if (!isDone(ClassId, day, '103 107')) return undefined
  // Worked out instead of drawn, so repeated calls agree. Class 103 on the 14th gives 117 % 3 = 0:
  // level 0, no remark and the first expected pupil absent. On the 15th it gives 1 and nobody is
  // absent.
  const chance = (Number(ClassId) + readDate(day)!.getDate()) % 3
  return {
    absent: chance ? [] : [expected(ClassId, day)[0]!.UserId],
    level: chance,
    remark: chance ? '<p>用餐安静，<b>光盘</b>做得好。</p>' : '',
    time: `${day} 12:40`,
  }
}
/**
 * A made-up check counts like a written one, so the class can't submit another for that day.
 */
export const checkOf = (ClassId: string, day: string) => care.checks.get(key(ClassId, day)) ?? usualCheck(ClassId, day)
export const writeCheck = (ClassId: string, day: string, check: Check) => care.checks.set(key(ClassId, day), check)

const usualEvaluation = (ClassId: string): Evaluation => ({
  CEvaluateLevel: Number(ClassId) % 3,
  TEvaluateLevel: 0,
  ClassReMark: '<p>排队有序，<b>餐后桌面整洁</b>。</p>',
  TeacherReMark: '',
  Image: 'notice-3.svg',
})
export const evaluationOf = (ClassId: string, day: string) =>
  care.evaluations.get(key(ClassId, day)) ?? (isDone(ClassId, day, '104 109') ? usualEvaluation(ClassId) : undefined)
export const evaluate = (ClassId: string, day: string, evaluation: Evaluation) =>
  care.evaluations.set(key(ClassId, day), evaluation)

/** Days on which lunch is paid for. */
export function mealsIn({ from, to }: Span) {
  let count = 0
  // Sunday is 0 and Saturday 6, so the remainder is 0 for both and only weekdays count. Friday to
  // the next Monday gives 2. Holidays aren't taken out.
  for (let day = readDate(from)!; dayText(day) <= to; day = addDays(day, 1)) count += day.getDay() % 6 ? 1 : 0
  return count
}
