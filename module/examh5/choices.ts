import { rowsAs } from '../../frame/answer'
import type { Id } from '../../frame/text'
import { sui } from './sui'

// The tests, terms, classes and subjects to choose from.

export const tests = () =>
  rowsAs(sui.request('CommonExam/TestList', {}, 'get'), (row) => ({ value: row.Id, text: row.TestName }))
export const terms = () =>
  rowsAs(sui.request('CommonExam/TermList', {}, 'get'), (row) => ({ value: row.Id, text: row.TermName }))
/** The classes that the user teaches in a subject. */
export const classesIn = (SubjectId: Id) => () =>
  rowsAs(sui.request('ExamTeacher/TeacherClass', { SubjectId }, 'get'), (row) => ({
    value: row.Id,
    text: row.ClassName,
  }))

interface Subject {
  Id: Id
  SubjectName: string
}
export const subjectChoice = ({ Id, SubjectName }: Subject) => ({ value: Id, text: SubjectName })
/** The subjects that the user teaches. */
export const taughtSubjects = () => rowsAs(sui.request('ExamTeacher/HeadOwerSubjectList', {}, 'get'), subjectChoice)

/** Scores of these come from another system, so the first of them can't be chosen to enter scores. */
const marked = ['期末考试', '科学期末单元测试']
export async function testsToEnter() {
  const answer = await tests()
  const rows = (answer && answer.ReturnList) || []
  const left = rows.findIndex(({ text }) => marked.includes(text))
  return answer && { ...answer, ReturnList: rows.filter((_, i) => i !== left) }
}
