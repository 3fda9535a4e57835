import { Role } from './labels'

type Row = [
  /** The user has all of these roles. */
  roles: string[],
  /** Activities on the home screen: 1 those that wait for approval, 2 approved ones, 0 those a pupil can register for. */
  shown: 0 | 1 | 2,
  /** Routes of "更多" and of an activity. */
  more: string,
  open: string,
  /** Routes of the tiles, slide by slide. */
  ...slides: string[],
]

const { admin, leader, headTeacher, teacher, pupil } = Role
// The first row that fits the user counts.
// prettier-ignore
const groups: Row[] = [
  [[admin, leader, headTeacher], 2, 'newactivity', 'activitydetail', 'audit activityclasslist divideclass activityatttendlist activityclass activityevaluationlist addactivity finalevaluation', 'votelist'],
  [[admin, headTeacher], 2, 'audit', 'activitydetail', 'audit divideclass activityclass teacherattend activityevaluationlist addactivity finalevaluation'],
  [[admin, leader], 2, 'newactivity', 'activitydetail', 'audit activityclasslist divideclass activityatttendlist activitylist activityevaluationlist addactivity votelist'],
  [[leader, teacher], 2, 'newactivity', 'activitydetail', 'addactivity divideclass activityclass finalevaluation votelist'],
  [[headTeacher], 2, 'newactivity', 'activitydetail', 'teachclassmember divideclass activityclass finalevaluation addactivity classattend'],
  [[admin], 1, 'audit', 'activitydetail', 'audit activityclasslist activitylist activityatttendlist activityevaluationlist addactivity divideclass'],
  [[teacher], 2, 'newactivity', 'activitydetail', 'addactivity divideclass activityclass finalevaluation'],
  [[pupil], 0, 'studentnewactivity', 'detail', 'myactivity'],
  [[leader], 1, 'newactivity', 'commentreply', 'votelist divideclass activityclass finalevaluation addactivity'],
]

/** The home screen of a role value; undefined without any of these roles. */
export function homeOf(role: string) {
  const found = groups.find(([roles]) => roles.every((code) => role.includes(code)))
  if (!found) return undefined
  const [, shown, more, open, ...slides] = found
  return { shown, more, open, slides }
}
