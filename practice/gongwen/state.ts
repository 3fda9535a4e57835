import { two } from '../../frame/date'
import { moment, newId, rightNow, seeded } from '../school/core'
import type { UploadedFile } from '../../module/gongwen/service'
import { personByAccount } from '../school/people'
import { attachment, uploaded } from './files'

/** A step that somebody has taken. */
interface Step {
  Id: string
  stage: number
  userId: string
  date: string
}

/** How one person has carried a document out. */
export interface Report {
  UndertakertId: string
  userId: string
  CreateTime: string
  HandlingOpinions: string
  ResultReport: string
  FileList: UploadedFile[]
  ExamineType: number
}

export interface Incoming {
  Id: string
  ReceiptTitle: string
  ReceiptNo: string
  ReceiptOffice: string
  ReceiptDate: string
  FinishDate: string
  files: UploadedFile[]
  ProgressType: number
  handlers: string[]
  IsNoPass: boolean
  IsUrge: boolean
  UpdateTime: string
  /** What the leader, then the undertaker wrote. */
  instruction: string
  opinion: string
  /** The newest first. */
  steps: Step[]
  reports: Report[]
}

export interface Internal {
  Id: string
  ManuscriptTitle: string
  FileNo: string
  DraftingDate: string
  ManuscriptText: string
  files: UploadedFile[]
  /** The current one first. */
  steps: Step[]
}

const step = (stage: number, userId: string, date = rightNow()): Step => ({ Id: newId(), stage, userId, date })

type Facts = Pick<Incoming, 'ReceiptTitle' | 'ReceiptNo' | 'ReceiptOffice' | 'ReceiptDate' | 'FinishDate' | 'files'>

/** Registered, and with the leader who is to instruct it. */
export const register = (facts: Facts, registrar: string, leader: string, date?: string): Incoming => ({
  ...facts,
  Id: newId(),
  ProgressType: 10,
  handlers: [leader],
  IsNoPass: false,
  IsUrge: false,
  UpdateTime: date ?? rightNow(),
  instruction: '',
  opinion: '',
  steps: [step(0, registrar, date)],
  reports: [],
})

/** Somebody has done his part: the document goes to the next stage and its handlers. */
export function moveOn(document: Incoming, by: string, stage: number, handlers: string[], date = rightNow()) {
  document.steps.unshift(step(document.ProgressType, by, date))
  Object.assign(document, { ProgressType: stage, handlers, IsNoPass: false, IsUrge: false, UpdateTime: date })
}

export const report = (userId: string, text: Partial<Report>): Report => ({
  UndertakertId: newId(),
  userId,
  CreateTime: rightNow(),
  HandlingOpinions: '',
  ResultReport: '',
  FileList: [],
  ExamineType: 0,
  ...text,
})

export const draft = (
  facts: Omit<Internal, 'Id' | 'steps'>,
  drafter: string,
  leader: string,
  date?: string,
): Internal => ({ ...facts, Id: newId(), steps: [step(0, leader, date), step(10, drafter, date)] })

/** The current step ends as `done`, and the next one begins. */
export function nextStep(document: Internal, done: number, next?: { stage: number; userId: string }, date?: string) {
  document.steps[0]!.stage = done
  if (next) document.steps.unshift(step(next.stage, next.userId, date))
}

const offices = ['青木区教育局', '青木区教育局安全科', '市教育科学研究院', '青木区卫生健康局', '青木街道办事处']
const matters =
  '新学期开学工作 校园安全检查 教师继续教育 义务教育质量监测 课后服务质量提升 学生体质健康测试 校园食品安全 防溺水宣传 青年教师教学比武 中小学生艺术展演 图书馆建设 困难学生资助 校车安全管理 心理健康教育 家长学校建设 网络安全自查'.split(
    ' ',
  )
const titles = [
  ...matters.map((matter) => `关于做好${matter}的通知`),
  ...matters.map((matter) => `关于报送${matter}总结材料的函`),
]
const longTitle =
  '关于转发《市教育局等六部门关于进一步加强中小学校幼儿园周边环境综合治理和学生上下学交通安全工作的实施意见》的通知'

// Every stage, and finished documents more than any other.
const stages = [10, 20, 30, 40, 50, 90, 90, 90]

