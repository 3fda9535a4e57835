import type { Achievement } from '../../frame/achievements'
import { formatDate } from '../../frame/date'
import { moment, seeded } from './core'
import type { Person } from './people'

// What teachers have achieved: claimed on one page, read in the file of another.

/** The kinds of achievements by their codes. */
export const achievementKinds = [
  '课题研究',
  '出版专著',
  '发表论文',
  '荣誉称号',
  '参编书籍',
  '课例获奖',
  '业务比赛获奖',
  '指导学生获奖',
  '学具制作',
  '教具制作',
  '课件制作',
  '师徒结对',
  '其他奖励',
].map((ConfigDesc, i) => ({ Id: i + 1, ConfigCode: String(i + 1).padStart(3, '0'), ConfigDesc }))

export interface Achieved extends Achievement {
  UserId: string
  ConfigCode: string
  /** When it was agreed, as "y-m-d". */
  agreed: string
}

// Of a teacher by its code: name, level, unit or publisher, and days ago.
// prettier-ignore
const samples: [code: string, name: string, level: string, unit: string, daysAgo: number][] = [
  ['001', '小学语文整本书阅读的课堂支架研究', '市级', '市教育科学研究院', 80],
  ['003', '让学习单成为思考的脚手架', '省级', '小学教学参考', 45],
  ['004', '区优秀教师', '区级', '区教育局', 95],
  ['006', '《落花生》第二课时', '一等奖', '市教师发展中心', 60],
  ['007', '青年教师基本功大赛', '二等奖', '区教师发展中心', 30],
  ['008', '“小小演说家”区级展评', '一等奖', '区教育局', 25],
  ['011', '《秋天的雨》互动课件', '二等奖', '区电化教育馆', 70],
]

const state = seeded(() => ({ added: [] as Achieved[] }))
/** An achievement that has just been agreed. */
export const addAchieved = (one: Achieved) => state.added.push(one)

export function achievedBy(who: Person): Achieved[] {
  const own = samples.map(([ConfigCode, name, ConfirmLevelName, unit, daysAgo], i): Achieved => {
    const date = moment(-daysAgo - (Number(who.UserId) % 20))
    const printed = ConfigCode === '003'
    return {
      UserId: who.UserId,
      ConfigCode,
      agreed: formatDate('y-m-d', date),
      ConfirmLevelName,
      ...(ConfigCode === '004' ? { HonorName: name } : { ResultProject: name }),
      ...(ConfigCode === '001' && {
        ProjectUnit: unit,
        ListItemTime: moment(-daysAgo - 400, '09:00'),
        OverItemTime: date,
        HostList: [{ UserName: who.UserName }],
        ParticipantList: [{ UserName: '许文静' }, { UserName: '欧阳若曦' }],
      }),
      ...(printed && { BookNumber: `CN 32-${1000 + i}/G4`, PressName: unit, PressTime: date }),
      ...(!printed && ConfigCode !== '001' && { AuthorizedUnit: unit, WinningTime: date }),
    }
  })
  return [...state.added.filter(({ UserId }) => UserId === who.UserId), ...own]
}
