/*
 * Answers requests about exam scores and pupil evaluations. Scores are mostly calculated: `score`
 * takes what a teacher has entered, else works out a repeatable value, else gives undefined for a
 * test without marks. Averages, rates, series and comparisons are built on it and leave out pupils
 * without a score. Evaluations are stored by term and pupil, and a teacher has to open one before
 * saving, because the opening sets the term.
 */
import type { ClassFigures, Grades, ScoreSeries, TeachingQualityService } from '../../module/examh5/service'
import { scoreOf } from '../school/career'
import { byId, type Handlers, inObject, pageOf, Refusal, seeded } from '../school/core'
import { daysBack } from '../school/days'
import { wholeAddress } from '../school/events'
import { entryYear, subjects, teachingOf, terms } from '../school/lessons'
import { classes, classLedBy, grades, personById, pupils, type Person, type Roles } from '../school/people'

export const roles: Roles = { staff: '2', pupil: '0', leader: '4', section: '3', head: '1' }

/**
 * Ids follow the position in this list. `inOrder`, `final` and the bare ids 1 and 2 further down
 * depend on them, so a new test belongs at the end.
 */
const tests = ['第五单元测试', '期中考试', '第一单元测试', '期末考试'].map((TestName, i) => ({ Id: i + 1, TestName }))
/** Test ids by date, earliest first. */
const inOrder = [3, 2, 1, 4]
const final = 4
/**
 * Relies on `terms()` listing the present term first.
 */
const present = () => terms()[0]!.Id

const asked = subjects.map(({ SubjectId, SubjectName }) => ({ Id: SubjectId, SubjectName }))
/** Chinese, mathematics, English and science. */
const examined = asked.slice(0, 4)

interface Said extends Grades {
  SendWord: string
}
/**
 * These are the field names of the evaluation as sent and received. Their position also enters the
 * calculation in `said`.
 */
const dimensions = ['Moral', 'BodyMind', 'Learning', 'Innovation', 'International', 'Aesthetic', 'Information', 'Life']
const wishes = [
  '你上课专注，乐于帮助同学。愿你多读书、多提问，把好奇心一直带在身上。',
  '这学期你的进步看得见：字迹工整了，发言也更大胆了。继续加油！',
  '你是班里的小暖心，劳动时总抢着干。希望计算时再细心一点。',
]
/**
 * Levels run from 1 to 3; 0 is left to mean "not evaluated". For id 8, positions 2 and 7 get 2
 * because 8 × 5 and 8 × 10 divide by 5, position 1 gets 1 + 1 because 8 % 7 is 1, and the rest get
 * 1.
 */
const said = (id: number): Said => ({
  ...(Object.fromEntries(
    dimensions.map((name, i) => [name, ((id * (i + 3)) % 5 ? 1 : 2) + (id % 7 === i ? 1 : 0)]),
  ) as unknown as Grades),
  SendWord: wishes[id % wishes.length]!,
})

/**
 * `ago` is 0 for the present term, where pupils with odd ids are left out; in earlier terms it is
 * those whose id ends in 1. Adding it to the id shifts the levels and the wish from one term to
 * the next.
 */
const state = seeded(() => ({
  /** Scores that teachers have entered, by term, test, subject and pupil. */
  entered: {} as Record<string, number>,
  /** Evaluations by term and pupil. Half of them are missing in the present term, every tenth in an earlier one. */
  said: Object.fromEntries(
    terms().flatMap(({ Id }, ago) =>
      pupils()
        .filter(({ UserId }) => Number(UserId) % (ago ? 10 : 2) !== 1)
        .map(({ UserId }) => [`${Id} ${UserId}`, said(Number(UserId) + ago)]),
    ),
  ) as Record<string, Said | undefined>,
  /** The term whose evaluations each user looked at last. An evaluation is sent without its term. */
  termOf: {} as Record<string, string>,
}))

/**
 * Names one paper: a subject in a test of a term. Term and test must be numbers, since they are
 * compared strictly and used in sums.
 */
interface Question {
  term: number
  test: number
  subject: string
}
/**
 * Entered scores are written and read under this key, so both sides have to build it here.
 */
const keyOf = ({ term, test, subject }: Question, { UserId }: Person) => `${term} ${test} ${subject} ${UserId}`

/**
 * In the present term the final has no scores yet, and the newest test only in every second class. Staff who open a
 * pupil's screen have none at all.
 */
