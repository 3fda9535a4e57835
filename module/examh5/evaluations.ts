import type { One } from '../../frame/answer'
import type { Evaluation } from './service'
import { sui } from './sui'

const none: Evaluation = {
  IsPingjia: false,
  SendWord: '',
  UserName: '',
  SubjectScore: null,
  Moral: 0,
  BodyMind: 0,
  Learning: 0,
  Innovation: 0,
  International: 0,
  Aesthetic: 0,
  Information: 0,
  Life: 0,
}

/** The evaluation of a pupil in a term. Fields that the service leaves out or null are empty. */
export async function evaluationOf(TermId: string, StudentId: string, ClassId: string): One<Evaluation> {
  const answer = await sui.request('ExamTeacher/StudentCommentInfo', { TermId, StudentId, ClassId }, 'get')
  const given = Object.entries((answer && answer.ReturnObject) || {}).filter(([, value]) => value !== null)
  return answer && { ...answer, ReturnObject: { ...none, ...Object.fromEntries(given) } }
}
