import { addDays, formatDate, readDate, type WeekSlot } from '../../frame/date'
import { moment, newId, now } from '../school/core'
import { daysBack, schoolDay } from '../school/days'
import { grades, personNamed, pupils } from '../school/people'
import { rooms } from '../school/rooms'

// Seed data: after-school activities.

export const activityTypes = ['体育健身', '艺术创作', '科技创新', '语言表达', '劳动实践'].map((TypeName, i) => ({
  Id: i + 1,
  TypeName,
}))

export interface HeldClass {
  Id: string
  ClassName: string
  tutor: string
  /** Id of its room; empty until it is planned. */
  place: string
  members: string[]
  /** Codes of the pupils, by day. */
  marks: Map<string, Map<string, number>>
  /** Days on which the tutor has signed in. */
  signed: Set<string>
  grades: Map<string, { Id: string; level: number; praised: boolean }>
}

export interface HeldActivity {
  Id: string
  teacher: string
  ActivityName: string
  type: number
  /** Places of each grade. */
  limits: Map<string, number>
  ActivityNum: number
  tools: { LearmToolName: string; Fee: number }[]
  /** Proposed as tutors. */
  teachers: string[]
  Content: string
  PlaceDemand: string
  DeviceDemand: string
  CreateTime: string
  /** 1 waits, 2 approved, 3 refused. */
  ApplyStatus: number
  /** What leaders think of it, by leader. */
  opinions: Map<string, number>
  /** Pupils register between these moments. */
  from: string
  to: string
  slots: WeekSlot[]
  pupils: string[]
  classes: HeldClass[]
}

export const dayOf = (time: string | Date) => formatDate('y-m-d', time)
/** 1 Monday to 7 Sunday. */
export const weekday = (day: string | Date) => readDate(day)!.getDay() || 7
export const meets = ({ slots }: HeldActivity, day: string) => slots.find(({ WeekDay }) => WeekDay === weekday(day))

type Class = [name: string, tutor: string, room: string, firstPupil: number, count: number]
type Line = [
  teacher: string,
  name: string,
  type: number,
  /** First and last grade, and the places of each. */
  grades: [number, number, number],
  /** Weekdays as offsets from today, so that there is an activity on any day. */
  days: number[],
  content: string,
  tool?: [string, number],
  /** Days from today on which the registration begins and ends. */
  window?: [number, number],
  classes?: Class[],
  /** Registered, but in no class yet: the first of them, and how many. */
  unplaced?: [number, number][],
]

// prettier-ignore
const approved: Line[] = [
  ['唐嘉怡', '小小播音员', 4, [5, 6, 20], [0, 3], '从绕口令、朗诵到校园新闻播报，练吐字、练胆量，每学期为红领巾广播站录制四期节目。', ['普通话训练手册', 18.5], [-40, -30], [['播音一班', '唐嘉怡', '录播教室', 64, 9], ['播音二班', '许文静', '', 80, 5]], [[73, 4], [85, 3]]],
  ['石磊', '阳光足球训练营', 1, [1, 6, 15], [0, 2], '基本功、小场对抗和规则学习。', ['足球袜、护腿板', 45], [-40, 3], [['足球一队', '石磊', '操场', 66, 12], ['足球二队', '龙飞', '操场', 24, 8]], [[64, 2]]],
  ['宋玉兰', '经典吟诵', 4, [3, 6, 12], [1], '用吟诵的方式亲近古诗文。', undefined, [-60, -50], [['吟诵班', '唐嘉怡', '图书馆学术报告厅', 34, 8]]],
  ['田晓东', '数学思维游戏', 3, [1, 4, 10], [2], '数独、七巧板、华容道，在游戏里发现规律。', ['七巧板', 12], [-2, 5], [['思维一班', '田晓东', '', 40, 6]]],
  ['谭雪莹', '童声合唱', 2, [1, 6, 12], [4], '学习科学的发声方法，排练两首二声部作品，参加学期末的校园音乐会。', undefined, [-2, 5]],
  ['范文涛', '创客编程与机器人搭建（中高年级）', 3, [4, 6, 10], [3], '图形化编程，完成一台会避障的小车。', ['机器人套件（押金）', 200], [-2, 5]],
  ['陆子昂', '扎染与手工布艺', 2, [2, 5, 8], [1], '学习捆扎、浸染和缝制，做一件带得回家的作品。', ['白棉布、染料', 36], [-2, 5]],
  ['姜晓梅', '校园小农场', 5, [1, 6, 6], [2], '播种、浇水、观察、收获，写一本种植日记。', undefined, [4, 10]],
  ['汪洋', '武术操', 1, [1, 3, 15], [4], '从抱拳礼和基本步型学起。', undefined, [-2, 5]],
  ['程佳琪', '英语绘本剧场', 4, [1, 3, 10], [5], '读一本绘本，排一出小戏。', undefined, [-2, 5]],
  ['任天宇', '天文观测小组', 3, [5, 6, 8], [5], '认识四季星空，学会使用望远镜。', undefined, [-2, 5]],
  ['白露', '葫芦丝入门', 2, [3, 6, 10], [6], '零基础学习葫芦丝，期末合奏一首曲子。', ['葫芦丝', 68], [-2, 5]],
]

