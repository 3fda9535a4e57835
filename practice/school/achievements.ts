import type { Achievement } from '../../frame/achievements'
import { formatDate, readDate } from '../../frame/date'
import { moment, newId, now, rightNow, seeded } from './core'
import { daysBack } from './days'
import { teachingOf, terms } from './lessons'
import { personByAccount, personNamed, staff, type Person } from './people'

// Achievements of teachers. One page submits and approves them, another shows them in the teacher's file.

/** The kinds of achievements by their codes. */
export const achievementKinds = [
  '课题研究',
  '出版专著',
  '发表论文',
  '评优评先',
  '参编书籍',
  '课例获奖',
  '业务比赛获奖',
  '指导学生获奖',
  '自制学具',
  '自制教具',
  '自制课件',
  '指导青年教师',
  '其他',
].map((ConfigDesc, i) => ({ Id: i + 1, ConfigCode: String(i + 1).padStart(3, '0'), ConfigDesc }))

/** Decision of an approver: 0 none yet, 2 approved, 3 refused. */
export interface Step {
  UserId: string
  CurrentNode: number
  CreateTime: string
}

export interface Claim extends Achievement {
  Id: string
  UserId: string
  ConfigCode: string
  /** 1 in progress, 2 approved, 3 refused. */
  CurrentNode: number
  CreateTime: string
  steps: Step[]
  /** Paths of photos: of the certificate, and of the achievement itself. */
  proofs: string[]
  shown: string[]
}

/** The approvers in their order. Nobody approves their own achievement. */
const approversOf = ({ UserId }: Person) =>
  ['section', 'leader'].map(personByAccount).filter((approver) => approver.UserId !== UserId)

type Facts = Omit<Claim, 'Id' | 'UserId' | 'CurrentNode' | 'CreateTime' | 'steps'>

const newClaim = (who: Person, facts: Facts, CreateTime = rightNow()): Claim => ({
  ...facts,
  Id: newId(),
  UserId: who.UserId,
  CurrentNode: 1,
  CreateTime,
  steps: approversOf(who).map(({ UserId }) => ({ UserId, CurrentNode: 0, CreateTime: '' })),
})

/** The approver whose turn it is. */
export const handlerOf = ({ CurrentNode, steps }: Claim) =>
  CurrentNode === 1 ? steps.find((step) => step.CurrentNode === 0) : undefined

/** The next approver approves (2) or refuses (3). Only the level set by the last one counts. */
export function decide(claim: Claim, node: 2 | 3, level: string, CreateTime = rightNow()) {
  Object.assign(handlerOf(claim)!, { CurrentNode: node, CreateTime })
  if (node === 2 && handlerOf(claim)) return
  claim.CurrentNode = node
  if (node === 2) claim.ConfirmLevelName = level
}

type Told = [code: string, name: string, unit: string]

/** Parses the fields of one kind of achievement from a line of seed data. */
function factsOf([code, name, unit]: Told, who: Person, daysAgo: number): Facts {
  const date = moment(-daysAgo)
  const number = 1000 + Number(who.UserId)
  const facts = { ConfigCode: code, proofs: ['achieve/certificate.svg'], shown: [] }
  if (code === '001')
    return {
      ...facts,
      ResultProject: name,
      ProjectUnit: unit,
      ListItemTime: moment(-daysAgo - 400, '09:00'),
      OverItemTime: moment(-daysAgo, '16:30'),
      HostList: [{ UserName: who.UserName }],
      ParticipantList: ['许文静', '欧阳若曦', '彭思远'].flatMap((UserName) =>
        UserName === who.UserName ? [] : { UserName },
      ),
    }
  if (['002', '003', '005'].includes(code))
    return {
      ...facts,
      ResultProject: name,
      BookNumber: code === '003' ? `CN 32-${number}/G4` : `ISBN 978-7-5499-${number}-2`,
      PressName: unit,
      PressTime: date,
      proofs: ['achieve/cover.svg'],
    }
  return {
    ...facts,
    ...(code === '004' ? { HonorName: name } : { ResultProject: name }),
    AuthorizedUnit: unit,
    WinningTime: date,
    shown: ['009', '010', '011'].includes(code) ? ['achieve/material.svg'] : [],
  }
}

