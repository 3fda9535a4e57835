import { readDate, two } from '../../frame/date'
import { newId, rightNow, seeded } from '../school/core'
import { schoolDay } from '../school/days'
import type { UploadedFile } from '../../module/gongwen/service'
import { personByAccount } from '../school/people'
import { attachment, letter, uploaded } from './files'

/** A step of a document, completed or current. */
interface Step {
  Id: string
  stage: number
  userId: string
  date: string
}

/** A sub-undertaker's report. */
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

/** A newly registered document, which waits for the leader's instruction. */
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

/** Completes the current stage and passes the document to the handlers of the next one. */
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

/** Ends the current step with the stage `done` and adds the next one. */
export function nextStep(document: Internal, done: number, next?: { stage: number; userId: string }, date?: string) {
  document.steps[0]!.stage = done
  if (next) document.steps.unshift(step(next.stage, next.userId, date))
}

const offices: Record<string, string> = {
  学教: '学林区教育局',
  学教发: '学林区教师发展中心',
  学卫: '学林区卫生健康局',
  学市监: '学林区市场监督管理局',
  学街办: '学林街道办事处',
  青教科: '青木市教育科学研究院',
}
// prettier-ignore
const matters: [office: keyof typeof offices, title: string][] = [
  ['学教', '关于转发《市教育局等六部门关于进一步加强中小学校幼儿园周边环境综合治理和学生上下学交通安全工作的实施意见》的通知'],
  ['学教', '关于开展教学常规专项视导的通知'],
  ['学教', '关于报送课后服务工作情况的函'],
  ['学教', '关于做好办学资料电子建档工作的通知'],
  ['青教科', '关于做好义务教育质量监测的通知'],
  ['学市监', '关于开展校园食品安全自查的通知'],
  ['学教发', '关于举办青年教师教学比武的通知'],
  ['学卫', '关于做好校园传染病防控工作的通知'],
  ['学街办', '关于配合整治校园周边停车秩序的函'],
  ['学教发', '关于组织教师参加继续教育的通知'],
  ['学教', '关于开展校园安全隐患排查的通知'],
  ['学教', '关于核查学籍信息的函'],
  ['学教', '关于举办中小学生艺术展演的通知'],
  ['学教', '关于推荐优秀班主任的通知'],
  ['学卫', '关于开展学生视力筛查的通知'],
  ['学教', '关于加强学校图书馆建设的意见'],
  ['学教', '关于做好困难学生资助工作的通知'],
  ['青教科', '关于征集优秀教学案例的通知'],
  ['学教', '关于规范校车使用管理的通知'],
  ['学教发', '关于选派教师跟岗交流的通知'],
  ['学街办', '关于联合举办家庭教育讲座的函'],
  ['学教', '关于报送网络安全自查情况的函'],
  ['青教科', '关于开展课题中期检查的通知'],
  ['学教', '关于开展学生体质健康测试的通知'],
  ['学教', '关于规范教辅材料管理的通知'],
  ['学教', '关于做好教师资格定期注册工作的通知'],
  ['学卫', '关于开展急救知识培训的通知'],
  ['学教发', '关于公布学科带头人培养对象名单的通知'],
  ['学教', '关于做好教育事业统计工作的通知'],
  ['学教', '关于开展劳动教育实践活动的通知'],
  ['青教科', '关于开展语言文字规范化工作的通知'],
  ['学街办', '关于招募社区小志愿者的函'],
  ['学教', '关于核定教职工编制情况的函'],
]

/** Document numbers start anew each year. */
function numbered(office: string, day: string) {
  const date = readDate(day)!
  const year = date.getFullYear()
  return `${office}〔${year}〕${Math.floor((Number(date) - Number(new Date(year, 0, 1))) / 864e5) + 1}号`
}

// Every stage, and finished documents more than any other.
const stages = [10, 20, 30, 40, 50, 90, 90, 90]

function incoming(): Incoming[] {
  const id = (account: string) => personByAccount(account).UserId
  const [registrar, leader, signer] = [id('admin'), id('leader'), id('signer')]
  const [undertaker, ...others] = ['teacher', 'teacher2', 't504', 't604'].map(id) as [string, ...string[]]
  const reportOf = (userId: string, i: number) =>
    report(userId, {
      CreateTime: schoolDay(-i - 1, '15:30'),
      HandlingOpinions: ['已按要求完成，材料齐全。', '附表第三项待总务处核实后补报。', ''][i % 3],
      ResultReport: ['已对照文件逐项落实，情况见附件。', '已召开年级组长会议布置，各班于本周内落实。'][i % 2],
      FileList: i % 2 ? [] : [uploaded(attachment.underscores)],
    })

  const documents = matters.map(([office, ReceiptTitle], i) => {
    const day = (hop: number) => schoolDay(-i - 6 + hop, `${two(9 + hop)}:20`)
    // One document has an attachment of every kind; the others have just their letter.
    const files = i === 3 ? Object.values(attachment) : [letter(ReceiptTitle)]
    const document = register(
      {
        ReceiptTitle,
        ReceiptNo: numbered(office, schoolDay(-i - 7)),
        ReceiptOffice: offices[office]!,
        ReceiptDate: schoolDay(-i - 6),
        FinishDate: schoolDay(8 - i),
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
      if (by === undertaker) document.opinion = '<p>请各组对照文件<b>逐项落实</b>，周五前把办理情况交给我汇总。</p>'
      if (stage === 40) document.reports = others.map((one, n) => reportOf(one, n))
      if (stage === 50) for (const one of document.reports) one.ExamineType = 1
      moveOn(document, by, stage, handlers, day(hop + 1))
    }
    return document
  })

  const at = (stage: number) => documents.filter(({ ProgressType }) => ProgressType === stage)
  for (const stage of [10, 20, 30]) at(stage)[0]!.IsUrge = true
  // Rejected in review and returned to the undertaker.
  const [, refused] = at(20)
  Object.assign(refused!, { IsNoPass: true, reports: [{ ...reportOf(others[0]!, 1), ExamineType: 2 }] })
  // Submitted again: some reports already have a decision.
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
    '教研组长聘任 教师外出培训管理办法 校庆筹备方案 课间活动安排 优秀教研组表彰 体育场馆开放方案 食堂供应商招标 班主任考核办法'
  return subjects.split(' ').flatMap((subject, i) =>
    [`关于${subject}的决定`, `关于征求${subject}意见的通知`].map((ManuscriptTitle, n) => {
      const at = (hop: number) => schoolDay(hop - 2 * i - n - 3, '10:10')
      const document = draft(
        {
          ManuscriptTitle,
          FileNo: numbered('青实校', at(0)),
          DraftingDate: at(0),
          ManuscriptText: n
            ? `现就${subject}征求各处室、各年级组意见，请于五个工作日内书面反馈校长办公室。`
            : `${subject}事宜已经行政会议讨论通过，现印发各处室、各年级组执行。`,
          files: [uploaded(letter(ManuscriptTitle))],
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