// prettier-ignore
const waiting: Line[] = [
  ['田晓东', '数学桥牌社', 3, [4, 6, 10], [0, 2], '在桥牌中学习计算、推理与合作。\n每周两次，期末举行班级对抗赛。', ['桥牌', 15]],
  ['唐嘉怡', '校园小记者', 4, [3, 5, 8], [1], '采访、写稿、编报，每月出一期小报。', ['采访本', 6]],
  ['韩雪', '花样跳绳', 1, [1, 3, 20], [2], '从单摇到双人花样。', ['跳绳', 15]],
  ['崔浩然', '陶艺工坊', 2, [3, 6, 6], [1], '揉泥、拉坯、上釉。', ['陶泥', 50]],
  ['傅雅文', '小小理财师', 5, [4, 6, 10], [1], '记账、预算，办一次跳蚤市场。'],
  ['叶婉清', '英文歌曲社', 4, [4, 6, 12], [1], '唱英文歌，了解歌曲背后的故事。'],
  ['钟建国', '乒乓球', 1, [2, 6, 8], [2], '握拍、发球、推挡。', ['球拍', 60]],
  ['姚远', '身边的科学', 3, [3, 5, 10], [1], '用厨房里的材料做实验。'],
  ['龙飞', '篮球小将', 1, [4, 6, 12], [2], '运球、传球和投篮。'],
  ['傅雅文', '小小讲解员', 4, [4, 6, 6], [1], '为来校参观的客人讲解校园。'],
  ['邓丽华', '收纳与整理', 5, [1, 2, 12], [1], '整理书包、课桌和衣柜。'],
]

const refused: Line[] = [['唐嘉怡', '周末露营', 5, [1, 6, 30], [6], '在操场露营一晚。', ['帐篷', 300]]]

const idOf = (name: string) => personNamed(name).UserId
const some = (first: number, count: number) =>
  pupils()
    .slice(first, first + count)
    .map(({ UserId }) => UserId)

/** Most are present. */
const codeOf = (pupil: string, day: string) => [5, 2, 3, 4][(Number(pupil) * 7 + Number(day.slice(8)) * 5) % 23] ?? 1

/** What tutors have recorded in the last four weeks, today left out. */
function recorded(slots: WeekSlot[], members: string[]) {
  const days = Array.from({ length: 28 }, (_, i) => dayOf(addDays(now(), -i - 1)))
  return new Map(
    days
      .filter((day) => slots.some(({ WeekDay }) => WeekDay === weekday(day)))
      .map((day) => [day, new Map(members.map((id) => [id, codeOf(id, day)]))]),
  )
}

function classOf(slots: WeekSlot[], [ClassName, tutor, room, first, count]: Class): HeldClass {
  const members = some(first, count)
  const marks = room ? recorded(slots, members) : new Map<string, Map<string, number>>()
  return {
    Id: newId(),
    ClassName,
    tutor: idOf(tutor),
    place: room && String(rooms.find(({ name }) => name === room)!.Id),
    members,
    marks,
    signed: new Set(marks.keys()),
    grades: new Map(),
  }
}

export function firstActivities(): HeldActivity[] {
  const states: [Line[], number][] = [
    [waiting, 1],
    [approved, 2],
    [refused, 3],
  ]
  const leaders = ['林雅琴', '赵文博'].map(idOf)
  return states.flatMap(([table, ApplyStatus]) =>
    table.map((line, i) => {
      const [teacher, ActivityName, type, [first, last, places], days, Content, tool, window, classes = [], rest = []] =
        line
      const slots =
        ApplyStatus === 2
          ? days.map((day) => ({ WeekDay: weekday(schoolDay(day)), StartTime: '15:40', EndTime: '16:50' }))
          : []
      const held = classes.map((one) => classOf(slots, one))
      if (ActivityName === '经典吟诵')
        for (const [n, id] of held[0]!.members.entries())
          held[0]!.grades.set(id, { Id: newId(), level: (n % 3) + 1, praised: n === 3 })
      return {
        Id: newId(),
        teacher: idOf(teacher),
        ActivityName,
        type,
        limits: new Map(grades.slice(first - 1, last).map(({ GradeId }) => [GradeId, places])),
        ActivityNum: days.length,
        tools: tool ? [{ LearmToolName: tool[0], Fee: tool[1] }] : [],
        teachers: [...new Set([teacher, '许文静', '石磊'])].map(idOf),
        Content,
        PlaceDemand: type === 1 ? '操场或体育馆' : '普通教室一间',
        DeviceDemand: type === 1 ? '无' : '投影仪',
        CreateTime: daysBack(ApplyStatus === 1 ? Math.floor(i / 3) : 45 + i, `${17 - (i % 8)}:20`),
        ApplyStatus,
        opinions: new Map(leaders.slice(i % 3).map((leader, n) => [leader, (i + n) % 4 === 3 ? 3 : 1])),
        from: window ? moment(window[0], '08:00') : '',
        to: window ? moment(window[1], '17:00') : '',
        slots,
        pupils: [...held.flatMap(({ members }) => members), ...rest.flatMap(([from, count]) => some(from, count))],
        classes: held,
      }
    }),
  )
}

export const convention = `
<p>为了让每一位同学都能在课外活动中安全、快乐地成长，请你和家长一起阅读并遵守以下约定：</p>
<ol>
  <li><strong>按时参加。</strong>不迟到、不早退；有事提前向辅导教师请假。</li>
  <li><strong>注意安全。</strong>听从教师安排，不擅自离开活动场地。</li>
  <li><strong>爱护器材。</strong>用后归位，损坏及时报告。</li>
  <li><strong>友善合作。</strong>尊重同伴，互相帮助。</li>
  <li><strong>坚持到底。</strong>报名后无特殊情况，请坚持参加一个学期。</li>
</ol>
<p>活动结束后，请按约定的时间和地点离校。</p>`
