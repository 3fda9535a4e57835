/*
 * Builds the practice data for school clubs and answers questions about it. Seed rows become
 * clubs, ties between pupils and clubs, and posts, all kept in one shared state object that the
 * handlers read and change. Membership isn't stored on a club: it is worked out from the ties on
 * each call, and roles, club rows and attendance lists follow from that. Attendance and grades are
 * computed from ids and dates until somebody records real ones, which then take precedence.
 */
import type { Club, Member, Post } from '../../module/league/service'
import { addDays, formatDate, readDate } from '../../frame/date'
import { moment, newId, now, seeded } from '../school/core'
import { schoolDay } from '../school/days'
import { periods, terms } from '../school/lessons'
import { classes, people, personById, personNamed, pupils, type Person } from '../school/people'
import { classrooms } from '../school/rooms'
import { posts } from './posts'

// The clubs, their members, attendance and grades.

export const types = ['学术科技', '艺术', '体育', '人文', '生活实践'].map((LeagueTypeName, i) => ({
  Id: i + 1,
  LeagueTypeName,
}))
/** Where clubs meet: the rooms for one subject, and the grounds. */
export const places = classrooms.slice(classes.length)

export interface OneClub {
  Id: string
  name: string
  type: number
  logo: string
  about: string
  tutors: string[]
  creator: string
  /**
   * Largest number of members. 0 stands for a club that has no size or room yet, as with a pupil's
   * registration before approval.
   */
  size: number
  place: number
  /** Times of day. The service answers them as date-times. */
  slots: { WeekDay: number; StartTime: string; EndTime: string }[]
  /**
   * 1 pending, 2 approved, 3 disbanded, 4 refused. Only clubs at 2 give their leaders a role or
   * have generated attendance.
   */
  status: number
  stopped: boolean
  /**
   * 1 for a club opened directly, 2 for one registered by a pupil. Kind 2 starts with its creator
   * as president, and the kind also selects which ratio limits excellent members.
   */
  kind: 1 | 2
  applied: string
}

export interface Tie {
  Id: string
  club: string
  user: string
  /**
   * 1 ordinary member, 2 core member, 3 president. 4 and 5 mark former members, whose ties stay in
   * the list as a record.
   */
  flag: number
  /**
   * 1 undecided, 2 accepted, 3 refused. A former member still has 2 here, so this field alone
   * doesn't prove membership.
   */
  status: number
  /** 1 invited, 2 applied */
  way: 1 | 2
  applied: string
  updated: string
}

/**
 * The fields are read by position, so a new one must be added at the same place in the rows and in
 * the destructuring of clubOf.
 */
type Line = [
  name: string,
  type: number,
  logo: string,
  tutors: string,
  /** Weekday and which of the two last periods. */
  times: string,
  place: number,
  size: number,
  /** Members out of every 17 pupils. */
  share: number,
  about: string,
]

