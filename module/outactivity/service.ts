/*
 * Describes the requests of the outactivity module as types only, so nothing here exists at run
 * time. ActivityService maps each path to what is sent (get, form, json or files) and, where one
 * is declared, to the answer as row or object. The interfaces before it are the shapes that
 * several entries share or that other files import. sui.ts passes the map to createSui. Property
 * names are those of the exchanged data, so they must keep their spelling.
 */
import type { WeekSlot } from '../../frame/date'
import type { UserRow } from '../../frame/people'
import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** An empty term is the present one. */
interface InTerm {
  /**
   * The literal type accepts no other value, so asking for another term takes a wider type here
   * first.
   */
  termId: ''
}

/** Opinion of a leader on an application: 1 agrees, 2 disagrees, 3 keeps it in reserve. */
export interface Opinion {
  /**
   * A plain number, so the compiler doesn't hold it to these three values.
   */
  Status: number
}

/** 1 waits, 2 approved, 3 refused. */
type ApplyStatus = number

/**
 * Row of three lists, one each for admins, pupils and teachers, so a changed field affects all
 * three.
 */
export interface ActivitySummary {
  Id: Id
  ActivityName: string
  TypeName: string
  GradeNames: string
  PeopleCount: number
  CreateUserName: string
  HeadImg: string
  CreateTime: string
  ApplyStatus: ApplyStatus
  ApplyStatusName: string
  ExpertEvaluationList: Opinion[] | null
}
/**
 * Picked from the summary so that the two can't drift apart. Some answers use it as it is, and the
 * pupil's own list adds date, place and class to it.
 */
export type ActivityTitle = Pick<ActivitySummary, 'Id' | 'ActivityName'>

/**
 * Travels both ways: it is read from LearmLinkList and sent in ActivityLearmLinkList. Fee is a
 * number here but a string in the draft of store.ts, so it has to be converted before sending.
 */
export interface LearningTool {
  LearmToolName: string
  Fee: number
}

/**
 * The part that all detail answers share. The teacher's detail builds on it directly and so has no
 * list of tools.
 */
interface ActivityFacts {
  ActivityName: string
  GradeLinkName: string
  Content: string
  PlaceDemand: string
  DeviceDemand: string
}
/**
 * The list can be null as well as empty, so test it before looping.
 */
export interface ActivityDemands extends ActivityFacts {
  LearmLinkList: LearningTool[] | null
}

/**
 * What an admin gets to decide on an application. The type's name is in TypeName here but in
 * ActivityTypeName for leaders and pupils, so code that shows one doesn't fit the other.
 */
export interface CheckedActivity extends ActivityDemands {
  TypeName: string
  ApplyStatus: ApplyStatus
  /** Requested meetings a week. */
  ActivityNum: number
  /**
   * Structured slots of the same type as those in the approval draft, unlike the ready-made texts
   * in ActivityDate of OfferedActivity.
   */
  ActivityDateList: WeekSlot[] | null
  ExpertEvaluationList: Opinion[] | null
}

/**
 * Common base for leaders and pupils: the first get their own opinion added, the second the
 * registration period and their status.
 */
interface OfferedActivity extends ActivityDemands {
  ActivityTypeName: string
  /** "每周三15:40-16:50" */
  ActivityDate: string[] | null
}

/**
 * One row a grade with its pupils nested inside. Two grades with 3 and 2 pupils arrive as 2 rows,
 * so a count of pupils has to add up the inner lists, taking null as none.
 */
export interface GradeOfActivity {
  GradeId: Id
  GradeName: string
  StudentInfoModel: { Id: Id; Name: string; Code: string; ClassName: string }[] | null
}

/** 1 present, 2 on leave, 3 late, 4 left early, 5 absent, 6 nothing recorded. */
type AttendType = number

/**
 * The heading data stands once, and each entry of AttendList has its own date, times and state. An
 * entry can exist without a recorded state, which is type 6.
 */
export interface AttendanceSheet {
  StudentName: string
  StudentCode: string
  ActivityDate: string[] | null
  OriginClassName: string
  ActiveClassName: string
  ActivePlace: string
  AttendList: { AttendDate: string; StartTime: string; EndTime: string; AttendType: AttendType }[] | null
}

/**
 * The stored grade as it is read. FinalEvaluation accepts no null for AssessType and IsPacesetter,
 * so both need a value before a pupil is sent.
 */
