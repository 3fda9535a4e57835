import { two } from '../../frame/date'
import { moduleCatalog } from '../../frame/modules'
import { now, Refusal, seeded } from './core'

export interface Person {
  UserId: string
  /** Account to sign in with, and the staff or student number. */
  account: string
  UserCode: string
  UserName: string
  IsStudent: boolean
  /** Department, or class of a pupil. */
  Depart: string
  DepartName: string
  /** Position: 1 head, 2 deputy head, 3 director, 4 group leader, 5 section leader, 6 teacher. */
  Administrative: number
  UserState: number
  UserType: number
  /** 1 female, 2 male. */
  SexType: number
  Birth: string
  Phone: string
  Email: string
  HeadImg: string
  /** May approve substitutes for lunch duty. */
  IsMiddayCheck: boolean
  /** Role value for each module page. */
  roles: Record<string, string>
}

export const password = '123456'

// The people of each department. The first one is its head.
const staffByDepartment: [name: string, people: string][] = [
  ['校长室', '陈国栋 林雅琴 赵文博'],
  ['教务处', '周敏 黄志强 吴晓燕 徐建华 孙丽娟 马骏'],
  ['德育处', '朱海燕 胡伟 郭静怡 何明远'],
  ['总务处', '高峰 罗秀英 郑大海 梁慧 谢长江'],
  ['语文组', '宋玉兰 唐嘉怡 许文静 韩雪 冯子墨 邓丽华 曹雨桐 彭思远 欧阳若曦 曾淑芬'],
  ['数学组', '萧振宇 田晓东 董洁 潘志远 袁立新 蔡文娟 蒋正阳 余梦瑶 杜少华'],
  ['英语组', '叶婉清 程佳琪 魏子涵 苏晓彤 吕思敏 丁一凡 沈佳宜'],
  ['综合组', '任天宇 姚远 卢晓峰 傅雅文 钟建国 汪洋 姜晓梅 崔浩然 谭雪莹 陆子昂 范文涛 石磊 龙飞 白露'],
  ['校医室', '邱月红'],
]

// The head teacher and the pupils of each class. Each grade has two classes.
const pupilsByClass: [head: string, pupils: string][] = [
  ['欧阳若曦', '周宇航 白若溪 崔子健 康雨婷 毛俊宇 邱诗雅 秦浩博 江心妍'],
  ['韩雪', '王梓涵 谢博文 唐静姝 韩子睿 冯欣妍 于嘉豪 董思颖 萧景行'],
  ['冯子墨', '张雨泽 程若彤 曹明哲 袁可欣 邓子豪 许诗雨 傅承宇 沈语嫣'],
  ['邓丽华', '刘欣怡 曾俊熙 彭佳琳 吕天佑 苏梦洁 卢子昊 蒋雨婷 蔡文轩'],
  ['蔡文娟', '陈思琪 贾宇轩 丁语彤 魏俊峰 薛雅婷 叶子晨 阎诗颖 余浩轩'],
  ['余梦瑶', '杨浩宇 潘欣悦 杜景天 戴若兰 夏明宇 钟雨欣 汪子谦 田佳慧'],
  ['曹雨桐', '赵一诺 任俊凯 姜思彤 范承泽 方诗涵 石俊鑫 姚梦琪 谭宇晗'],
  ['彭思远', '黄诗涵 廖子墨 邹雅欣 熊浩然 金语桐 陆明轩 郝佳怡 孔令辰'],
  ['许文静', '李子轩 沈雨彤 郑浩南 林诗琪 何俊杰 罗心怡 梁宇辰 宋雅琪'],
  ['潘志远', '吴佳慧 史文博 顾欣然 侯宇泽 邵雅静 孟子轩 龙思琪 万俊豪'],
  ['曾淑芬', '徐若溪 段明阳 雷诗语 钱子航 汤佳颖 尹浩天 黎雨菲 易承志'],
  ['杜少华', '孙睿哲 常欣蕾 武宇鹏 乔若琳 贺俊逸 赖雅萱 龚子宁 文思远'],
]

/** Test accounts by name, with a description for the start message. */
export const accounts: Record<string, [account: string, about: string]> = {
  周敏: ['admin', '各模块管理员'],
  陈国栋: ['leader', '校长，负责审批'],
  林雅琴: ['signer', '副校长，签发公文'],
  宋玉兰: ['section', '语文组长'],
  许文静: ['head', '五年级(1)班班主任'],
  唐嘉怡: ['teacher', '教师'],
  田晓东: ['teacher2', '教师'],
  罗秀英: ['logistics', '总务，管物品和场馆'],
  谢长江: ['driver', '司机'],
  李子轩: ['student', '学生及家长'],
  沈雨彤: ['student2', '学生，社团社长'],
}

/** Head images, for people who have chosen one. */
const faces: Record<string, number> = { 周敏: 8, 陈国栋: 7, 宋玉兰: 4, 唐嘉怡: 2, 李子轩: 5 }
const headImage = (name: string) => (faces[name] ? `face-${faces[name]}.svg` : '')

/**
 * Role values of one page by account. "head" also stands for the other head teachers, "staff" and "pupil" for everybody
 * else.
 */