// prettier-ignore
const lines: Line[] = [
  ['春天合唱团', 2, 'choir', '谭雪莹 白露', '1b 4b', 0, 50, 5, '<p>春天合唱团成立六年，每周训练两次，曾获全市中小学合唱比赛<strong>一等奖</strong>。</p><p>我们在找：</p><ul><li>喜欢唱歌的你</li><li>愿意坚持每周两次训练的你</li></ul>'],
  ['青木机器人社', 1, 'robot', '田晓东 范文涛', '2b 4b', 4, 24, 4, '从一颗螺丝钉开始，搭出会走、会看、会思考的机器人。每学期参加一次市级比赛。'],
  ['小剧场戏剧社', 2, 'drama', '唐嘉怡', '3b', 5, 30, 4, '<p>把课文搬上舞台，把生活写成剧本。</p><p>每学期排演一部完整的校园剧，<b>人人有角色</b>：演员、编剧、道具、灯光、宣传。</p>'],
  ['经典诵读社', 4, '', '唐嘉怡 宋玉兰', '5a', 2, 40, 3, '读《诗经》，诵唐诗，写一写自己的小诗。'],
  ['三叶草篮球队', 3, 'basketball', '钟建国 汪洋', '1b 3b 5b', 6, 20, 3, '面向三至六年级，每周三次训练。请穿运动鞋，自备水杯。'],
  ['校园小记者站', 4, 'press', '周敏 曹雨桐', '2a', 3, 24, 3, '<p>用文字和镜头记录校园。作品刊登在校报和学校公众号上。</p>'],
  ['绿茵足球队', 3, 'football', '石磊 龙飞', '2b 4b', 7, 22, 2, '每学期参加一次区级联赛，欢迎喜欢奔跑的你。'],
  ['墨香书法社', 2, 'calligraphy', '彭思远', '3b', 1, 20, 2, '一笔一画写好中国字。笔墨由学校提供，请自备毛毡。'],
  ['水墨国画社', 2, 'painting', '陆子昂', '4a', 1, 20, 2, '学习梅兰竹菊的基本画法，期末举办师生联展。'],
  ['科学小院士', 1, 'science', '任天宇 姚远', '3a', 2, 24, 2, '每周一个实验，亲手验证书上的结论。'],
  ['少儿编程社', 1, 'code', '范文涛', '5b', 3, 30, 2, '从图形化编程开始，做出自己的第一个游戏。'],
  ['折纸与剪纸', 5, 'paper', '崔浩然', '2b', 1, 24, 2, '一张纸的一百种可能。'],
  ['追星天文社', 1, 'stars', '卢晓峰', '4b', 2, 20, 2, '每月一次夜间观星，需家长陪同。'],
  ['一米菜园', 5, 'garden', '傅雅文 姜晓梅', '3b', 7, 16, 2, '从播种到收获，照顾一块属于自己的菜地。'],
  ['黑白围棋社', 4, 'chess', '萧振宇', '1a', 4, 20, 2, '零基础可以参加，高段同学带低段同学。'],
  ['古诗文与校园植物观察联合兴趣小组', 5, '', '曾淑芬 欧阳若曦', '5b', 2, 12, 1, '走到哪里，看到哪里，背到哪里。'],
]

// Pending, refused and disbanded clubs. Their only members are the pupils who registered them.
// prettier-ignore
const others: [status: number, kind: 1 | 2, creator: string, ...Line][] = [
  [1, 2, '方诗涵', '汉服与礼仪社', 4, '', '曹雨桐 彭思远', '3b', 0, 0, 0, '<p>穿汉服，学礼仪，过传统节日。</p><p>已有八位同学愿意参加。</p><img src="missing.png" onerror="localStorage.setItem(\'club\', \'ran\')" alt="">'],
  [1, 1, '丁一凡', '英语电影配音社', 2, 'drama', '丁一凡 沈佳宜', '2b 4b 5a', 3, 30, 0, '选一段喜欢的电影，用自己的声音重新演绎。'],
  [4, 2, '沈雨彤', '游戏交流社', 5, '', '许文静', '5b', 0, 0, 0, '一起交流好玩的游戏。'],
  [3, 1, '汪洋', '轮滑队', 3, '', '汪洋', '2b', 7, 20, 0, '因场地改造，社团已于上学期解散。'],
]

/**
 * Turns a code such as '1b 4b' into slots: Monday and Thursday, both in periods[7]. The letter a
 * selects periods[6], and any other letter falls through to periods[7].
 */
const slotsOf = (times: string) =>
  times.split(' ').map((one) => {
    const { StartTime, EndTime } = periods[one[1] === 'a' ? 6 : 7]!
    return { WeekDay: Number(one[0]), StartTime, EndTime }
  })

/**
 * The Id is the position plus one, so callers must pass positions that don't overlap. The stopped
 * clubs are chosen by position too, which means that inserting a row near the top moves that mark
 * to another club. Without a creator the first tutor counts as one.
 */
function clubOf(line: Line, i: number, status = 2, kind: 1 | 2 = 1, creator = ''): OneClub {
  const [name, type, logo, tutors, times, place, size, , about] = line
  const tutorIds = tutors.split(' ').map((one) => personNamed(one).UserId)
  return {
    Id: String(i + 1),
    name,
    type,
    logo: logo && `/club/${logo}.svg`,
    about,
    tutors: tutorIds,
    creator: creator ? personNamed(creator).UserId : tutorIds[0]!,
    size,
    place: size ? places[place]!.Id : 0,
    slots: slotsOf(times),
    status,
    // Full, or in the middle of a competition.
    stopped: i === 6 || i === 12,
    kind,
    applied: schoolDay(status === 1 ? -1 : -40 - i, '12:20'),
  }
}

