/*
 * Makes up a teacher's record for each term: attendance, exam results, open classes and papers.
 * Nothing is stored or random; figures are computed from the ids of people, subjects and terms, so
 * asking again gives the same ones. Only the dates in the current term move with the school's
 * clock. `teachingOf` is asked without a term, so earlier terms show the same classes as the
 * current one.
 */
import { addDays, formatDate, readDate } from '../../frame/date'
import { now } from './core'
import { teachingOf, terms, type Term } from './lessons'
import { grades, pupils, type Person } from './people'
import { lessonRoom, roomNamed } from './rooms'

// A teacher's work term by term, shown by the yearly assessment and the business file.

type Teaching = ReturnType<typeof teachingOf>[number]

const occasions = ['“让学习真实发生”课堂展示', '主题教研月', '家长开放日', '城乡结对同课异构', '教研组汇报课']
// Lists with six titles have one for each grade. Lists with two suit any grade.
const lessonTitles: Record<string, string[]> = {
  语文: ['《小小的船》', '《坐井观天》', '《秋天的雨》', '《爬山虎的脚》', '《落花生》', '《草房子》导读'],
  数学: ['认识钟表', '角的初步认识', '分数的初步认识', '三角形的内角和', '用数对确定位置', '比例尺的应用'],
  英语: ['My Family', 'Colours', 'Seasons', 'At the Zoo', 'My Weekend Plan', 'Travel Stories'],
  科学: ['我们身边的声音', '水到哪里去了'],
  道德与法治: ['班级生活有规则', '我们的公共生活'],
  音乐: ['歌曲《茉莉花》', '认识民族乐器'],
  美术: ['纸的艺术', '家乡的桥'],
  体育: ['立定跳远', '小篮球运球'],
  信息科技: ['生活中的数据', '身边的算法'],
}
/**
 * `i` must be 0 or 1. A list of six goes by grade: a class of the third entry in `grades` gets the
 * title at index 2, with （第二课时） added when `i` is 1. Shorter lists go by `i` alone. Each subject
 * taught needs an entry in `lessonTitles`.
 */
const titleOf = ({ SubjectName, ClassName }: Teaching, i: number) => {
  const all = lessonTitles[SubjectName]!
  if (all.length < 6) return all[i]!
  const grade = grades.findIndex(({ GradeName }) => ClassName.startsWith(GradeName))
  return all[grade]! + ['', '（第二课时）'][i]!
}
const papers: [title: (subject: string) => string, journal: string][] = [
  [(subject) => `小学${subject}作业的分层设计`, '教学与管理'],
  [(subject) => `项目化学习走进${subject}课堂的三次尝试`, '江苏教育研究'],
  [(subject) => `${subject}课堂中学习单的使用`, '小学教学参考'],
]

/** A pupil's mark at the end of a term, up to 100. */
export function scoreOf(pupil: Person, SubjectId: string, termId: number) {
  const [id, subject] = [Number(pupil.UserId), Number(SubjectId)]
  // The sum stays between 54 and 106, so the cap is needed and marks below 60 can occur. Pupil 100
  // in subject 1 and term 1 gets 62 + 20 + 3 - 3 = 82.
  return Math.min(100, 62 + ((id * 17) % 35) + ((id + subject * 13) % 11) - ((id * 7 + termId * 5) % 9))
}

/** Results of a class. Rates are between 0 and 1. */
function resultsOf(ClassId: string, SubjectId: string, termId: number) {
  // The class needs pupils: with none, the average and the rates would be 0 / 0, which is NaN.
  const scores = pupils(ClassId).map((one) => scoreOf(one, SubjectId, termId))
  const rate = (least: number) => scores.filter((score) => score >= least).length / scores.length
  return {
    TotalCount: scores.length,
    ExamCount: scores.length,
    AvgScore: scores.reduce((sum, score) => sum + score, 0) / scores.length,
    PassingRate: rate(60),
    ExcellentRate: rate(85),
  }
}

function termOf(who: Person, term: Term, ago: number) {
  // Adding `ago` makes a teacher's terms differ. For an `id` of 10, `sick` is 30 % 4 = 2 and
  // `late` is 2.
  const id = Number(who.UserId) + ago
  // Wraps around at the end of the list. The same `n` gives the same entry, which keeps a paper's
  // title with its journal.
  const pick = <T>(list: T[], n = 0) => list[(id + n) % list.length]!
  const [begin, end] = [readDate(term.from)!, readDate(term.to)!]
  // In the current term only events of the past.
  const days = (Math.min(end.getTime(), now().getTime()) - begin.getTime()) / 864e5
  // `part` is a share of the elapsed days: after 100 days, 0.4 gives day 40.
  const day = (part: number) => formatDate('y-m-dTh:i:s', addDays(begin, Math.floor(days * part)))
  const teaching = teachingOf(who)
  const [main] = teaching
  return {
    ...term,
    /** Days of leave and absence, and how often. */
    attendance: {
      sick: (id * 3) % 4,
      personal: (id * 5) % 3,
      missing: (id * 7) % 3,
      late: id % 4,
      early: id % 2,
      absent: 0,
    },
    exams: teaching.map((one) => ({ ...one, ...resultsOf(one.ClassId, one.SubjectId, term.Id) })),
    openClasses: teaching.slice(0, 2).map((one, i) => ({
      occasion: pick(occasions, i),
      title: titleOf(one, i),
      SubjectName: one.SubjectName,
      ClassName: one.ClassName,
      room: (i ? lessonRoom(one.ClassName, one.SubjectName) : roomNamed('录播教室')).name,
      date: day(0.4 + i / 4),
      period: (id % 6) + 1,
      listeners: 6 + ((id * 13) % 20),
    })),
    papers:
      main && id % 3 === 0
        ? [
            {
              title: pick(papers)[0](main.SubjectName),
              journal: pick(papers)[1],
              number: `CN 32-${1000 + id}/G4`,
              date: day(0.6),
            },
          ]
        : [],
  }
}

/** Current term first. */
export const careerOf = (who: Person) => terms().map((term, ago) => termOf(who, term, ago))
