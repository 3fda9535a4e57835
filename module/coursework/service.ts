import type { UserRow } from '../../frame/people'
import type { Lesson, Period, WeekDay } from '../../frame/show/WeekTimetable.vue'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface OwnLesson extends Lesson {
  TermName: string
}
export interface SchoolClass {
  Id: Id
  ClassName: string
}

/** One period of a day, with the lesson that a class has in it. */
export interface ClassPeriod extends Period {
  ClassDate: {
    SubjectName: string
    TeacherName: string
    /** 1 substitute teacher, 2 lesson swap. */
    BusinessType: number | string
    /** The subject that was replaced in a swap. */
    SourseSubjectName: string
  } | null
}

export interface ClassDay {
  TermName: string
  FestivalList: ClassPeriod[] | null
}

export interface ClassLesson {
  Id: Id
  SourseClassDateId: Id
  CourseDate: string
  FestivalNum: number
  SubjectName: string
  TeacherName: string
  ClassName: string
}

/** Timetables of teachers and classes. */
export interface TimetableService {
  /** Days as "2027/3/4". */
  'CourseWorkTeacher/GetPersonClassScheduleDateList': {
    get: { startDate: string; endDate: string; pageIndex: number; termId: string }
    row: OwnLesson
  }
  'CourseWorkCommon/GetWeekDateList': { get: { startDate: string }; row: WeekDay }
  'CourseWorkCommon/GetFestivalList': { get: None; row: Period }
  'CourseWorkCommon/GetAllClassList': { get: { gradeId: string; termId: string }; row: SchoolClass }
  'CourseWorkAdmin/GetClassScheduleDateList': {
    get: { classId: Id; courseDate: string }
    object: ClassDay
  }
  'CourseWorkCommon/GetClassScheduleDateList': {
    get: {
      classId: string
      fromWeek: string
      fromFestivalId: string
      toWeek: string
      toFestivalId: string
      startDate: string
      endDate: string
    }
    row: ClassLesson
  }
  'CourseWorkTeacher/GetMyMessageCount': {
    get: None
    object: { AdjustClassCount: number; ReplaceClassCount: number; MasterClassCount: number }
  }
}

/** A lesson of the user on one day. */
export interface DayLesson {
  Id: Id
  ClassId: Id
  FestivalId: Id
  FestivalNum: number
  SubjectName: string
}

export type Side = 'From' | 'To'
type SwappedLesson<S extends Side> = Record<
  `${S}CourseDate` | `${S}ClassSubjectName` | `${S}ClassTeacherName`,
  string
> &
  Record<`${S}ClassWeek` | `${S}ClassFestivalNum`, number>

/** "From" is the lesson of the teacher who asks, "To" that of the colleague. */
export interface LessonSwapRecord extends SwappedLesson<'From'>, SwappedLesson<'To'> {
  Id: Id
  /** 1 waiting, 2 agreed, 3 refused. */
  Status: number
  CreateTime: string
  ClassName: string
  CreateUserName: string
  StartDate: string
  EndDate: string
}

/** Lesson swaps between two teachers of a class. */
export interface SwapService {
  'CourseWorkCommon/GetClassScheduleDateByDate': { get: { courseDate: string }; row: DayLesson }
  'CourseWorkCommon/GetExitSelfScheduleDateList': {
    get: { classId: Id; fromCourseDate: string; fromFestivalId: Id; toCourseDate: string }
    row: Omit<ClassLesson, 'SourseClassDateId' | 'CourseDate'>
  }
  'CourseWorkTeacher/AddSingleAdjustClass': { form: { FromClassDateId: Id; ToClassDateId: Id } }
  'CourseWorkTeacher/GetAdjustClassRecord': { get: { pageIndex: number }; row: LessonSwapRecord }
  /** Requests to the user: status 1 waiting, 4 answered. */
  'CourseWorkTeacher/GetAdjustClassRequestList': { get: { pageIndex: number; status: 1 | 4 }; row: LessonSwapRecord }
  'CourseWorkTeacher/DealAdjustClass': { form: { StartDate: string; EndDate: string; Id: Id; DealStatus: 2 | 3 } }
  'CourseWorkAdmin/GetAdjustClassList': { get: { pageIndex: number; status: 2 }; row: LessonSwapRecord }
}

export interface LessonLoad {
  SubjectList:
    | {
        SubjectId: Id
        SubjectName: string
        LoadWeekStrList:
          | {
              Week: number
              WeekStr: string
              ClassSubList: { Id: Id; ClassName: string; FestivalNum: number }[] | null
            }[]
          | null
      }[]
    | null
}

export interface SubstituteRequestRecord {
  Id: Id
  CreateTime: string
  StartDate: string
  EndDate: string
  ReplaceSubjectNames: string
  CreateUserName: string
}
/** 1 waiting for substitutes, 2 arranged. */
type Arranged = { Status: number }