function isMarked({ term, test }: Question, pupil: Person) {
  if (!pupil.IsStudent) return false
  // The newest test is the one with id 1, marked for classes with an odd id. In earlier terms a
  // pupil has marks only from the entry year on, with term ids at two a year: entry in 2020 means
  // terms from 4040.
  return term === present()
    ? test !== final && (test !== 1 || Number(pupil.Depart) % 2 === 1)
    : term >= entryYear(pupil) * 2
}

function score(question: Question, pupil: Person) {
  const typed = state.entered[keyOf(question, pupil)]
  // An entered score wins even where the test is not marked yet. Without one, an unmarked test
  // returns undefined, which callers must tell apart from a score of 0.
  if (typed !== undefined || !isMarked(question, pupil)) return typed
  const { term, test, subject } = question
  // Shifts the pupil's basic score by -6 to 6, always the same for the same question. Id 10, test
  // 2 and term 4050 give 4094, remainder 12, so +6. The final is not shifted.
  const change = test === final ? 0 : ((Number(pupil.UserId) * 3 + test * 7 + term) % 13) - 6
  // The shift could lift a high score above 100.
  return Math.min(100, scoreOf(pupil, subject, term) + change)
}
/**
 * Drops missing scores but keeps a 0, so the length of the result is the number of pupils with a
 * score.
 */
const scoresOf = (question: Question, some: Person[]) =>
  some.map((one) => score(question, one)).filter((one) => one !== undefined)
/**
 * Divides by zero on an empty list; `shown` tests for that first.
 */
const average = (scores: number[]) => scores.reduce((sum, one) => sum + one, 0) / scores.length
const shown = (scores: number[]) => (scores.length ? average(scores).toFixed(1) : '-')
/**
 * The limit itself counts as reached. Scores 90, 60 and 50 with a limit of 60 give 66.7%.
 */
const share = (scores: number[], least: number) =>
  scores.length ? `${((scores.filter((one) => one >= least).length / scores.length) * 100).toFixed(1)}%` : '-'

const ofGrade = (GradeId: string) => classes.filter((one) => one.GradeId === GradeId)
const pupilsOf = (some: { ClassId: string }[]) => some.flatMap(({ ClassId }) => pupils(ClassId))
/**
 * The id must belong to a known class, as the result is used without a check.
 */
const gradeIdOf = (ClassId: string) => classes.find((one) => one.ClassId === ClassId)!.GradeId

/**
 * Both rates refer to the pupils with a score (`ExamNum`), not to the whole class (`TotalNum`). 60
 * is a pass and 85 excellent.
 */
function figures(question: Question, Id: string, ClassName: string, some: Person[], IsGrade: boolean): ClassFigures {
  const scores = scoresOf(question, some)
  return {
    Id,
    ClassName,
    TotalNum: some.length,
    ExamNum: scores.length,
    ExamAvg: shown(scores),
    PassRate: share(scores, 60),
    ExcellentRate: share(scores, 85),
    IsGrade,
  }
}
/**
 * One row for each class, then one for the grade. The grade row is calculated from all its pupils,
 * because a mean of class averages would give small classes too much weight.
 */
const gradeFigures = (question: Question, GradeId: string) => [
  ...ofGrade(GradeId).map(({ ClassId, ClassName }) => figures(question, ClassId, ClassName, pupils(ClassId), false)),
  figures(
    question,
    GradeId,
    grades.find((one) => one.GradeId === GradeId)!.GradeName,
    pupilsOf(ofGrade(GradeId)),
    true,
  ),
]

/**
 * Requests spell the term in two ways or leave it out, which means the present term. Ids arrive as
 * text and are turned into numbers here.
 */
const questionOf = (sent: { TestId: string; SubjectId: string; TermId?: string; termId?: string }): Question => ({
  term: Number(sent.TermId ?? sent.termId ?? present()),
  test: Number(sent.TestId),
  subject: sent.SubjectId,
})

/** The class of a head teacher. Section leaders get the first class that they teach. */
const ownClass = (who: Person) => {
  // Being head of a class comes before teaching one. Someone with neither is refused, so callers
  // can use the result unchecked.
  const led = classLedBy(who) ?? classes.find(({ ClassId }) => ClassId === teachingOf(who)[0]?.ClassId)
  if (!led) throw new Refusal('您还不是班主任')
  return led
}
const taughtBy = (who: Person) => {
  // Filtering the full list by a set names a subject once, even if it is taught in several
  // classes, and keeps the usual order of subjects.
  const ids = new Set(teachingOf(who).map(({ SubjectId }) => SubjectId))
  return asked.filter(({ Id }) => ids.has(Id))
}

