/*
 * Describes what the server takes and returns for a teacher's own file. Nearly every call is bound
 * to a term through `OfTerm`; the terms and the types of achievement are asked for without one.
 * The interfaces hold no logic: codes and rates get their wording from the functions in
 * `labels.ts`.
 */
import type { Achievement } from '../../frame/achievements'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

interface OfTerm {
  /**
   * An `Id` from `TermList`, which `terms` offers as the value of each choice.
   */
  termId: Id
}

export interface UserBaseInfo {
  UserName: string
  UserCode: string
  /** 1 female, 2 male. */
  SexType: number
  Birth: string
  /** The sum of both is the code of the technical title. */
  Skill: number | null
  RankLevel: number | null
  /**
   * Code of the post, named for 1 to 5 by `AdministrativeMame`. It must stay a number, since "3"
   * as a text would be shown as unknown.
   */
  Administrative: number
  TeacherClass: string
  /** The class that the teacher leads; empty when there is none. */
  HeadTeacher: string
}

export interface ResearchCounts {
  JoinCount: number
  UnJoinCount: number
  ListeningCount: number
  CommentaryCount: number
}
export interface AttendStatistics {
  LeaveNum: number
  MissingCardNum: number
  LaterNum: number
  LeaveEarlyNum: number
  JoinNum: number
  UnJoinNum: number
  /**
   * Can be null even when the other counts are there, so check it before reading a count.
   */
  TeachResearchStatistics: ResearchCounts | null
}

/** Rates lie between 0 and 1. */
interface ExamRow {
  TotalCount: number
  ExamCount: number
  AvgScore: number
  /**
   * `percent` turns 0.285 into "28.5%", but 0 into "0" without a sign.
   */
  PassingRate: number
  ExcellentRate: number
}
export interface ExamStatistics {
  /**
   * Class rows carry a name, while grade rows have figures alone. Either list can be null.
   */
  ClassExamList: (ExamRow & { ClassName: string })[] | null
  GradeExamList: ExamRow[] | null
}

export interface PublicClass {
  ActivityThemeName: string
  ClassThemeName: string
  ClassUnit: string
  SubjectName: string
  /** Number of the lesson period. */
  ClassFestival: number
  ClassTime: string
  AttendClass: string
}

export interface Course {
  CourseName: string
  ClassHour: number
  /** Rich text. */
  ResultsDisplay: string
}

export interface AchieveType {
  Id: Id
  ConfigCode: string
  ConfigDesc: string
}

/** The file of the signed-in teacher. `top` limits the rows; 0 asks for pages. */
export interface BusinessFileService {
  'BusinessFileTeacher/TermList': { get: None; row: { Id: Id; TermName: string } }
  'BusinessFileTeacher/GetUserBaseInfo': { get: OfTerm; object: UserBaseInfo }
  'BusinessFileTeacher/GetAttendStatistics': { get: OfTerm; object: AttendStatistics }
  'BusinessFileTeacher/GetTeacherSubject': { get: OfTerm; row: { Id: Id; SubjectName: string } }
  'BusinessFileTeacher/GetTermTeacherGradeList': { get: OfTerm; row: { Id: Id; GradeName: string } }
  'BusinessFileTeacher/GetExamStatisticsList': { get: OfTerm & { gradeId: Id; subjectId: Id }; object: ExamStatistics }
  'BusinessFileTeacher/GetPublicClassList': { get: OfTerm & { pageIndex: number; top: number }; row: PublicClass }
  'BusinessFileTeacher/GetCourseStatisticList': { get: OfTerm & { pageIndex: number; top: number }; row: Course }
  'BusinessFileTeacher/GetAcheveTypeList': { get: None; row: AchieveType }
  'BusinessFileTeacher/GetResultList': {
    /**
     * The literal types fix these values: the compiler rejects any other status, and any page
     * after the first.
     */
    get: OfTerm & { typeId: Id; status: 2; existStatus: -1; pageIndex: 1 }
    row: Achievement
  }
}
