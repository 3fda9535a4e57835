import { formatDate } from './date'

// Achievements of teachers, such as projects, books and awards. Two modules show them.

/** Labels for the name of an achievement, by the code of its kind. */
const achievementNames: Record<string, string> = {
  '001': '课题名称',
  '002': '著作名称',
  '003': '论文名称',
  '004': '荣誉名称',
  '005': '书籍名称',
  '006': '课例名称',
  '007': '赛事名称',
  '008': '赛事名称',
  '009': '学具名称',
  '010': '教具名称',
  '011': '课件名称',
  '012': '奖励名称',
  '013': '奖励名称',
}

interface Named {
  UserName: string
}

/** An achievement as services list it. Each kind has only some of the fields. */
export interface Achievement {
  ResultProject?: string | null
  HonorName?: string | null
  ConfirmLevelName?: string | null
  AuthorizedUnit?: string | null
  WinningTime?: string | null
  BookNumber?: string | null
  PressName?: string | null
  PressTime?: string | null
  ProjectUnit?: string | null
  ListItemTime?: string | null
  OverItemTime?: string | null
  HostList?: Named[] | null
  ParticipantList?: Named[] | null
}

interface Wording {
  /** Date pattern. */
  date?: string
  /** Date pattern of projects. */
  project?: string
  /** Label for the date of a paper. */
  published?: string
  /** The order and labels of a teacher's file, which also shows the level. */
  file?: boolean
}

const names = (people?: Named[] | null) => (people ?? []).map((one) => one.UserName).join('、')

type Line = [label: string, value: string | null | undefined]

/** Labels and values of an achievement's card. An unknown kind has none. */
export function achievementLines(
  code: string,
  row: Achievement,
  { date = 'y.m.d', project = 'y.m.d h:i', published = '发表时间', file = false }: Wording = {},
) {
  const name = achievementNames[code]
  if (!name) return []
  const lines: Line[] = [[name, code === '004' ? row.HonorName : row.ResultProject]]
  if (file) lines.push(['获奖级别', row.ConfirmLevelName])

  if (code === '001') {
    const unit: Line = ['立项单位', row.ProjectUnit]
    const dates: Line[] = [
      ['立项时间', formatDate(project, row.ListItemTime)],
      ['结题时间', formatDate(project, row.OverItemTime)],
    ]
    lines.push(...(file ? [unit, ...dates] : [...dates, unit]))
    lines.push(['课题主持人', names(row.HostList)], ['课题参与人', names(row.ParticipantList)])
  } else if (['002', '003', '005'].includes(code)) {
    const paper = code === '003'
    lines.push([paper ? '刊号' : '书号', row.BookNumber], ['出版社', row.PressName])
    lines.push([paper ? published : '出版时间', formatDate(date, row.PressTime)])
  } else {
    const unit: Line = [file ? '授权单位' : '授奖单位', row.AuthorizedUnit]
    const won: Line = ['获奖时间', formatDate(date, row.WinningTime)]
    lines.push(...(code === '004' ? [won, unit] : [unit, won]))
  }
  return lines
}