/**
 * The defaults describe an ordinary member whose application was accepted long ago. Since some is
 * spread last, a caller names just the fields that differ.
 */
export const tie = (club: string, user: string, some: Partial<Tie> = {}): Tie => ({
  Id: newId(),
  club,
  user,
  flag: 1,
  status: 2,
  way: 2,
  applied: moment(-50, '12:10'),
  updated: moment(-49, '16:30'),
  ...some,
})

/** Test accounts: their memberships are listed explicitly below. */
const known = ['student', 'student2']

/**
 * Needs the clubs in seed order, because it finds them by position and pairs each with its row in
 * lines.
 */
function tiesOf(clubs: OneClub[]): Tie[] {
  // Clubs take pupils from the third grade on.
  const able = classes.filter(({ GradeId }) => Number(GradeId) > 2).flatMap(({ ClassId }) => pupils(ClassId))
  // The test accounts are taken out so that the share formula can't give them memberships beside
  // the listed ones. The order matters as well, since pupils are picked by index below.
  const rest = able
    .filter(({ account }) => !known.includes(account))
    .sort((a, b) => Number(b.UserId) - Number(a.UserId))
  // The first account becomes an ordinary member with a few invitations, the second the president
  // of the drama club.
  const [student, leading] = known.map((account) => people().find((one) => one.account === account)!.UserId)
  const members = clubs.slice(0, lines.length).flatMap(({ Id }, c) => {
    // 7 and 17 share no factor, so among 17 pupils in a row each remainder occurs once and exactly
    // the share is taken. For the first club with share 5, the indexes 0, 3, 5, 10 and 15 pass.
    // The term c * 5 shifts the pattern, so that clubs don't all get the same pupils.
    const own = rest.filter((_, i) => (i * 7 + c * 5) % 17 < lines[c]![7])
    // The oldest pupils lead the club.
    return own.map(({ UserId }, i) => tie(Id, UserId, { flag: i === 0 ? 3 : i < 3 ? 2 : 1 }))
  })
  const drama = clubs[2]!.Id
  // The generated president steps down to core member, because the second test account takes that
  // office and a club should have one president.
  for (const one of members) if (one.club === drama && one.flag === 3) one.flag = 2
  // The indexes used below are ones the share formula skips for the drama club. Index 3, for
  // example, gives (21 + 10) % 17 = 14, which isn't below 4. Check this again when changing an
  // index or the share, or a member would also appear as an applicant. The largest index, 48,
  // needs at least 49 pupils in rest.
  const some = (n: number) => rest[n]!.UserId
  return [
    tie(drama, leading!, { flag: 3 }),
    ...members,
    tie(clubs[0]!.Id, leading!),
    tie(clubs[1]!.Id, student!),
    // Applications to the drama club, invitations and former members.
    ...[3, 20, 41].map((n, i) => tie(drama, some(n), { status: 1, applied: moment(-i, '12:40') })),
    ...[5, 32].map((n) => tie(drama, some(n), { status: 1, way: 1, applied: moment(-2, '09:00') })),
    tie(drama, some(48), { status: 3, way: 1, applied: moment(-6, '09:00') }),
    ...[8, 27].map((n, i) => tie(drama, some(n), { flag: 4 + i, updated: moment(-9 - i, '16:50') })),
    ...[0, 7].map((c) => tie(clubs[c]!.Id, student!, { status: 1, way: 1, applied: moment(-1, '08:30') })),
    tie(clubs[14]!.Id, student!, { status: 3, way: 1, applied: moment(-12, '08:30') }),
    ...clubs
      .slice(lines.length)
      .flatMap(({ Id, kind, creator }) => (kind === 2 ? [tie(Id, creator, { flag: 3 })] : [])),
  ]
}