export interface PupilToGrade {
  /** Id of the stored grade, empty without one. */
  Id: Id | null
  /**
   * Together with ActivityClassId this identifies a grade, since the same pupil can be in several
   * classes.
   */
  StudentId: Id
  ActivityClassId: Id
  StudentName: string
  StudentCode: string
  ClassName: string
  /** 1 to 4 for A to D. */
  AssessType: number | null
  IsPacesetter: boolean | null
}

export interface PlannedClass {
  Id: Id
  ClassName: string
  /**
   * PlanActivityClassInfo requires an Id, so null can't be passed on to it.
   */
  PlaceId: Id | null
  PlaceName: string | null
  /**
   * Unknown elements allow counting the pupils, but reading a field of one doesn't compile without
   * narrowing.
   */
  StudentList: unknown[] | null
}

export interface ActivityService {
  /** `applyStatus` asks for one state, `existApplyStatus` for all decided applications. */
  'ActivityAdmin/GetOutActivityList': {
    /**
     * The values 1 and 2 match `shown` in roles.ts; its 0 isn't accepted, as pupils have a list of
     * their own. Refused applications can't be asked for alone, only together with the approved
     * ones through existApplyStatus.
     */
    get: { pageIndex: number; top: 0 | 3; searchKey: ''; applyStatus?: 1 | 2; existApplyStatus?: 1 } & InTerm
    row: ActivitySummary
  }
  'ActivityAdmin/GetOutActivityInfo': { get: { outActivityId: string }; object: CheckedActivity }
  'ActivityAdmin/CheckOutActivity': {
    /**
     * No field is optional, so a refusal needs StartTime, EndTime and DataList too.
     */
    form: {
      OutActivityId: string
      StartTime: string
      EndTime: string
      /**
       * Narrower than the status that is read: an application can't be put back to waiting.
       */
      ApplyStatus: 2 | 3
      DataList: (WeekSlot & { WeekDayStr: string })[]
    }
  }
  'ActivityAdmin/GetExpertList': {
    get: None
    row: { UserId: Id; UserName: string; HeadImg: string; IsExper: boolean }
  }
  /** `list` is the JSON of the experts' ids. */
  'ActivityAdmin/EditExpert': { form: { list: string } }
  'ActivityAdmin/GetAllOutActivityTitle': { get: None; row: ActivityTitle }
  'ActivityAdmin/GetActivityClassList': {
    get: { outActivityId: Id; searchKey: ''; attendTime?: string } & InTerm
    row: PlannedClass
  }
  'ActivityAdmin/GetActivityClassInfo': {
    get: { outActivityId: string; activityClassId: string }
    /**
     * The only answer in this service with a TermId. PlanActivityClassInfo asks for one, so this
     * has to be loaded before a venue is saved.
     */
    object: { ActivityName: string; Name: string; HeadImg: string; TermId: Id }
  }
  'ActivityAdmin/GetActivityDataList': { get: { activityId: string }; row: { WeekDayStr: string } }
  'ActivityAdmin/GetLeaguePlaceList': { get: { activityId: string }; row: { Id: Id; LeaguePlaceName: string } }
  'ActivityAdmin/PlanActivityClassInfo': { json: { Id: string; TermId: Id; PlaceId: Id } }
  'ActivityAdmin/GetStudentAttendList': {
    /**
     * The parameter is attendTime here but attendDate in the teacher's request for the same kind
     * of list.
     */
    get: { activityClassId: string; attendTime: string; outActivityId: '' }
    object: {
      ClassName: string
      Name: string
      HeadImg: string
      StudentList: { StudentName: string; AttendType: AttendType; AttendTypeName: string }[] | null
    }
  }
  /** `attendStatus` 1 asks for tutors who have signed in, 0 for the others. */
  'ActivityAdmin/GetTeacherAttendList': {
    get: { pageIndex: number; activityClassId: ''; attendStatus: 0 | 1; activityId: string } & InTerm
    row: {
      /**
       * The id to collect for AddAttendRemind; the row has none for the tutor.
       */
      ActivityClassId: Id
      TeacherName: string
      ActivityClassName: string
      ActivityName: string
      HeadImg: string
      StartTime: string
    }
  }
  /** `UserList` holds ids of classes; their tutors are reminded. */
  'ActivityAdmin/AddAttendRemind': { json: { UserList: Id[] } }
  'ActivityAdmin/GetActivityAssessList': {
    get: { outActivityId: string; activityClassId: ''; top: 0 } & InTerm
    row: {
      ActivityName: string
      ClassName: string
      StudentList: { StudentName: string; AssessTypeName: string; IsPacesetter: boolean }[] | null
    }
  }

