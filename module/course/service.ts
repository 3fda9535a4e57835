import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface Term {
  Id: Id
  TermName: string
}
export interface Course {
  Id: Id
  CourseName: string
}

/** A weekly lesson: weekday from 1 (Monday) to 5, and period from 1 to 8. */
export interface Slot {
  Week: number
  ClassLevel: number
}

export interface CourseRow extends Course {
  GradeNames: string[] | null
  StartDate: string
  EndDate: string
  CourseDateList: Slot[] | null
  CoursePlace: string
  NeedMoney: number
  TotalNum: number
  ClassHour: number
}
export interface Application extends CourseRow {
  /** 1 agreed, 2 refused; with any other value it waits for a decision. */
  ApplyType: number | string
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
  /** Paths, joined by commas. */
  TeacherSummaryImg: string
  /** Above 0 while pupils can select the course. */
  IsStart: number
  CoursePlaceName: string
  /** Texts such as 周二第7节课. */
  CCTInfoStrList: string[] | null
  StartDate: string
  EndDate: string
}

/** A course in the list from which pupils select. */
export interface OfferedCourse {
  CourseId: Id
  CourseName: string
  CourseSummaryImg: string
  IsSelect: boolean
  SelectCount: number
  TotalNum: number
  /** 1 when the selection has begun, 0 before. */
  IsStart: number | string
  /** Shown before the selection begins. */
  SCTime: string
  /** Number of places for the pupil's grade; 0 means no limit. */
  LimitNum: number | null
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

/** Message and photos of a lesson, published by its teacher. */
export interface Showcase {
  Id: Id
  ResultsDisplay: string | null
  ResultsDisplayImgList: string[] | null
  SignDate: string
  CourseName: string
}

/** A course that had a lesson on one day. */
export interface CheckedCourse extends Course {
  CoursePlaceDate: string
  /** Numbers of pupils: present, absent, on leave, late, left early. */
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
  StudentAttendList:
    | {
        UserCode: string
        StudentName: string
        BCAttendType: number
        CourseName: string
        ClassName: string
      }[]
    | null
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
  /** The grades are stored and can't be changed any more. */
  IsHasPJ: boolean
  /** From 0 (A) to 3 (D). */
  StudentEvaluateLevel: number
  IsOutstandingStudent: boolean
}

interface NewCourse {
  CourseName: string
  /** Name of the second stage. */
  CourseName2: string
  CourseTypeId: Id
  TeachTypeId: Id
  /** This text and the next three have `&`, `<` and `>` escaped. */
  CourseAim: string
  CourseSummary: string
  TeacherSummary: string
  ReMark: string
  ClassHour: string
  NeedMoney: string
  TotalNum: string
  /** Ids of the grades and their numbers of places, joined by commas in the same order. */
  GradeIds: string
  LimitNums: string
  coursefile: File
  teacherfile: File
  /** Lists of lessons and of assistants' ids, as JSON. */
  kcList: string
  Assistantstring: string
  startDate: string
  endDate: string
  termId: Id
}

/** Teachers offer courses, administrators approve them, pupils select them; then come attendance and grades. */
export interface CourseService {
  /** `endTime` leaves out terms that ended before that day. */
  'CommonCourse/GetTermList': { get: { endTime?: string; OrderType?: number }; row: Term }
  'CommonCourse/GetTeacherList': { get: { searchKey: string }; row: { UserId: Id; UserName: string } }

  'CourseTeacher/CourseTypeList': { get: None; row: { Id: Id; CourseTypeName: string } }
  'CourseTeacher/GradeList': { get: None; row: { Id: Id; GradeName: string } }
  'CourseTeacher/CourseApply': { files: NewCourse }
  'CourseTeacher/CourseApplyList': { get: { pageIndex: number; termId: Id }; row: Application }

  /** Applications of a term that wait for a decision, or with `isApplyRecord` all decided ones. */
  'CourseAdmin/CourseCheckList': {
    get: { pageIndex: number; termId?: Id; isApplyRecord?: boolean }
    row: Application
  }
  'CourseAdmin/CourseDetail': { get: { courseId: string }; object: CourseDetail }
  'CourseAdmin/CoursePlaceList': { get: None; row: { Id: Id; CoursePlaceName: string } }
  /** Pupils can select the course between the two dates. */
  'CourseAdmin/CourseCheckApply': {
    json: { CourseId: string; StartDate: string; EndDate: string; CoursePlaceId: Id; IsPass: boolean }
  }

  'CourseStudent/GetNewCourseList': {
    get: { termId: Id }
    row: { courseTypeName: string; courseStudentList: OfferedCourse[] | null }
  }
  /** Queues the selection. `Desc` of the answer is the id in the queue. */
  'CourseStudent/AddCourseStudentLink': { json: { CourseId: string; TermId: Id } }
  /** Passes when the pupil has got the course. `StatusCode` S1502 means that it failed; any other refusal, still queued. */
  'CourseStudent/IsSelectCourseSuccess': { get: { queueId: string } }
  'CourseStudent/StudentCourseApplyList': { get: { pageIndex: number; termId: Id }; row: CourseRow }

  'CourseAdmin/TeachClassList': { get: { termId: Id; isHeadTeacher: boolean }; row: TaughtClass }
  'CourseAdmin/StudentCourseList': {
    get: { pageIndex: number; classId: Id }
    row: { UserId: Id; UserName: string; StudentCourseList: { CourseName: string; TearchName: string }[] | null }
  }

  'CourseTeacher/GetCourseevalList': { get: { pageIndex: number; top?: number }; row: Showcase }
  'CourseStudent/GetStudentCourseevalList': { get: { pageIndex: number; Search: string }; row: Showcase }
  'CourseTeacher/GetAssTeacherCourseList': { get: { termId: Id }; row: Course }
  /** Passes if the course has a lesson on that day. */
  'CourseTeacher/ExistCourseByDate': { get: { courseId: Id; courseDate: string } }
  'CourseTeacher/CourseAttendAdd': { files: { obj: string; ImageUrl?: File; ImageUrl1?: File } }

  /** Courses that the user teaches, and courses where the user assists. */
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
  'CourseStudent/GetAttendList': { get: { pageIndex: number; termId: Id }; row: OwnAttendance }

  'CourseTeacher/CourseEvaluateUserList': { get: { termId: Id; courseId: Id }; row: Graded }
  /** `termStudentStr` is made by `looseList`. */
  'CourseTeacher/CourseEvaluateAdd': {
    json: { termStudentStr: string; OSStudentIdList: Id[]; TermId: Id; CourseId: Id }
  }
}
