import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { storedFile } from '../school/files'
import { makePdf, type Text } from './pdf'

const chapters =
  '教职工考勤 请假审批 教学常规 集体备课 听课评课 作业布置 考试命题 学籍管理 班主任工作 家校联系 学生评优 困难学生资助 心理辅导 课后服务 校本课程 社团活动 图书借阅 实验室使用 体育器材 艺术展演 食堂卫生 饮用水管理 传染病防控 门卫值守 外来人员登记 校车接送 消防安全 用电安全 危险品保管 应急演练 财务报销 物资采购 固定资产 公章使用 公文处理 档案保管 网络安全 信息发布 节能减排 制度修订'.split(
    ' ',
  )

const chapter = (matter: string): Text => ({
  title: `${matter}制度`,
  paragraphs: [
    `第一条　为规范学校${matter}工作，明确各部门和教职工的职责，保证教育教学秩序，结合学校实际，制定本制度。`,
    `第二条　${matter}工作由分管校领导负总责，相关处室具体组织，年级组和教研组协助落实，做到事事有人管、件件有记录。`,
    '第三条　具体经办人应当在规定时间内完成登记、核对和上报。遇有特殊情况不能按时完成的，须提前一天向处室负责人说明。',
    '第四条　学校每学期组织两次检查，检查结果在教职工大会上通报，并作为年度考核和评先评优的依据之一。',
    '第五条　本制度自公布之日起施行，由校长办公室负责解释。',
  ],
})

const safety: Text = {
  title: '校园安全检查细则',
  paragraphs: [
    '一、校门：值守人员是否在岗，来访登记是否完整，防冲撞设施是否完好。',
    '二、教学楼：疏散通道是否畅通，应急灯和指示标志是否正常，楼梯扶手是否牢固。',
    '三、食堂：从业人员健康证是否有效，食材索票索证是否齐全，留样是否满四十八小时。',
    '四、操场：篮球架、单双杠等器材是否松动，塑胶跑道有无破损。',
  ],
}

const folder = 'UpLoad/GongWen'
export const attachment = {
  /** Embeds its fonts, as scanned and printed files do. */
  notice: `${folder}/15/关于做好新学期开学工作的通知.pdf`,
  underscores: `${folder}/16/青教办_校园安全_检查细则.PDF`,
  fortyPages: `${folder}/17/学校管理制度汇编.pdf`,
  noPdf: `${folder}/18/开学安全检查表.docx`,
  broken: `${folder}/19/会议回执（传输中断）.pdf`,
  /** Opens with the password 123456. */
  secret: `${folder}/19/学业水平调研试卷（开考前保密）.pdf`,
  missing: `${folder}/20/已撤回的附件.pdf`,
}

const contents: Record<string, () => Uint8Array> = {
  [attachment.notice]: () => readFileSync(join(import.meta.dirname, 'notice.pdf')),
  [attachment.secret]: () => readFileSync(join(import.meta.dirname, 'secret.pdf')),
  [attachment.underscores]: () => makePdf([safety]),
  [attachment.fortyPages]: () => makePdf(chapters.map(chapter)),
  [attachment.broken]: () => Buffer.from('<html>504 Gateway Time-out</html>'),
}

/** Path of a generated PDF that contains the document's text. */
export const letter = (title: string) => `${folder}/${title.replace(/[《》]/g, '')}.pdf`

function letterBytes(path: string) {
  const title = new RegExp(`^${folder}/(关于.*)\\.pdf$`).exec(path)?.[1]
  if (!title) return undefined
  const matter = title.replace(/^关于(做好|开展|举办|报送)?|的[^的]*$/g, '')
  return makePdf([
    {
      title,
      paragraphs: [
        `各有关单位：现将${matter}的有关事项说明如下，请结合实际认真落实。`,
        '一、明确责任人，分工到人，按时间节点推进。',
        '二、做好过程记录，遇到问题及时联系。',
        '三、工作完成后，将办理情况书面反馈。',
      ],
    },
  ])
}

/** The bytes of a document's file, whether it came with the school or was uploaded. */
export const fileBytes = (path: string) => contents[path]?.() ?? storedFile(path)?.bytes ?? letterBytes(path)

export const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1)
export const uploaded = (path: string) => ({ FilePath: path, FileName: fileName(path) })