type OnePost = Pick<Post, 'Title' | 'Content' | 'Flag' | 'CreateTime'> & {
  Id: string
  club: string
  picture: string
  /** Visible to members only. */
  inside: boolean
}

/**
 * Clubs are built first because posts and ties refer to their ids. The second group continues the
 * numbering where lines ends, which keeps the ids unique.
 */
export const state = seeded(() => {
  const clubs = [
    ...lines.map((line, i) => clubOf(line, i)),
    ...others.map(([status, kind, creator, ...line], i) => clubOf(line, lines.length + i, status, kind, creator)),
  ]
  // Each post names its club, and the name must match a seeded club exactly or building the state
  // throws. Later rows get older days. The minutes run from 10 to 59, so they have two digits
  // without padding: row 3 is dated 17:31.
  const told = posts.map(([club, Flag, picture, Title, Content, inside = false], i): OnePost => ({
    Id: newId(),
    club: clubs.find(({ name }) => name === club)!.Id,
    Flag,
    Title,
    Content,
    CreateTime: schoolDay(-1 - i, `${16 + (i % 2)}:${10 + ((i * 7) % 50)}`),
    picture: picture ? `/notice-${picture}.svg` : '',
    inside,
  }))
  // Only the stored list is reordered. The ties are made from the original order, on which their
  // positions depend.
  return {
    // Newest applications first.
    clubs: [...clubs.slice(lines.length), ...clubs.slice(0, lines.length)],
    ties: tiesOf(clubs),
    posts: told,
    ratios: [
      { ActiveType: 1, Percentage: '20.0' },
      { ActiveType: 2, Percentage: '10.0' },
    ],
    /** Attendance recorded by users, keyed by club and day. */
    attended: new Map<string, Map<string, number>>(),
    grades: new Map<string, { AssessType: number; IsActive: boolean }>(),
  }
})

export const clubById = (id: string) => state.clubs.find((one) => one.Id === id)
/**
 * Both tests are needed: the status rules out open and refused requests, the flag rules out those
 * who have left.
 */
export const isMember = (one: Tie) => one.status === 2 && one.flag <= 3
/**
 * The result is a new array holding the stored ties themselves, so changing an element changes the
 * state.
 */
export const membersOf = (club: string) => state.ties.filter((one) => one.club === club && isMember(one))
export const belongsTo = (club: string, who: Person) => membersOf(club).some((one) => one.user === who.UserId)
/**
 * Tutors lead without having a tie. Among pupils, core members count as well as the president.
 */
export const leads = (club: OneClub, who: Person) =>
  club.tutors.includes(who.UserId) || membersOf(club.Id).some((one) => one.user === who.UserId && one.flag > 1)

/** Updates a pupil's role after a change of office. It takes effect at the next sign-in. */
export function renewRole(user: string) {
  // The role is worked out afresh from all approved clubs, so losing one office doesn't remove a
  // role that another club still justifies. President outranks core member: someone who is 3 in
  // one club and 2 in another gets '003,004'. Staff keep their roles. Call this after the tie or
  // club status has changed, not before.
  const who = personById(user)
  if (!who.IsStudent) return
  const own = state.ties.filter((one) => one.user === user && isMember(one) && clubById(one.club)?.status === 2)
  const holds = (flag: number) => own.some((one) => one.flag === flag)
  who.roles.league = holds(3) ? '003,004' : holds(2) ? '003,005' : '003'
}

/**
 * Members are counted from the ties, so open applications and former members don't add to
 * MemberCount. A club without a president gets an empty name.
 */
export function clubRow(club: OneClub): Club {
  const members = membersOf(club.Id)
  const president = members.find((one) => one.flag === 3)
  // The row has room for two tutors, and a missing one becomes an empty string.
  const [first, second] = club.tutors.map((id) => personById(id).UserName)
  return {
    Id: club.Id,
    LeagueName: club.name,
    LogoImg: club.logo,
    LeagueTypeName: types.find(({ Id }) => Id === club.type)?.LeagueTypeName ?? '',
    TutorUserName: first ?? '',
    TutorUserName2: second ?? '',
    ScopeNum: club.size,
    Content: club.about,
    LeagudDateList: club.slots.map((slot) => ({
      WeekDay: slot.WeekDay,
      StartTime: `2024-01-01T${slot.StartTime}:00`,
      EndTime: `2024-01-01T${slot.EndTime}:00`,
      PlaceName: places.find(({ Id }) => Id === club.place)?.name ?? '',
    })),
    ApprovalStatus: club.status,
    IsStopRecruit: club.stopped,
    Flag: club.kind,
    CreateUserName: personById(club.creator).UserName,
    SheZhangName: president ? personById(president.user).UserName : '',
    MemberCount: members.length,
    ApplyTime: club.applied,
  }
}