function incoming(): Incoming[] {
  const id = (account: string) => personByAccount(account).UserId
  const [registrar, leader, signer] = [id('admin'), id('leader'), id('signer')]
  const [undertaker, ...others] = ['teacher', 'teacher2', 't504', 't604'].map(id) as [string, ...string[]]
  const reportOf = (userId: string, i: number) =>
    report(userId, {
      CreateTime: moment(-i - 1, '15:30'),
      HandlingOpinions: ['已按要求完成，材料齐全。', '表格第三项数据待总务处核实后补报。', ''][i % 3],
      ResultReport: [
        '共检查教室二十四间、功能室九间，发现隐患三处，均已整改。',
        '已召开年级组长会议布置，各班于本周内落实。',
      ][i % 2],
      FileList: i % 2 ? [] : [uploaded(attachment.underscores)],
    })

  const documents = [longTitle, ...titles].map((ReceiptTitle, i) => {
    const day = (hop: number) => moment(-i - 6 + hop, `${two(9 + hop)}:20`)
    const files =
      i % 4 === 3 ? Object.values(attachment) : [attachment.notice, attachment.fortyPages].slice(0, 1 + (i % 2))
    const document = register(
      {
        ReceiptTitle,
        ReceiptNo: `青教〔${120 - i}〕号`,
        ReceiptOffice: offices[i % offices.length]!,
        ReceiptDate: moment(-i - 6),
        FinishDate: moment(8 - i),
        files: files.map(uploaded),
      },
      registrar,
      leader,
      day(0),
    )
    const hops: [by: string, stage: number, handlers: string[]][] = [
      [leader, 20, [undertaker]],
      [undertaker, 30, others],
      ...others.map((one, n): [string, number, string[]] => {
        const left = others.slice(n + 1)
        return left.length ? [one, 30, left] : [one, 40, [leader]]
      }),
      [leader, 50, [signer]],
      [signer, 90, []],
    ]
    for (const [hop, [by, stage, handlers]] of hops.entries()) {
      if (document.ProgressType === stages[i % stages.length]) break
      if (stage === 20) document.instruction = '请按文件要求认真落实，按时上报。'
      if (by === undertaker) document.opinion = '<p>请各组对照附件<b>逐项自查</b>，周五前交汇总表。</p>'
      if (stage === 40) document.reports = others.map((one, n) => reportOf(one, n))
      if (stage === 50) for (const one of document.reports) one.ExamineType = 1
      moveOn(document, by, stage, handlers, day(hop + 1))
    }
    return document
  })

  const at = (stage: number) => documents.filter(({ ProgressType }) => ProgressType === stage)
  for (const stage of [10, 20, 30]) at(stage)[0]!.IsUrge = true
  // Refused at its review: back with the undertaker.
  const [, refused] = at(20)
  Object.assign(refused!, { IsNoPass: true, reports: [{ ...reportOf(others[0]!, 1), ExamineType: 2 }] })
  // Handed in again: what was decided before stands beside what is new.
  const [again] = at(40)
  again!.reports[0]!.ExamineType = 1
  again!.reports[1]!.ExamineType = 2
  return documents
}

function internal(): Internal[] {
  const [drafter, leader, signer] = ['admin', 'leader', 'signer'].map((one) => personByAccount(one).UserId) as [
    string,
    string,
    string,
  ]
  const subjects =
    '教研组长聘任 期末工作安排 校庆筹备方案 作息时间调整 教师节表彰 运动会组织方案 食堂招标 班主任考核办法'
  return subjects.split(' ').flatMap((subject, i) =>
    [`关于${subject}的决定`, `关于征求${subject}意见的通知`].map((ManuscriptTitle, n) => {
      const at = (hop: number) => moment(hop - 2 * i - n - 3, '10:10')
      const document = draft(
        {
          ManuscriptTitle,
          FileNo: `青木校发〔${60 - 2 * i - n}〕号`,
          DraftingDate: moment(-2 * i - n - 3),
          ManuscriptText: `${subject}事宜已经行政会议讨论通过，现印发各处室、各年级组执行。`,
          files: [uploaded(n ? attachment.underscores : attachment.notice)],
        },
        drafter,
        leader,
        at(0),
      )
      // In review, in sign-off, refused, and most of them finished.
      const kind = (2 * i + n) % 6
      if (kind === 2) nextStep(document, 2)
      if (kind === 1 || kind > 2) nextStep(document, 0, { stage: 1, userId: signer }, at(1))
      if (kind > 2) nextStep(document, 70, { stage: 90, userId: signer }, at(2))
      return document
    }),
  )
}

export const documents = seeded(() => ({ incoming: incoming(), internal: internal() }))