/** Pupils may only see their own scores, staff all of them. */
function pupilFor(who: Person, id: string) {
  if (who.IsStudent && who.UserId !== id) throw new Refusal('只能查看自己的成绩')
  return personById(id)
}

/**
 * Goes through the tests by date and keeps those with a score for this pupil. That is why callers
 * may treat the score as present.
 */
const satIn = (pupil: Person, term: number, subject: string) =>
  inOrder
    .map((id) => ({ ...tests.find(({ Id }) => Id === id)!, question: { term, test: id, subject } }))
    .filter(({ question }) => score(question, pupil) !== undefined)

/**
 * The three lists run in parallel: the same index means the same test. For a member of staff
 * nothing is marked, so the lists come out empty.
 */
function seriesOf(pupil: Person, TermId: string, SubjectId: string): ScoreSeries {
  const sat = satIn(pupil, Number(TermId), SubjectId)
  return {
    Test: sat.map(({ TestName }) => ({ TestName })),
    MyExam: sat.map(({ question }) => ({ Score: score(question, pupil)! })),
    ClassExam: sat.map(({ question }) => ({ Score: Number(shown(scoresOf(question, pupils(pupil.Depart)))) })),
    SubjectName: subjects.find((one) => one.SubjectId === SubjectId)?.SubjectName ?? '',
    StudentName: pupil.UserName,
  }
}
/**
 * Counts only lower scores, so equal ones are not beaten: 80 among 60, 70, 80 and 90 gives 50. The
 * list must not be empty.
 */
const beaten = (own: number, scores: number[]) =>
  Math.round((scores.filter((one) => one < own).length / scores.length) * 100)

function evaluationOf(pupil: Person, TermId: string) {
  const found = state.said[`${TermId} ${pupil.UserId}`]
  const nothing = Object.fromEntries(dimensions.map((name) => [name, 0])) as unknown as Grades
  // Order matters: zeros and an empty wish come first, and a stored evaluation then overwrites
  // them. `IsPingjia` tells the two cases apart.
  return {
    ...nothing,
    SendWord: '',
    ...found,
    IsPingjia: Boolean(found),
    UserName: pupil.UserName,
    SubjectScore: examined.map(({ Id, SubjectName }) => {
      // The final has no calculated scores in the present term, so the mid-term test (id 2) stands
      // in for it there.
      const test = Number(TermId) === present() ? 2 : final
      const own = score({ term: Number(TermId), test, subject: Id }, pupil)
      return { SubjectName, ScoreString: own === undefined ? '暂无' : `${own}分` }
    }),
  }
}

// prettier-ignore
const notices: [title: string, daysAgo: number, picture: number, body: string][] = [
  ['单元质量监测安排', 1, 9, '<p>本次单元质量监测定于<strong>下周</strong>进行，各年级安排如下：</p><ul><li>一、二年级：无纸笔游园测评</li><li>三至六年级：语文、数学、英语、科学</li></ul><p>请同学们合理安排作息，带好学习用品。</p>'],
  ['第五单元测试成绩可以查询了', 4, 0, '<p>第五单元测试的成绩已经陆续录入，可以在“单科成绩”和“多科成绩”中查询。</p>'],
  ['怎样看懂素质评价', 12, 2, '<p>素质评价分为八个方面，每个方面用 A、B、C、D 表示。它记录的是成长，不是名次。</p>'],
  ['学习经验分享会', 30, 7, '<p>下周班会课，各班请三位同学分享自己的学习方法。</p>'],
  ['错题本评比开始报名', 41, 12, '<p>整理错题是最好的复习。请把错题本交给学习委员。</p>'],
]
/**
 * Ids are positions counted from 1, so the list and the detail request agree on them. Dates are
 * counted back from today.
 */
const noticeRows = () =>
  notices.map(([Newtitle, daysAgo, picture, NewContext], i) => ({
    Id: i + 1,
    Newtitle,
    ReDateTime: daysBack(daysAgo, '09:30'),
    UpLoadImg: wholeAddress(picture ? `notice-${picture}.svg` : ''),
    NewContext,
  }))