  'ActivityLeader/GetNewOutActivityList': {
    get: { pageIndex: number; top: 0; applyStatus: -1 } & InTerm
    row: {
      Id: Id
      ActivityName: string
      ActivityTypeName: string
      TeacherName: string
      HeadImg: string
      CreateDate: string
      GradeNames: string
      /** This leader has given an opinion. */
      IsEvaluation: boolean
      EvaluationName: string
    }
  }
  'ActivityLeader/GetOutActivityInfo': {
    get: { outActivityId: string }
    object: OfferedActivity & { IsEvaluation: boolean; EvaluationName: string }
  }
  'ActivityLeader/CheckSchoolActivity': { form: { ActivityId: string; StatusType: Id } }

  /** Refused until the pupil has accepted the convention. */
  'ActivityStudent/IsAgreeActivityPact': { get: None }
  'ActivityStudent/GetActivityPact': { get: { outActivityId: '' }; object: { PactId: Id; Content: string } }
  'ActivityStudent/AgreeActivityPact': { form: { PactId: Id } }
  'ActivityStudent/GetNewOutActivityList': {
    get: { pageIndex: number; top: 0 | 3 } & InTerm
    row: ActivitySummary
  }
  'ActivityStudent/GetMySchoolActivityList': {
    get: { pageIndex: number; userId: '' } & InTerm
    row: ActivityTitle & { ActivityDate: string[] | null; ActivePlace: string; ActiveClassName: string }
  }
  'ActivityStudent/GetOutActivityInfo': {
    get: { outActivityId: string }
    object: OfferedActivity & {
      /** Pupils register between these two. */
      StartTime: string
      EndTime: string
      StudentId: Id
      StudentName: string
      /** 1 takes part, 2 registration is over. */
      Status: number
    }
  }
  'ActivityStudent/SchoolActivityApply': { form: { ActivityId: string } }
  'ActivityStudent/GetMySchoolActivityAttendList': {
    get: { outActivityId: Id; userId: string }
    object: AttendanceSheet
  }