export interface SubstituteRequestDetail {
  StartDate: string
  EndDate: string
  CreateTime: string
  Remark: string
  ImgList: string[] | null
  SubjectList:
    | {
        ReplaceSubjectId: Id
        ReplaceSubjectName: string
        /** `ReplaceClassTeacherName` lists periods and substitutes as HTML. */
        ReplaceSubjectClassList: { ClassId: Id; ClassName: string; ReplaceClassTeacherName: string }[] | null
      }[]
    | null
}

/** A lesson that needs a substitute. */
export interface OpenLesson {
  Id: Id
  FestivalNum: number
  FestivalId: Id
  /** 1 Monday to 7 Sunday. */
  Week: number
  /** Teachers who are free in this period. */
  TeacherList: { TeacherId: Id; TeacherName: string; SubjectCount: number }[] | null
}
export interface Arrangement {
  StartDate: string
  EndDate: string
  SubjectList: { SubjectId: Id; SubjectName: string; ClassSubList: OpenLesson[] | null }[] | null
}

/** Teachers who are absent ask for substitutes; an administrator chooses one for each lesson. */
export interface SubstituteService {
  'CourseWorkTeacher/GetLoadReplaceClassList': { get: { startDate: string; endData: string }; object: LessonLoad }
  'CourseWorkCommon/UpLoadImage': { files: { systemName: 'CourseWork'; ImageUr: Blob }; object: string }
  'CourseWorkTeacher/AddReplaceClass': {
    form: { StartDate: string; EndDate: string; Remark: string; ClassScheduleDateIdList: Id[]; ImgList: string[] }
  }
  'CourseWorkTeacher/GetReplaceClassRecordList': { get: { pageIndex: number }; row: SubstituteRequestRecord }
  'CourseWorkTeacher/GetReplaceClassDetails': { get: { replaceClassRecordId: string }; object: SubstituteRequestDetail }

  'CourseWorkAdmin/GetReplaceClassRecordList': {
    get: { pageIndex: number; status: -1 }
    row: SubstituteRequestRecord & Arranged
  }
  'CourseWorkAdmin/GetReplaceClassRecordDetail': {
    get: { id: string }
    object: Omit<SubstituteRequestRecord, 'Id'> &
      Arranged & { Remark: string; ReplaceClassNames: string; ImgList: string[] | null }
  }
  'CourseWorkAdmin/GetClassSubList': { get: { id: string }; object: Arrangement }
  'CourseWorkCommon/GetTeacherByName': {
    get: { teacherName: string; festivalId: Id; week: number; startDate: string; endDate: string }
    object: { TeacherId: Id }
  }
  'CourseWorkAdmin/AddPlaceClassSub': { form: { ReplaceClassRecordId: string; AddList: { Id: Id; TeacherId: Id }[] } }

  'CourseWorkTeacher/GetReplaceClassList': {
    get: { pageIndex: number; status: -1 }
    /** `ClassSubStatus`: 1 waiting, 2 agreed, 3 refused. `ReplaceClassInfo`: ids of the user's lessons, joined by commas. */
    row: SubstituteRequestRecord & { ClassSubStatus: number; ReplaceClassInfo: string | null }
  }
  'CourseWorkTeacher/DealReplaceClassSbu': {
    form: { ReplaceClassRecordId: Id; Status: 2 | 3; ClassSubIdList: string[] }
  }
}

export interface MasterReplaceClassRecord {
  Id: Id
  TeacherClassName: string
  ToUserName: string
  CreateUserName: string
  StartDate: string
  Remark: string
  CreateTime: string
  /** 1 waiting, 2 agreed, 3 refused. */
  Status: number
}

/** Head teachers ask colleagues to stand in for them. */
export interface HeadTeacherService {
  'CourseWorkTeacher/GetMasterClassList': { get: { gradeId: string; termId: string }; row: SchoolClass }
  'CourseWorkCommon/GetReplaceTemplateList': {
    get: { gradeId: string; termId: string }
    row: { TemplateName: string; Content: string }
  }
  'CourseWorkCommon/GetTeacherList': { get: { searchKey: string; userType: 1; existSelf: true }; row: UserRow }
  /** `Content` has `&`, `<` and `>` escaped. */
  'CourseWorkTeacher/AddMasterReplaceClassRecord': {
    form: { TeacherClassId: Id; ToUserId: Id; StartDate: string; Remark: string; Content: string }
  }
  /** The user's own requests, or with `isCreate` false the requests to the user. */
  'CourseWorkTeacher/GetMasterReplaceClassList': {
    get: { pageIndex: number; isCreate?: false }
    row: MasterReplaceClassRecord
  }
  'CourseWorkTeacher/GetMasterClassDetail': {
    get: { id: string }
    object: MasterReplaceClassRecord & { Content: string; IsCreate: boolean }
  }
  'CourseWorkTeacher/DealMasterReplaceClass': { form: { Id: string; Status: 2 | 3 } }
}

export interface CourseWorkService extends TimetableService, SwapService, SubstituteService, HeadTeacherService {}