export const service: Handlers<TeachingQualityService> = {
  'CommonExam/TestList': () => inObject(tests),
  'CommonExam/TermList': () => inObject(terms().map(({ Id, TermName }) => ({ Id, TermName }))),
  'CommonExam/SubjectList': () => inObject(examined),
  'CommonExam/GradeList': () => inObject(grades.map(({ GradeId, GradeName }) => ({ Id: GradeId, GradeName }))),
  'CommonExam/TopNewFourList': () => inObject(noticeRows().slice(0, 4)),
  'CommonExam/ExamNoticeList': ({ pageIndex }) => pageOf(noticeRows(), pageIndex),
  'CommonExam/NoticeNewDetail': ({ newsId }) => byId(noticeRows(), newsId, '该通知不存在'),

  'ExamTeacher/TermHeadOwerSubjectList': () => inObject(examined),
  'ExamTeacher/HeadOwerSubjectList': (_, who) => inObject(classLedBy(who) ? examined : taughtBy(who)),
  'ExamTeacher/ExamSubjectClass': (sent, who) =>
    inObject(
      taughtBy(who).map(({ Id, SubjectName }) => {
        // The subject is put in after the sent fields, so that it overrides one in the request.
        const question = questionOf({ ...sent, SubjectId: Id })
        return {
          Sid: Id,
          SubjectName,
          SubjectClassDto: teachingOf(who)
            .filter(({ SubjectId }) => SubjectId === Id)
            .map(({ ClassId, ClassName }) => {
              // Serves the average and both rates of the class; the grade average below needs the
              // scores of all its classes.
              const scores = scoresOf(question, pupils(ClassId))
              return {
                ClassId,
                ClassName,
                ClassAvg: shown(scores),
                GradeAvg: shown(scoresOf(question, pupilsOf(ofGrade(gradeIdOf(ClassId))))),
                PassRate: share(scores, 60),
                ExcellentRate: share(scores, 85),
              }
            }),
        }
      }),
    ),
  'ExamTeacher/TermClassSudentList': (_, who) => {
    const { ClassId, ClassName } = ownClass(who)
    return {
      ClassId,
      ClassName,
      StudentList: pupils(ClassId).map(({ UserId, UserName, UserCode }) => ({ Id: UserId, UserName, UserCode })),
    }
  },
  'ExamTeacher/ClassScoreStaticsList': (sent, who) => inObject(gradeFigures(questionOf(sent), ownClass(who).GradeId)),
  'ExamTeacher/GradeScoreStaticsList': ({ GradeId, ...sent }) =>
    inObject(
      grades
        .filter((one) => !GradeId || one.GradeId === GradeId)
        .map((one) => ({ ClassScore: gradeFigures(questionOf(sent), one.GradeId) })),
    ),
  'ExamTeacher/TeacherClass': ({ SubjectId }, who) =>
    inObject(
      teachingOf(who)
        .filter((one) => one.SubjectId === SubjectId)
        .map(({ ClassId, ClassName }) => ({ Id: ClassId, ClassName })),
    ),
  'ExamTeacher/StudentSubjectScore': ({ ClassId, ...sent }) => {
    // The average in each row is that of the whole class and so repeats from row to row.
    const question = questionOf(sent)
    return inObject(
      pupils(ClassId).map((one) => ({
        StudentId: one.UserId,
        UserName: one.UserName,
        UserCode: one.UserCode,
        Score: String(score(question, one) ?? '暂无'),
        ClassAvg: shown(scoresOf(question, pupils(ClassId))),
      })),
    )
  },
  'ExamTeacher/ClassSudentList': ({ ClassId, ...sent }) =>
    inObject(
      pupils(ClassId).map((one) => ({
        Id: one.UserId,
        UserName: one.UserName,
        UserCode: one.UserCode,
        Score: score(questionOf(sent), one) ?? '暂无',
      })),
    ),
  'ExamTeacher/AddSudentScore': ({ ClassId, SudentScoreList, ...sent }, who) => {
    // Teaching the class is not enough: it has to be this subject in this class.
    if (!teachingOf(who).some((one) => one.ClassId === ClassId && one.SubjectId === sent.SubjectId))
      throw new Refusal('您没有任教该班级的这门学科')
    const typed = SudentScoreList.map(
      ({ StudenTId, Score }) => [personById(StudenTId), Number.parseFloat(Score)] as const,
    )
    // Written as a negation so that text which is no number is caught too: every comparison with
    // NaN is false. 0 and 100 are both allowed.
    const wrong = typed.find(([, own]) => !(own >= 0 && own <= 100))
    if (wrong) throw new Refusal(`${wrong[0].UserName}的分数应在0到100之间`)
    // Saving starts only after all scores have passed, so one wrong entry leaves the whole list
    // unsaved.
    for (const [pupil, own] of typed) state.entered[keyOf(questionOf(sent), pupil)] = own
  },

  'ExamTeacher/StudentPersonScore': ({ TermId, SubjectId, StudentId }) =>
    seriesOf(personById(StudentId), TermId, SubjectId),
  'ExamStudent/PersonScore': ({ TermId, SubjectId }, who) => seriesOf(who, TermId, SubjectId),
  'ExamStudent/TeacherCheckStudentScore': ({ termId, subjectId, studentId }) =>
    seriesOf(personById(studentId), termId, subjectId),
  'ExamTeacher/StundentPersonScoreList': ({ TermId, SubjectId, StudentId }, who) => {
    // Refuses a pupil who asks for someone else before any score is worked out.
    const pupil = pupilFor(who, StudentId)
    return satIn(pupil, Number(TermId), SubjectId).map(({ Id, TestName, question }) => {
      // The class scores are needed twice, for the average and for the share of classmates beaten.
      const ofClass = scoresOf(question, pupils(pupil.Depart))
      const own = score(question, pupil)!
      return {
        Id,
        TestName,
        ScoreString: String(own),
        ClassScoreAvgString: shown(ofClass),
        ExceedRateString: `${beaten(own, ofClass)}%`,
      }
    })
  },

  'ExamStudent/TermOwerSubjectList': () => inObject(examined),
  'ExamStudent/OwerSubjectList': () => inObject(examined),
  'ExamStudent/ExamStudentOne': (sent, who) => {
    const question = questionOf(sent)
    const own = score(question, who)
    // No score means no result at all, and the comparisons below can count on a number.
    if (own === undefined) return undefined
    // The class comes first and the grade second; the cast is needed because `map` does not keep
    // the length of a pair.
    const [ofClass, ofGradeAll] = [pupils(who.Depart), pupilsOf(ofGrade(gradeIdOf(who.Depart)))].map((some) =>
      scoresOf(question, some),
    ) as [number[], number[]]
    // The previous test by date, not by id: for the mid-term test (2) it is 3. The first test has
    // none, and 0 is then sent as its last score.
    const before = inOrder[inOrder.indexOf(question.test) - 1]
    return {
      SubjectScore: own,
      ClassSubjectAvg: shown(ofClass),
      GradeSubjectAvg: shown(ofGradeAll),
      MoreThanGrade: beaten(own, ofGradeAll),
      MoreThanClass: beaten(own, ofClass),
      LastTimeScore: before ? (score({ ...question, test: before }, who) ?? 0) : 0,
    }
  },
  'ExamStudent/ExamStudentMore': (sent, who) => {
    // Subjects without a score are dropped here, which keeps the three lists below equally long
    // and in the same order.
    const sat = examined
      .map((one) => ({ ...one, question: questionOf({ ...sent, SubjectId: one.Id }) }))
      .filter(({ question }) => score(question, who) !== undefined)
    const ofClass = ({ question }: (typeof sat)[number]) => scoresOf(question, pupils(who.Depart))
    return {
      Subject: sat.map((one) => ({
        SubjectName: one.SubjectName,
        SubjectScoreString: String(score(one.question, who)),
        ClassAvgScoreString: shown(ofClass(one)),
        GradeAvgScoreString: shown(scoresOf(one.question, pupilsOf(ofGrade(gradeIdOf(who.Depart))))),
      })),
      MyExam: sat.map(({ question }) => ({ Score: score(question, who)! })),
      ClassExam: sat.map((one) => ({ Score: Number(shown(ofClass(one))) })),
    }
  },

  'ExamTeacher/StudentCommentInfo': ({ TermId, StudentId }, who) => {
    // Remembered for AddSudentComment, whose request names no term. Without this step a comment on
    // an earlier term would be saved under the present one.
    state.termOf[who.UserId] = TermId
    return evaluationOf(personById(StudentId), TermId)
  },
  'ExamTeacher/AddSudentComment': ({ StudentId, SendWord, ...sent }, who) => {
    // `ownClass` itself refuses those without a class; the comparison then shuts out pupils of
    // other classes.
    if (personById(StudentId).Depart !== ownClass(who).ClassId) throw new Refusal('只能评价本班学生')
    // Picks out the known dimensions only, so other fields of the request are not stored, and
    // turns the levels into numbers.
    const levels = Object.fromEntries(dimensions.map((name) => [name, Number(sent[name as keyof Grades])]))
    // Replaces the earlier evaluation of that term as a whole. If the user has opened none yet,
    // the present term applies.
    state.said[`${state.termOf[who.UserId] ?? present()} ${StudentId}`] = { ...(levels as unknown as Grades), SendWord }
  },
  'ExamStudent/StudentComment': ({ TermId }, who) => evaluationOf(who, TermId),
}
