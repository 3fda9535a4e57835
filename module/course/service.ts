import type { None } from '../../frame/sui'

type Id = number | string

export interface Term {
  Id: Id
  TermName: string
}
export interface Course {
  Id: Id
  CourseName: string
}

/** A lesson of the week: 1 Monday to 5 Friday, and its period from 1 to 8. */
export interface Slot {
  Week: number
  ClassLevel: number
}

export interface CourseRow extends Course {
  GradeNames: string[]
  StartDate: string
  EndDate: string
  CourseDateList: Slot[]
  CoursePlace: string
  NeedMoney: number
  TotalNum: number
  ClassHour: number
}
export interface Application extends CourseRow {
  /** 1 agreed, 2 refused; all else waits. */
  ApplyType: number
}

export interface CourseDetail extends Course {
  TermId: Id
  TermName: string
  CourseTypeName: string
  TeachTypeName: string
  NeedMoney: number
  TotalNum: number
  GradeNames: string
  AssistantName: string
  CourseAim: string
  ReMark: string
  CourseSummary: string
  CourseSummaryImg: string
  TeacherSummary: string
  /** Several paths, joined by commas. */
  TeacherSummaryImg: string
  /** Above 0 while the course can be selected. */
  IsStart: number
  CoursePlaceName: string
  /** Its lessons in words. */
  CCTInfoStrList: string[]
  StartDate: string
  EndDate: string
}

/** A course as a pupil may select it. */
export interface OfferedCourse {
  CourseId: Id
  CourseName: string
  CourseSummaryImg: string
  IsSelect: boolean
  SelectCount: number
  TotalNum: number
  /** 1 once the selection has begun. */
  IsStart: number
  /** What is said while it hasn't. */
  SCTime: string
  /** Places for the pupil's grade; 0 for as many as there are. */
  LimitNum: number
  BelongClassSelectedNum: number
  ClassHour: number
}

export interface TaughtClass {
  GradeId: Id
  GradeName: string
  ClassId: Id
  ClassName: string
  TeacherName: string
}

/** What came of a lesson, for all to see. */
export interface Showcase {
  Id: Id
  ResultsDisplay: string
  ResultsDisplayImgList: string[]
  SignDate: string
  CourseName: string
}

/** A course that had a lesson on a day, with the numbers of those present, absent, on leave, late and gone early. */
export interface CheckedCourse extends Course {
  CoursePlaceDate: string
  Aattend: number
  Qattend: number
  QJattend: number
  Lattend: number
  Eattend: number
  CoursePlaceName: string
  TeacherName: string
}
export interface CheckedLesson {
  TeacherName: string
  /** Empty until the teacher has signed in. */
  SignDate: string
  StudentAttendList: {
    UserCode: string
    StudentName: string
    BCAttendType: number
    CourseName: string
    ClassName: string
  }[]
}
export interface OwnAttendance {
  StudentName: string
  CourseName: string
  ClassTime: string
  ClassLevel: number
  TeacherName: string
  AttendStatusType: number
  AttendTypeName: string
}

export interface Graded {
  Id: Id
  ClassId: Id
  UserName: string
  UserCode: string
  /** Once the grades of a course are stored, they stay. */
  IsHasPJ: boolean
  /** 0 is an A, 3 a D. */
  StudentEvaluateLevel: number
  IsOutstandingStudent: boolean
}

interface NewCourse {
  CourseName: string
  /** Of a course in two stages. */
  CourseName2: string
  CourseTypeId: Id
  TeachTypeId: Id
  /** This text and the next three are escaped once. */
  CourseAim: string
  CourseSummary: string
  TeacherSummary: string
  ReMark: string
  ClassHour: string
  NeedMoney: string
  TotalNum: string
  /** Grades and their places, each joined by commas in the same order. */
  GradeIds: string
  LimitNums: string
  coursefile: File
  teacherfile: File
  /** Lessons and assistants' ids as JSON. */
  kcList: string
  Assistantstring: string
  startDate: string
  endDate: string
  termId: Id
}

/** Teachers offer courses, administrators decide on them, pupils select; then they are held, marked and graded. */
export interface CourseService {
  /** With a day only the terms that go on until then. */
  'CommonCourse/GetTermList': { get: { endTime?: string; OrderType?: number }; row: Term }
  'CommonCourse/GetTeacherList': { get: { searchKey: string }; row: { UserId: Id; UserName: string } }

