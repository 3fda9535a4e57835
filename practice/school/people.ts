import { moduleCatalog } from '../../frame/modules'
import { seeded } from './core'

export interface Person {
  UserId: string
  /** Account to sign in with, and the staff or student number. */
  account: string
  UserCode: string
  UserName: string
  IsStudent: boolean
  Depart: string
  DepartName: string
  /** Position: 1 head, 2 deputy head, 3 director, 4 group leader, 5 section leader, 6 teacher. */
  Administrative: number
  UserState: number
  UserType: number
  Email: string
  HeadImg: string
  /** Role value a module page. */
  roles: Record<string, string>
}

export const password = '123456'

// Of each department: its people, the first of them leading it.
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

const classNames = ['一', '二', '三', '四', '五', '六'].flatMap((grade) => [1, 2].map((n) => `${grade}年级(${n})班`))
const pupils = '李子轩 王梓涵 张雨泽 刘欣怡 陈思琪 杨浩宇 赵一诺 黄诗涵 周宇航 吴佳慧 徐若溪 孙睿哲'.split(' ')

/** People who hold more than a plain colleague, by account. */
const accounts: Record<string, string> = {
  周敏: 'admin',
  陈国栋: 'leader',
  林雅琴: 'signer',
  宋玉兰: 'section',
  唐嘉怡: 'teacher',
  田晓东: 'teacher2',
  李子轩: 'student',
}

/** Head images of those who have chosen one. */
const faces: Record<string, number> = { 周敏: 8, 陈国栋: 7, 宋玉兰: 4, 唐嘉怡: 2, 李子轩: 5 }
const headImage = (name: string) => (faces[name] ? `face-${faces[name]}.svg` : '')

/** Role values of one page by account; "staff" stands for every other colleague, "pupil" for every other student. */
export type Roles = Record<string, string>

/** By page: each brings its own. */
export const roleTables: Record<string, Roles> = {}

const rolesOf = (account: string, group: 'staff' | 'pupil') =>
  Object.fromEntries(
    moduleCatalog.map(({ page }) => {
      const roles = roleTables[page] ?? { staff: '001' }
      return [page, roles[account] ?? roles[group] ?? '-1']
    }),
  )

function everybody(): Person[] {
  const staff = staffByDepartment.flatMap(([DepartName, names], d) =>
    names.split(' ').map((UserName, i): Person => {
      const UserCode = `T${d + 1}${String(i + 1).padStart(2, '0')}`
      const account = accounts[UserName] ?? UserCode.toLowerCase()
      const leading = d === 0 ? (i === 0 ? 1 : 2) : i > 0 ? 6 : d < 4 ? 3 : d === 7 ? 4 : 5
      return {
        UserId: String(100 + d * 20 + i),
        account,
        UserCode,
        UserName,
        IsStudent: false,
        Depart: String(d + 1),
        DepartName,
        Administrative: leading,
        UserState: 0,
        UserType: 2,
        Email: `${account}@qingmu.test`,
        HeadImg: headImage(UserName),
        roles: rolesOf(account, 'staff'),
      }
    }),
  )
  const students = pupils.map((UserName, i): Person => {
    const UserCode = `S${2021 + i}${String(i + 1).padStart(3, '0')}`
    const account = accounts[UserName] ?? UserCode.toLowerCase()
    return {
      UserId: String(900 + i),
      account,
      UserCode,
      UserName,
      IsStudent: true,
      Depart: String(101 + i),
      DepartName: classNames[i]!,
      Administrative: 0,
      UserState: 0,
      UserType: 1,
      Email: '',
      HeadImg: headImage(UserName),
      roles: rolesOf(account, 'pupil'),
    }
  })
  return [...staff, ...students]
}

export const schoolName = '青木实验学校'
export const classes = classNames.map((ClassName, i) => ({ ClassId: String(101 + i), ClassName }))

const school = seeded(() => ({ people: everybody() }))

export const people = () => school.people
export const staff = () => school.people.filter((one) => !one.IsStudent)

export function personById(id: string) {
  const found = school.people.find((one) => one.UserId === String(id))
  if (!found) throw new Error(`nobody has the id ${id}`)
  return found
}

export function personByAccount(account: string) {
  const found = school.people.find((one) => one.account === account)
  if (!found) throw new Error(`no account ${account}`)
  return found
}

/** A module's people list, as the person pickers take it. */
export const userRows = (rows = staff()) =>
  rows.map(({ Depart, UserCode, UserId, UserName, DepartName, Administrative }) => ({
    Depart,
    UserCode,
    UserId,
    UserName,
    DepartName,
    Administrative,
  }))
