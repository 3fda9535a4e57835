/*
 * Holds the fixed questions, awards and templates of the assessment, and turns a question plus its
 * saved answer into the form the service sends. An answer is text: a score, the score of the
 * chosen option, or a written report, depending on whether the question has a TotalScore, options
 * or neither.
 */
import type { Option, Problem } from '../../module/annualcheck/service'

// The questions of the questionnaire and the awards that can be claimed.

export const categories = ['', '政治思想', '文化水平', '业务能力', '岗位职责', '工作业绩', '加分项']

interface Question {
  Id: string
  CheckType: number
  ProblemTitle: string
  /** The highest score of a question without options; a report has none. */
  TotalScore?: number
  /**
   * Scores must differ within one question, since problemOf recognises the chosen option by its
   * score alone.
   */
  options?: [title: string, score: number][]
}

const listed: Omit<Question, 'Id'>[] = [
  { CheckType: 1, ProblemTitle: '遵守教师职业道德规范，关爱每一位学生', TotalScore: 10 },
  { CheckType: 1, ProblemTitle: '团结协作，积极参加学校组织的各项活动', TotalScore: 10 },
  { CheckType: 2, ProblemTitle: '本学年继续教育学时', options: [['72学时以上', 10], ['48至72学时', 8], ['48学时以下', 5]] }, // prettier-ignore
  { CheckType: 3, ProblemTitle: '备课、上课、作业批改等教学常规', TotalScore: 15 },
  { CheckType: 3, ProblemTitle: '承担公开课情况', options: [['区级及以上', 10], ['校级', 8], ['未承担', 5]] }, // prettier-ignore
  { CheckType: 4, ProblemTitle: '出勤、值班与会议', TotalScore: 10 },
  { CheckType: 4, ProblemTitle: '班级管理或备课组工作', TotalScore: 10 },
  { CheckType: 5, ProblemTitle: '请结合本学年工作进行个人述职' },
  { CheckType: 5, ProblemTitle: '教学质量与学生发展', TotalScore: 20 },
]
/**
 * Ids follow the position, '1' to '9', and answers are keyed by them, so inserting a question in
 * the middle would shift later answers.
 */
export const questions: Question[] = listed.map((one, i) => ({ Id: String(i + 1), ...one }))

const levels: [string, number][] = [
  ['市级及以上', 3],
  ['区级', 2],
  ['校级', 1],
  ['无', 0],
]
/**
 * Ids start at 101, which keeps them apart from the question ids.
 */
export const awards: Question[] = ['教学比赛获奖', '论文发表或获奖', '指导学生参赛获奖', '主持或参与课题研究'].map(
  (ProblemTitle, i) => ({ Id: String(101 + i), CheckType: 6, ProblemTitle, options: levels }),
)

/** A question with its saved answer, as the service sends it. */
export function problemOf(
  { Id, CheckType, ProblemTitle, TotalScore = 0, options }: Question,
  answer?: string,
): Problem {
  // With the award levels, a saved '0' marks the last option, while a missing answer marks none
  // and gives a null GetScore.
  return {
    Id,
    CheckType,
    ProblemTitle,
    TotalScore,
    Problemtype: options ? 3 : TotalScore ? 2 : 1,
    GetScore: answer ?? null,
    ChooseProblemList: (options ?? []).map(([OptionTitle, OptionScore]): Option => ({
      OptionTitle,
      OptionScore,
      IsChoice: answer === String(OptionScore),
    })),
  }
}

export const templates = [
  { Id: '1', TemplateName: '教师年度考核表', useType: 0 },
  { Id: '2', TemplateName: '师德师风考核表', useType: 1 },
  { Id: '3', TemplateName: '行政与后勤人员考核表', useType: 1 },
]