  'ActivityTeacher/GradeList': { get: None; row: { Id: Id; GradeName: string } }
  'ActivityTeacher/GetActivityTypeList': { get: None; row: { Id: Id; TypeName: string } }
  'ActivityTeacher/UpLoadImage': { files: { systemName: 'outactivity'; ImageUr: File }; object: string }
  'ActivityTeacher/ApplyOutSchoolActivity': {
    form: {
      /**
       * The values come from the application draft, which also holds display names that aren't
       * sent.
       */
      ActivityName: string
      ActivityTypeId: Id
      /**
       * The draft keeps this as text, so "2" has to become 2.
       */
      ActivityNum: number
      PeopleCount: number
      PlaceDemand: string
      DeviceDemand: string
      Content: string
      /**
       * Only the ids go out; the name and phone of a proposed teacher stay in the draft.
       */
      ActivityProTeacherLinkList: { UserId: Id }[]
      ActivityLearmLinkList: LearningTool[]
      ActivityGradeLinkList: { GradeId: string; LimitNum: number }[]
      /**
       * Strings, the type that UpLoadImage answers with, and not files, so photos are uploaded
       * before the application is sent.
       */
      ImgList: string[]
    }
  }
  'ActivityTeacher/GetTeacherList': { get: { searchKey: '' }; row: UserRow }
  /** The user's own applications with `isRecord`, else approved activities. */
  'ActivityTeacher/GetOutSchoolActivityList': {
    /**
     * The type doesn't tie applyStatus to isRecord, so the caller has to choose a pair that
     * belongs together.
     */
    get: { pageIndex: number; top: 0; applyStatus: 0 | 2; isRecord: boolean } & InTerm
    row: ActivitySummary
  }
  'ActivityTeacher/GetOutSchoolActivityDetail': {
    get: { outSchoolActivityId: string }
    object: ActivityFacts & {
      TypeName: string
      ApplyStatus: ApplyStatus
      ActivityDateList: { WeekDayStr: string; StartTime: string; EndTime: string }[] | null
    }
  }
  /** `createrType` 1 asks for activities that the user applied for, 2 for those in which the user is a tutor. */
  'ActivityTeacher/GetMyManageOutActivityList': { get: { createrType: 1 | 2 } & InTerm; row: ActivityTitle }
  /** All classes with `isApplicant`, else those of which the user is the tutor. */
  'ActivityTeacher/GetActivityClassList': {
    /**
     * Paging is fixed to off, so the whole list comes in one answer.
     */
    get: { outSchoolActivityId: Id; isNeedPaging: false; pageIndex: 0; isApplicant: boolean } & InTerm
    row: { Id: Id; ClassName: string; Total: number; OutSchoolActivityId: Id }
  }
  'ActivityTeacher/GetSelectedActivityStudentList': {
    get: { outSchoolActivityId: Id } & InTerm
    row: GradeOfActivity
  }
  'ActivityTeacher/GetActivityProTeacherList': {
    get: { outSchoolActivityId: Id } & InTerm
    row: { UserId: Id; UserName: string }
  }
  'ActivityTeacher/JoinActivityClass': {
    /**
     * Adds pupils to an existing class by ClassId, whereas ChoreographyClass founds one and so
     * takes a name and a tutor instead.
     */
    form: { OutSchoolActivityId: Id; ClassId: Id; TermId: ''; StudentList: { StudentId: Id }[] }
  }
  'ActivityTeacher/ChoreographyClass': {
    form: {
      OutSchoolActivityId: Id
      ClassName: string
      TeacherId: Id
      TermId: ''
      StudentList: { StudentId: Id }[]
    }
  }
  'ActivityTeacher/GetActivityClassContainStudent': {
    get: { outSchoolActivityId: string; activityClassId: string; pageIndex: 0 } & InTerm
    object: {
      ActivityName: string
      /** The tutor. */
      Name: string
      StudentList: { Id: Id; StudentName: string; StudentCode: string; ClassName: string }[] | null
    }
  }
  'ActivityTeacher/DelClassMember': {
    /**
     * Names the link between pupil and class, so the pupil's own id doesn't fit here.
     */
    form: { StudentActivityClassLinkId: Id; OutSchoolActivityId: string; TermId: '' }
  }
  'ActivityTeacher/GetActivityStudentAttendList': {
    get: { activityClassId: string; attendDate: string } & InTerm
    object: {
      StudentList: { StudentId: Id; StudentName: string; AttendType: AttendType }[] | null
      OutSchoolActivityName: string
      /** The tutor's own attendance on this day. */
      TeacherAttendId: Id | null
      /**
       * Signing in also needs TeacherAttendId, which TeacherSignedIn doesn't accept as null.
       */
      IsShowSignInIcon: boolean
      /** The tutor has signed in. */
      AttendStatus: boolean
      PlaceId: Id | null
    }
  }
  'ActivityTeacher/MakeStudentAttend': {
    /**
     * One state for all the pupils in the request: with 20 present and 2 late it takes two calls.
     */
    form: { ActivityClassId: string; StudentIds: Id[]; AttendType: AttendType; AttendTime: string }
  }
  'ActivityTeacher/TeacherSignedIn': { form: { activityClassId: string; teacherAttendId: Id } }
  'ActivityTeacher/GetActivityAssessList': {
    get: { outSchoolActivityId: Id; pageIndex: 0 } & InTerm
    row: { ActivityClassName: string; StudentActivityAssessModel: PupilToGrade[] | null }
  }
  'ActivityTeacher/FinalEvaluation': {
    form: {
      /**
       * A flat list, while the grades are read class by class. Each item names its class, so one
       * request can cover several classes.
       */
      StudentActivityAssessModel: {
        StudentId: Id
        ActivityClassId: Id
        AssessType: number
        IsPacesetter: boolean
      }[]
    }
  }
  'ActivityTeacher/GetMyTeachClassList': { get: InTerm; row: { ClassId: Id; ClassName: string } }
  /** Pupils with their activities: those of a school class, or those in the user's own activity classes. */
  'ActivityTeacher/GetMyActivityClassList': {
    get: { pageIndex: number; teachClassId?: Id } & InTerm
    row: {
      Name: string
      Code: string
      ActivityName: string
      TypeName: string
      PlaceName: string
      StudentList: { OutSchoolActivityName: string }[] | null
    }
  }
  'ActivityTeacher/GetTeachClassStudentList': {
    get: InTerm
    row: { StudentId: Id; StudentName: string; StudentCode: string; ClassName: string }
  }
  'ActivityTeacher/GetStudentOutActivityList': { get: { userId: string } & InTerm; row: ActivityTitle }
}