export type Roles = Record<string, string>

/** Role values by page. Each page exports its own. */
export const roleTables: Record<string, Roles> = {}

const rolesOf = (account: string, groups: string[]) =>
  Object.fromEntries(
    moduleCatalog.map(({ page }) => {
      const roles = roleTables[page] ?? { staff: '001' }
      const holder = [account, ...groups].find((one) => one in roles)
      return [page, holder ? roles[holder]! : '-1']
    }),
  )

const isFemale = (name: string) =>
  /[琴敏燕娟怡英慧兰静雪丽桐曦芬洁瑶清琪彤宜涵梅莹露红欣诗雅婷颖妍嫣诺若菲琳]/.test(name)

/** Fields that staff and pupils share. The phone numbers are not real. */
function personOf(UserName: string, UserCode: string, UserId: number, groups: string[], age: number) {
  const account = accounts[UserName]?.[0] ?? UserCode.toLowerCase()
  return {
    UserId: String(UserId),
    account,
    UserCode,
    UserName,
    UserState: 0,
    SexType: isFemale(UserName) ? 1 : 2,
    Birth: `${now().getFullYear() - age}-${two((UserId % 12) + 1)}-${two(((UserId * 7) % 28) + 1)}T00:00:00`,
    Phone: `1110000${String(UserId).padStart(4, '0')}`,
    HeadImg: headImage(UserName),
    IsMiddayCheck: account === 'leader',
    roles: rolesOf(account, groups),
  }
}

function everybody(): Person[] {
  const staff = staffByDepartment.flatMap(([DepartName, names], d) =>
    names.split(' ').map((UserName, i): Person => {
      const leading = d === 0 ? (i === 0 ? 1 : 2) : i > 0 ? 6 : d < 4 ? 3 : d === 7 ? 4 : 5
      const groups = pupilsByClass.some(([head]) => head === UserName) ? ['head', 'staff'] : ['staff']
      const code = `T${d + 1}${two(i + 1)}`
      const who = personOf(UserName, code, 100 + d * 20 + i, groups, 54 - leading - ((i * 5) % 23))
      return {
        ...who,
        IsStudent: false,
        Depart: String(d + 1),
        DepartName,
        Administrative: leading,
        UserType: 2,
        Email: `${who.account}@qingmu.test`,
      }
    }),
  )
  const students = classes.flatMap(({ ClassId, ClassName, GradeId }, c) =>
    pupilsByClass[c]![1].split(' ').map((UserName, i): Person => {
      const number = c * 8 + i
      return {
        // Made of grade, class and position. A number with the year of entry would change each September.
        ...personOf(UserName, `S${GradeId}0${(c % 2) + 1}${two(i + 1)}`, 900 + number, ['pupil'], 6 + Number(GradeId)),
        IsStudent: true,
        Depart: ClassId,
        DepartName: ClassName,
        Administrative: 0,
        UserType: 1,
        Email: '',
      }
    }),
  )
  return [...staff, ...students]
}

export const schoolName = '青木实验学校'

export const grades = ['一', '二', '三', '四', '五', '六'].map((n, i) => ({
  GradeId: String(i + 1),
  GradeName: `${n}年级`,
}))
export const classes = grades.flatMap((grade, g) =>
  [1, 2].map((n) => ({ ClassId: String(100 + g * 2 + n), ClassName: `${grade.GradeName}(${n})班`, ...grade })),
)

const school = seeded(() => ({ people: everybody() }))

export const people = () => school.people
export const staff = () => school.people.filter((one) => !one.IsStudent)

export const pupils = (ClassId?: string) =>
  school.people.filter((one) => one.IsStudent && (!ClassId || one.Depart === ClassId))

export function personById(id: string) {
  const found = school.people.find((one) => one.UserId === String(id))
  if (!found) throw new Refusal('未找到该用户')
  return found
}

export function personByAccount(account: string) {
  const found = school.people.find((one) => one.account === account)
  if (!found) throw new Error(`no account ${account}`)
  return found
}

export const personNamed = (name: string) => {
  const found = school.people.find((one) => one.UserName === name)
  if (!found) throw new Error(`nobody is called ${name}`)
  return found
}

export const headTeacherOf = (ClassId: string) =>
  personNamed(pupilsByClass[classes.findIndex((one) => one.ClassId === ClassId)]![0])
/** The class of a head teacher. */
export const classLedBy = (who: Person) => classes.find(({ ClassId }) => headTeacherOf(ClassId) === who)

/** Parents sign in with the pupil's account. */
export function parentOf(pupil: Person) {
  const given = '建军 志刚 海涛 晓明 永强 国平 文斌 立群'.split(' ')
  const id = Number(pupil.UserId)
  return { name: `${pupil.UserName[0]}${given[id % given.length]}`, phone: `1110001${String(id).padStart(4, '0')}` }
}

/** A people list for the client's person pickers. */
export const userRows = (rows = staff()) =>
  rows.map(({ Depart, UserCode, UserId, UserName, DepartName, Administrative }) => ({
    Depart,
    UserCode,
    UserId,
    UserName,
    DepartName,
    Administrative,
  }))