/**
 * Includes the full row of the club, which goes through the ties again for each member. The tie
 * must refer to an existing club.
 */
export function memberRow(one: Tie): Member {
  const who = personById(one.user)
  return {
    Id: one.Id,
    UserId: one.user,
    UserName: who.UserName,
    UserCode: who.UserCode,
    ClassName: who.DepartName,
    Flag: one.flag,
    IsManage: one.flag === 2 || one.flag === 3,
    ApplyStatus: one.status,
    ApplyTime: one.applied,
    UpdateTime: one.updated,
    LeagueId: one.club,
    LeagueInfo: clubRow(clubById(one.club)!),
  }
}

/**
 * getDay gives 0 for Sunday, while the slots count Monday to Sunday as 1 to 7.
 */
const weekdayOf = (date: Date) => date.getDay() || 7

/** The codes of one day, or undefined if none were recorded. Past meetings of the last two months have some. */
export function attendanceOn(club: OneClub, day: string) {
  const date = readDate(day)!
  // Formatting the parsed date gives the same key that recordAttendance writes. Both must keep
  // this form, or recorded codes would no longer be found.
  const key = `${club.Id} ${formatDate('y-m-d', date)}`
  const stored = state.attended.get(key)
  const met =
    club.status === 2 &&
    date < addDays(now(), -1) &&
    date > addDays(now(), -60) &&
    club.slots.some((slot) => slot.WeekDay === weekdayOf(date))
  // Callers tell undefined, meaning no attendance that day, from an empty list, meaning a club
  // without members.
  if (!stored && !met) return undefined
  // Now and then somebody is ill, excused or missing.
  const usual = (id: number) => [5, 1, 4][(id * 13 + date.getDate() * 7) % 19] ?? 0
  // Lists the present members, even for a past day. A recorded code wins, including 0, then the
  // generated one. User 1 on the 9th gives (13 + 63) % 19 = 0 and so code 5; remainders above 2
  // give 0. The same user and day repeat the same code on each call.
  return membersOf(club.Id).map(({ user }) => ({
    UserId: user,
    UserName: personById(user).UserName,
    AttendType: stored?.get(user) ?? (met ? usual(Number(user)) : 0),
  }))
}

/** Sets the code of these members on a day. The others keep theirs. */
export function recordAttendance(club: OneClub, day: string, users: string[], code: number) {
  // Starting from the codes shown so far stores the generated ones too, so the members not named
  // here keep what was on display.
  const before = attendanceOn(club, day) ?? []
  const codes = new Map(before.map((one) => [one.UserId, one.AttendType]))
  users.forEach((id) => codes.set(id, code))
  state.attended.set(`${club.Id} ${formatDate('y-m-d', day)}`, codes)
}

/**
 * Relies on terms() listing the present term first. The id is made a string because gradeOf
 * compares it strictly with the requested term.
 */
export const presentTerm = () => String(terms()[0]!.Id)

/** A member's grade in a term. In the present term nobody has one at first. */
export function gradeOf(club: string, term: string, user: string) {
  // Any other term counts as past and gets a grade from the sum of both ids. User 7 in term 3
  // gives 10 % 6 = 4, so type 2 and not active; a sum of 12 gives type 1 and active.
  const [id, past] = [Number(user) + Number(term), term !== presentTerm()]
  const usual = past
    ? { AssessType: [1, 1, 1, 2, 2, 3][id % 6]!, IsActive: id % 6 === 0 }
    : { AssessType: 0, IsActive: false }
  return state.grades.get(`${club} ${term} ${user}`) ?? usual
}