// Achievements of this term by subject, each with its level, and how long ago it was, as a part of the elapsed term.
const earlier: [told: (subject: string) => Told, level: string, part: number][] = [
  [(subject) => ['001', `小学${subject}课堂学习支架的设计与运用研究`, '市教育科学研究院'], '市级', 0.6],
  [(subject) => ['003', `让学习单成为${subject}课堂的脚手架`, '小学教学参考'], '省级', 0.35],
  [() => ['004', '区优秀教师', '区教育局'], '县(区)级', 0.75],
  [(subject) => ['006', `小学${subject}“让学习真实发生”展示课`, '市教师发展中心'], '市级', 0.5],
  [(subject) => ['007', `小学${subject}青年教师基本功大赛`, '区教师发展中心'], '县(区)级', 0.25],
  [(subject) => ['008', `“${subject}小达人”区级展评`, '区教育局'], '县(区)级', 0.2],
  [(subject) => ['011', `${subject}复习课互动课件`, '区电化教育馆'], '县(区)级', 0.55],
]

// Recent ones: person, achievement, days ago, and number of approvals. -1 means refused by the first approver.
// prettier-ignore
const recent: [name: string, told: Told, daysAgo: number, agreed: number][] = [
  ['谭雪莹', ['008', '合唱《春天的约定》获市中小学合唱比赛一等奖', '市教育局'], 2, 2],
  ['范文涛', ['009', '扑克牌大小的编程学习卡', '区电化教育馆'], 4, 2],
  ['欧阳若曦', ['005', '一年级入学适应：给新老师的三十个建议', '江苏凤凰教育出版社'], 7, 2],
  ['钟建国', ['007', '市小学体育教师基本功比赛', '市教师发展中心'], 10, 2],
  ['唐嘉怡', ['006', '《慈母情深》第一课时', '市教师发展中心'], 1, 0],
  ['田晓东', ['010', '可拼接的长方体表面积演示教具', '区电化教育馆'], 1, 0],
  ['韩雪', ['001', '低年级童谣识字教学的实践研究', '区教育科学研究室'], 2, 0],
  ['任天宇', ['009', '简易水循环观察箱', '市青少年科技中心'], 3, 0],
  ['蔡文娟', ['012', '区“青蓝工程”优秀指导教师', '区教师发展中心'], 4, 0],
  ['彭思远', ['006', '《赵州桥》群文阅读', '省教育学会小学语文教学专业委员会'], 5, 0],
  ['许文静', ['005', '小学语文整本书阅读指导：五年级分册', '江苏凤凰教育出版社'], 6, 0],
  ['范文涛', ['011', '“生活中的数据”互动课件', '市电化教育馆'], 6, 1],
  ['唐嘉怡', ['013', '市“书香家庭”', '市全民阅读办公室'], 8, 1],
  ['萧振宇', ['002', '让数学看得见：小学数学可视化教学二十讲', '教育科学出版社'], 9, 1],
  ['唐嘉怡', ['012', '校“师徒结对”优秀指导教师', '青木实验学校'], 12, -1],
]

function seeds() {
  const behind = (Number(now()) - Number(readDate(terms()[0]!.from))) / 864e5
  const before = staff().flatMap((who) => {
    const subject = teachingOf(who)[0]?.SubjectName
    return earlier.flatMap(([told, level, part], i) => {
      if (!subject || (who.account !== 'teacher' && (Number(who.UserId) + i) % 3)) return []
      const days = Math.max(1, Math.floor(behind * (part + (Number(who.UserId) % 20) / 100)))
      const claim = newClaim(who, factsOf(told(subject), who, days), moment(-days, '10:20'))
      while (handlerOf(claim)) decide(claim, 2, level, moment(-days, '15:40'))
      return claim
    })
  })
  const lately = recent.map(([name, told, daysAgo, agreed]) => {
    const who = personNamed(name)
    const claim = newClaim(who, factsOf(told, who, daysAgo + 10), daysBack(daysAgo - 1, '09:15'))
    const at = daysBack(daysAgo - 1, '16:05')
    if (agreed < 0) decide(claim, 3, '', at)
    for (let i = 0; i < agreed; i += 1) decide(claim, 2, '市级', at)
    return claim
  })
  return [...lately, ...before].sort((a, b) => b.CreateTime.localeCompare(a.CreateTime))
}

const state = seeded(() => ({ claims: seeds() }))
/** Newest first. */
export const claims = () => state.claims
export const addClaim = (who: Person, facts: Facts) => state.claims.unshift(newClaim(who, facts))

/** Day of the last decision, as "y-m-d". */
const decidedOn = ({ steps }: Claim) => formatDate('y-m-d', steps[steps.length - 1]!.CreateTime)

export const achievedBy = (who: Person) =>
  claims()
    .filter(({ UserId, CurrentNode }) => UserId === who.UserId && CurrentNode === 2)
    .map((claim) => ({ ...claim, agreed: decidedOn(claim) }))
