import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** What cards show of an open class. */
export interface OpenClass {
  ActivityThemeName: string
  ClassThemeName: string
  ClassPlace: string | null
  AttendClass: string | null
  ClassUnit: string
  SubjectName: string | null
}
interface Taught extends OpenClass {
  Teacher: string
  /** A path of this service. */
  TeacherHeadImg: string
  ClassTime: string
  /** Number of the lesson. */
  ClassFestival: number
}

export interface WeekDay {
  /** 1 Monday to 5 Friday. */
  Week: number
  Date: string
}

export interface BookedClass {
  PCid: Id
  Date: string
  ClassFestival: number
}
export interface ClassDetail extends Omit<OpenClass, 'AttendClass'> {
  TeachClass: string
  Teacher: string
  /** A path of the passport service. */
  HeadImg: string
}

export interface ClassToApply {
  ActivityThemeName: string
  ClassThemeName: string
  /** "m-d" */
  ClassTime: string
  ClassFestival: number
  ClassUnitID: Id
  ClassPlaceID: Id
  TeachClassID: Id
  SubjectID: Id
}

export interface ClassToAttend extends OpenClass {
  Id: Id
  Teacher: string
  /** A path of the passport service. */
  TeacherHeadImg: string
  /** The user has applied to attend it. */
  IsPraise: boolean | number
  /** It has ended. */
  IsComment: boolean
}

export interface ClassToReview extends Taught {
  Id: Id
  IsPraise: boolean
  PraiseNum: number
  /** The user has commented on it. */
  IsComment: boolean
  CurrentDateTime: string
  CommentList: { CommentContent: string; Commenter: string }[] | null
}

/** 0 waiting, 1 agreed, 2 refused. */
type Decision = number

interface Application {
  Id: Id
  /** A path of the passport service. */
  HeadImg: string
  TeacherName: string
  ClassThemeName: string
  ClassUnitName: string
  SubjectName: string
  ClassTime: string
  ClassFestival: number
  ApplyStatus: Decision
}
export interface ClassApplication extends Application {
  ClassPlaceName: string
  ActivityThemeName: string
  ClassName: string
  ApplyStatusName: string
  /** Attendance has been recorded. */
  IsKaoQin: boolean
}
export interface OutsideApplication extends Application {
  ClassPlace: string
  ClassTypeName: string
  ApplyTypeName: string
}

export interface Listener {
  Id: Id
  ListenerName: string
  /** Empty until it is recorded. */
  IsAttend: boolean | string | null
}

interface Counts {
  AttendClassCount: number
  ClassEvaluationCount: number
  PraiseCount: number
  ListenClassCount: number
}
export interface Statistics {
  MyStaticsModel: Counts | null
  SchoolStaticsModel: Counts | null
  MyShangKeJieShu: number
  SchoolShangKeJieShu: number
  MyTingKeJieShu: number
  MostTingKeJieShu: number
  MyPingKeJieShu: number
  MostPingKeJieShu: number
  MyHuoZanShu: number
  MostHuoZanShu: number
}

interface Applications {
  pageIndex: number
  Search?: string
  status?: 0 | 1
  notstatus?: 0
}

/** Open classes: applications, attendance, reviews and statistics. */
export interface PublicClassService {
  'CommonPublicClass/HotIndexPublicClassList': { get: { pageIndex: 1; top: 2 }; row: OpenClass }
  'CommonPublicClass/HotPublicClassList': { get: { pageIndex: number }; row: Taught }
  'CommonPublicClass/ClassUnitList': { get: None; row: { Id: Id; ClassUnitName: string } }
  'CommonPublicClass/TeachClassList': { get: None; row: { Id: Id; ClassName: string } }
  'CommonPublicClass/ClassPlaceList': { get: None; row: { Id: Id; ClassPlaceName: string } }
  'CommonPublicClass/SubjectList': { get: None; row: { Id: Id; SubjectName: string } }
  /** Adds the user's praise, or takes it back. */
  'CommonPublicClass/PraisePublicClass': { json: { PublicId: Id } }
  'CommonPublicClass/CommentPublicClass': { json: { PublicId: Id; CommentContent: string } }

  'PublicClassTeacher/GetWithinWeekDateList': { get: { StartDate: string; isFromNowDate?: true }; row: WeekDay }
  'PublicClassTeacher/UserPublicClassList': { get: { StartDate: string }; row: BookedClass }
  'PublicClassTeacher/PublicClassDetail': { get: { PublicId: Id }; object: ClassDetail }
  'PublicClassTeacher/MorePublicClassApply': { json: { data: ClassToApply[] } }
  'PublicClassTeacher/PublicClassApplyList': {
    get: { pageIndex: number }
    row: Omit<Taught, 'Teacher' | 'TeacherHeadImg'> & { ApplyType: Decision }
  }
  /** The lessons of a week that have open classes. `IsPraise`: the user has applied to attend one. */
  'PublicClassTeacher/ListenPublicClassList': {
    get: { StartDate: string }
    row: { Date: string; ClassFestival: number; IsPraise: boolean }
  }
  'PublicClassTeacher/ListenPublicClassDetailList': {
    get: { pageIndex: number; Date: string; Lesson: string }
    row: ClassToAttend
  }
  'PublicClassTeacher/ListenPublicClass': { json: { PublicIds: { Id: Id }[] } }
  'PublicClassTeacher/CommentPublicClassList': { get: { pageIndex: number }; row: ClassToReview }
  'PublicClassTeacher/NewPublicClassList': { get: { pageIndex: number }; row: ClassToReview }
  'PublicClassTeacher/GetStatisticData': { get: None; object: Statistics }
  'PublicClassTeacher/OutSidePublicClassApply': {
    files: {
      ClassType: Id
      ClassTime: string
      ClassThemeName: string
      ClassPlace: string
      fileimg: Blob
      SubjectID: Id
      ClassUnitID: Id
    }
  }
  'PublicClassTeacher/OutSidePublicClassList': {
    get: { pageIndex: number }
    row: {
      ClassTime: string
      ClassThemeName: string
      /** 1 taught by the user, 2 attended. */
      ClassType: number
      ClassPlace: string | null
      ClassUnitName: string | null
      SubjectName: string | null
      ApplyType: Decision
    }
  }

  'OrganizationPublicClass/GetPubilcClassList': { get: Applications; row: ClassApplication }
  'OrganizationPublicClass/PubilcClassApply': { json: { ids: Id[]; status: 1 | 2 } }
  'OrganizationPublicClass/GetOutSidePubilcClassList': { get: Applications; row: OutsideApplication }
  'OrganizationPublicClass/OutSidePubilcClassApply': { json: { ids: Id[]; status: 1 | 2; Reark: string } }
  /** `StatusCode` "S0001": attendance can be recorded, "S1029": it was recorded and can't be changed. */
  'OrganizationPublicClass/GetPubilcClassListenList': {
    get: { pageIndex: number; PublicClassId: string }
    row: Listener
  }
  'OrganizationPublicClass/PublicClassAttendApply': {
    json: { list: { ListenClassId: Id; IsAttend: Listener['IsAttend'] }[] }
  }
}
