/*
 * Lists the kinds of achievement and answers lookups on them. The table ties a kind's code to its
 * title, its two routes and its picture; the page builds its routes from it, and the codes are the
 * same as the keys of `forms`. Several kinds share a `records` route, so that route alone doesn't
 * tell the kind, and `kindOfRecords` needs the form's route as well.
 */
import cobook from '../../img/home/cobook.svg?raw'
import coaching from '../../img/home/coaching.svg?raw'
import contest from '../../img/home/contest.svg?raw'
import courseware from '../../img/home/courseware.svg?raw'
import honour from '../../img/home/honour.svg?raw'
import learningaid from '../../img/home/learningaid.svg?raw'
import lesson from '../../img/home/lesson.svg?raw'
import mentoring from '../../img/home/mentoring.svg?raw'
import others from '../../img/home/others.svg?raw'
import paper from '../../img/home/paper.svg?raw'
import project from '../../img/home/project.svg?raw'
import book from '../../img/home/book.svg?raw'
import teachingaid from '../../img/home/teachingaid.svg?raw'

/** A kind of achievement. `form` and `records` are the routes of its form and of the list of the user's claims. */
export interface Kind {
  /**
   * Three digits as text; as a number it would lose its zeros and match no key of `forms`.
   */
  code: string
  title: string
  form: string
  records: string
  picture: string
}

// prettier-ignore
export const kinds = ([
  ['001', '课题研究', 'subjectresearch', 'subjectresearchrecord', project],
  ['002', '出版专著', 'publishbook', 'publishbookrecord', book],
  ['003', '发表论文', 'publishpapers', 'publishpapersrecord', paper],
  ['004', '评优评先', 'explicitpingxian', 'explicitpingxianrecord', honour],
  ['005', '参编书籍', 'participatebook', 'participatebookrecord', cobook],
  ['006', '课例获奖', 'teachingawards', 'teachingawardsrecord', lesson],
  ['007', '业务比赛获奖', 'bcaward', 'bcawardrecord', contest],
  ['008', '指导学生获奖', 'guidewinning', 'bcawardrecord', coaching],
  ['009', '自制学具', 'zzxj', 'commonrecord', learningaid],
  ['010', '自制教具', 'zzjj', 'commonrecord', teachingaid],
  ['011', '自制课件', 'zzkj', 'commonrecord', courseware],
  ['012', '指导青年教师', 'zdqnjs', 'bcawardrecord', mentoring],
  ['013', '其他', 'other', 'bcawardrecord', others],
] as const).map(([code, title, form, records, picture]): Kind => ({ code, title, form, records, picture }))

/**
 * An unknown code gets the picture of 013.
 */
export const pictureOf = (code: string) => kinds.find((kind) => kind.code === code)?.picture ?? others

/** One list serves several kinds: it shows the kind of the form that opened it, or its first one. */
export const kindOfRecords = (route: string, form: unknown) => {
  // For `commonrecord` this leaves 009, 010 and 011: the form `zzjj` then picks 010, and an
  // unknown form falls back to 009. `route` must be the `records` value of some kind, or the list
  // is empty and the result is undefined despite its type.
  const listed = kinds.filter(({ records }) => records === route)
  return listed.find((kind) => kind.form === form) ?? listed[0]!
}
