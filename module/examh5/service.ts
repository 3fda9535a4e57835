/*
 * Describes the requests for scores and evaluations as a map from path to parameters and answer,
 * which `createSui` in `sui.ts` takes as its type argument. `get` and `json` tell how the
 * parameters travel; a `row` type is read from `ReturnList` and an `object` type from
 * `ReturnObject`. These are types only, so nothing here checks an answer at run time.
 */
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

interface Test {
  Id: Id
  TestName: string
}
interface Term {
  Id: Id
  TermName: string
}
interface Subject {
  Id: Id
  SubjectName: string
}

interface Pupil {
  Id: Id
  UserName: string
  UserCode: string
}
/** The class of a head teacher. */
export interface OwnClass {
  ClassId: Id
  ClassName: string
  /**
   * May be null rather than empty, so it needs a fallback before it is looped over.
   */
  StudentList: Pupil[] | null
}

/** Averages and rates are texts, ready to show. */
interface SubjectOfTeacher {
  Sid: Id
  SubjectName: string
  SubjectClassDto:
    | {
        ClassId: Id
        ClassName: string
        /**
         * Being text, "9.5" would sort above "85"; convert such values before comparing them.
         */
        ClassAvg: string
        GradeAvg: string
        PassRate: string
        ExcellentRate: string
      }[]
    | null
}
/**
 * `classRow` turns this into six cells in the order of `classHeads`, so a change of columns has to
 * be made in both.
 */
export interface ClassFigures {
  Id: Id
  ClassName: string
  TotalNum: number
  ExamNum: number
  ExamAvg: string
  PassRate: string
  ExcellentRate: string
  /** This row is the total of the grade. */
  IsGrade: boolean
}

/** A pupil's scores in one subject, one per test. */
export interface ScoreSeries {
  /**
   * The scores carry no test id, so only their position can link them to a test. Any of the three
   * lists may be null.
   */
  Test: { TestName: string }[] | null
  MyExam: { Score: number }[] | null
  ClassExam: { Score: number }[] | null
  SubjectName: string
  StudentName: string
}

/** 1 "A" to 4 "D", 0 not graded. */
export interface Grades {
  /**
   * A new grade also needs a default in `none` of `evaluations.ts` and a label in both `graded`
   * and `told`. The compiler insists only on the default.
   */
  Moral: number
  BodyMind: number
  Learning: number
  Innovation: number
  International: number
  Aesthetic: number
  Information: number
  Life: number
}
export interface Evaluation extends Grades {
  IsPingjia: boolean
  SendWord: string
  UserName: string
  /**
   * Can still be null after `evaluationOf`, whose default for it is null, while a null grade
   * becomes 0.
   */
  SubjectScore: { SubjectName: string; ScoreString: string }[] | null
}

/**
 * Has no id of its own; `ExamNoticeList` adds one to its rows.
 */
interface Notice {
  Newtitle: string
  ReDateTime: string
  /** The full address of the picture, or an empty text. */
  UpLoadImg: string
}

/** Scores of classes and pupils, and evaluations by head teachers. */
export interface TeachingQualityService {
  'CommonExam/TestList': { get: None; row: Test }
  'CommonExam/TermList': { get: None; row: Term }
  'CommonExam/SubjectList': { get: None; row: Subject }
  'CommonExam/GradeList': { get: None; row: { Id: Id; GradeName: string } }
  'CommonExam/TopNewFourList': { get: None; row: Notice }
  'CommonExam/ExamNoticeList': { get: { pageIndex: number }; row: Notice & { Id: Id } }
  'CommonExam/NoticeNewDetail': { get: { newsId: string }; object: Notice & { NewContext: string } }