  'CourseTeacher/CourseTypeList': { get: None; row: { Id: Id; CourseTypeName: string } }
  'CourseTeacher/GradeList': { get: None; row: { Id: Id; GradeName: string } }
  'CourseTeacher/CourseApply': { files: NewCourse }
  'CourseTeacher/CourseApplyList': { get: { pageIndex: number; termId: string }; row: Application }

  /** Those of a term that wait for a decision, or all that are decided. */
  'CourseAdmin/CourseCheckList': {
    get: { pageIndex: number; termId?: string; isApplyRecord?: boolean }
    row: Application
  }
  'CourseAdmin/CourseDetail': { get: { courseId: string }; object: CourseDetail }
  'CourseAdmin/CoursePlaceList': { get: None; row: { Id: Id; CoursePlaceName: string } }
  /** Between the two dates pupils may select the course. */
  'CourseAdmin/CourseCheckApply': {
    json: { CourseId: string; StartDate: string; EndDate: string; CoursePlaceId: Id; IsPass: boolean }
  }

  'CourseStudent/GetNewCourseList': {
    get: { termId: Id }
    row: { courseTypeName: string; courseStudentList: OfferedCourse[] }
  }
  /** Puts the selection into a queue, whose id is the answer's `Desc`. */
  'CourseStudent/AddCourseStudentLink': { json: { CourseId: string; TermId: Id } }
  /** Passes once the course is the pupil's own; the code S1502 says that it never will be, and any other "no" to wait. */
  'CourseStudent/IsSelectCourseSuccess': { get: { queueId: string } }
  'CourseStudent/StudentCourseApplyList': { get: { pageIndex: number; termId: string }; row: CourseRow }

  'CourseAdmin/TeachClassList': { get: { termId: Id; isHeadTeacher: boolean }; row: TaughtClass }
  'CourseAdmin/StudentCourseList': {
    get: { pageIndex: number; classId: Id }
    row: { UserId: Id; UserName: string; StudentCourseList: { CourseName: string; TearchName: string }[] | null }
  }

  'CourseTeacher/GetCourseevalList': { get: { pageIndex: number; top?: number }; row: Showcase }
  'CourseStudent/GetStudentCourseevalList': { get: { pageIndex: number; Search: string }; row: Showcase }
  'CourseTeacher/GetAssTeacherCourseList': { get: { termId: Id }; row: Course }
  /** Passes when the course has a lesson on that day. */
  'CourseTeacher/ExistCourseByDate': { get: { courseId: Id; courseDate: string } }
  'CourseTeacher/CourseAttendAdd': { files: { obj: string; ImageUrl?: File; ImageUrl1?: File } }

  /** Courses that the user teaches, and those that he assists in. */
  'CourseTeacher/GetSingCourseList': { get: { termId?: Id }; row: Course }
  'CourseTeacher/GetAssistantCourseList': { get: None; row: Course }
  'CourseTeacher/CourseAttendUserList': {
    get: { courseId: Id; attendTime: string }
    row: { Id: Id; UserName: string; AttendType: number | string | null }
  }
  'CourseTeacher/EditCourseAttend': {
    json: { CourseId: Id; AttendType: number; StudentList: Id[]; AttendTime: string }
  }

  'HeadTeacher/NewGetStudentCourseAttendList': {
    get: { pageIndex: number; dateTimeStr: string }
    row: { UserId: Id; UserName: string; StudentCourseList: { CourseName: string; AttendStatus: string }[] | null }
  }
  'CourseAdmin/TeacherCourseList': { get: { pageIndex: number; courseDate: string }; row: CheckedCourse }
  'CourseAdmin/TeacherAttenCours': { get: { CourseId: string; courseDate: string }; object: CheckedLesson }
  'CourseStudent/GetAttendList': { get: { pageIndex: number; termId: string }; row: OwnAttendance }

  'CourseTeacher/CourseEvaluateUserList': { get: { termId: Id; courseId: Id }; row: Graded }
  /** The grades come as a loose list. */
  'CourseTeacher/CourseEvaluateAdd': {
    json: { termStudentStr: string; OSStudentIdList: Id[]; TermId: Id; CourseId: Id }
  }
}
