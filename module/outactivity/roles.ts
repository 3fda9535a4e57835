type Row = [
  /** All of them are in the role value. */
  codes: string,
  /** Which activities are shown: 1 waiting for approval, 2 approved, 0 what pupils can register for. */
  shown: 0 | 1 | 2,
  /** Where "更多" leads, and where one of the activities. */
  more: string,
  open: string,
  /** Routes of the tiles, slide by slide. */
  ...slides: string[],
]

// 001 administrator, 002 leader, 003 head teacher, 004 teacher, 005 pupil. The first that fits counts.
// prettier-ignore
const groups: Row[] = [
  ['001 002 003', 2, 'newactivity', 'activitydetail', 'audit activityclasslist divideclass activityatttendlist activityclass activityevaluationlist addactivity finalevaluation', 'votelist'],
  ['001 003', 2, 'audit', 'activitydetail', 'audit divideclass activityclass teacherattend activityevaluationlist addactivity finalevaluation'],
  ['001 002', 2, 'newactivity', 'activitydetail', 'audit activityclasslist divideclass activityatttendlist activitylist activityevaluationlist addactivity votelist'],
  ['002 004', 2, 'newactivity', 'activitydetail', 'addactivity divideclass activityclass finalevaluation votelist'],
  ['003', 2, 'newactivity', 'activitydetail', 'teachclassmember divideclass activityclass finalevaluation addactivity classattend'],
  ['001', 1, 'audit', 'activitydetail', 'audit activityclasslist activitylist activityatttendlist activityevaluationlist addactivity divideclass'],
  ['004', 2, 'newactivity', 'activitydetail', 'addactivity divideclass activityclass finalevaluation'],
  ['005', 0, 'studentnewactivity', 'detail', 'myactivity'],
  ['002', 1, 'newactivity', 'commentreply', 'votelist divideclass activityclass finalevaluation addactivity'],
]

/** What the home screen holds for a user; nothing for somebody without any of the codes. */
export function homeOf(role: string) {
  const found = groups.find(([codes]) => codes.split(' ').every((code) => role.includes(code)))
  if (!found) return undefined
  const [, shown, more, open, ...slides] = found
  return { shown, more, open, slides }
}