  'ExamTeacher/TermHeadOwerSubjectList': { get: { TermId: Id }; row: Subject }
  'ExamTeacher/HeadOwerSubjectList': { get: None; row: Subject }
  'ExamTeacher/ExamSubjectClass': { get: { TestId: Id; TermId: Id }; row: SubjectOfTeacher }
  'ExamTeacher/TermClassSudentList': { get: { TermId: Id }; object: OwnClass }
  'ExamTeacher/ClassScoreStaticsList': { get: { TestId: Id; SubjectId: Id }; row: ClassFigures }
  /** An empty `GradeId` means all grades. */
  'ExamTeacher/GradeScoreStaticsList': {
    get: { GradeId: Id; TestId: Id; SubjectId: Id }
    /**
     * Classes are nested one level down: each row brings its own list, which may be null.
     */
    row: { ClassScore: ClassFigures[] | null }
  }
  'ExamTeacher/TeacherClass': { get: { SubjectId: Id }; row: { Id: Id; ClassName: string } }
  'ExamTeacher/StudentSubjectScore': {
    get: { TestId: Id; SubjectId: Id; ClassId: Id }
    row: { StudentId: Id; UserName: string; UserCode: string; Score: string; ClassAvg: string }
  }
  /** `Score` is "暂无" if the pupil has none. */
  'ExamTeacher/ClassSudentList': {
    get: { ClassId: Id; TestId: Id; SubjectId: Id }
    /**
     * Rule out null and the word before calculating with it.
     */
    row: Pupil & { Score: number | string | null }
  }
  'ExamTeacher/AddSudentScore': {
    /**
     * Pupil rows have `Id`, but this list wants `StudenTId` in this very spelling, so rows must be
     * mapped before sending.
     */
    json: { TestId: Id; SubjectId: Id; ClassId: Id; SudentScoreList: { StudenTId: Id; Score: number | string }[] }
  }

  'ExamTeacher/StudentPersonScore': { get: { TermId: Id; SubjectId: Id; StudentId: Id }; object: ScoreSeries }
  'ExamStudent/PersonScore': { get: { TermId: Id; SubjectId: Id }; object: ScoreSeries }
  'ExamStudent/TeacherCheckStudentScore': { get: { termId: Id; subjectId: Id; studentId: Id }; object: ScoreSeries }
  /** The same scores as texts for a table. */
  'ExamTeacher/StundentPersonScoreList': {
    get: { TermId: Id; SubjectId: Id; StudentId: Id }
    row: { Id: Id; TestName: string; ScoreString: string; ClassScoreAvgString: string; ExceedRateString: string }
  }

  'ExamStudent/TermOwerSubjectList': { get: { TermId: Id }; row: Subject }
  'ExamStudent/OwerSubjectList': { get: { termId: Id }; row: Subject }
  'ExamStudent/ExamStudentOne': {
    /**
     * The case of the keys differs between requests: `termId` here, `TermId` in `ExamStudentMore`.
     */
    get: { TestId: Id; SubjectId: Id; termId: Id }
    object: {
      SubjectScore: number | string
      ClassSubjectAvg: number | string
      GradeSubjectAvg: number | string
      /** In per cent. */
      MoreThanGrade: number | string
      MoreThanClass: number | string
      /**
       * The only field of this answer that may be null.
       */
      LastTimeScore: number | string | null
    }
  }
  'ExamStudent/ExamStudentMore': {
    get: { TestId: Id; TermId: Id }
    object: {
      Subject:
        | {
            SubjectName: string
            SubjectScoreString: string
            ClassAvgScoreString: string
            GradeAvgScoreString: string
          }[]
        | null
      /**
       * Scores name no subject, so they can be matched to `Subject` by position only.
       */
      MyExam: { Score: number }[] | null
      ClassExam: { Score: number }[] | null
    }
  }

  'ExamTeacher/StudentCommentInfo': { get: { TermId: Id; StudentId: Id; ClassId: Id }; object: Evaluation }
  /** Stored for the term whose evaluations the user has loaded last. */
  'ExamTeacher/AddSudentComment': { json: { StudentId: Id; SendWord: string } & Grades }
  'ExamStudent/StudentComment': { get: { TermId: Id }; object: Evaluation }
}
