import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

export interface CheckChoice {
  Id: Id
  CheckTitle: string
}

/** A stage of an assessment: 1 self-evaluation, 2 groups, 3 school, 4 vote, 5 results and signature. */
export interface StageDates {
  CheckDateType: number
  CheckDateTypeName: string
  StartDate: string
  EndDate: string
}

/** The state of an assessment and the user's part in it. Each status is 1 running, 2 over or 3 not started. */
export interface Standing {
  SelfStatus: number
  GroupStatus: number
  SchoolStatus: number
  VoteBallotStatus: number
  FinalSignatureStatus: number
  /** Status of the comments on administrators. */
  AdminiStatus: number
  /** 1 member of an assessed group, 4 its leader. */
  MemberType: number
  /** The user reports the best members of one or more groups. */
  IsGroupMasterLeader: boolean
  /** The user has evaluated the colleagues of the own group. */
  GroupIsEvaluation: boolean
  /** The results are published before the end of the vote. */
  TLIsFinishVoteBallot: boolean
  /** The assessment includes comments on administrators. */
  IsEvalAdmin: boolean
  CheckDateList: StageDates[] | null
}

export interface CheckCard extends CheckChoice, Standing {
  CreateTime: string
  JoinUserNum: number
}

interface CheckRow extends CheckChoice {
  CreateTime: string
  CheckTemplateName: string
}

export interface CheckGroup {
  Id: Id
  CheckGroupName: string
  TotalNum: number
}
export interface User {
  UserId: Id
  UserName: string
}
export interface GroupLeader extends User {
  CheckGroupId: Id
}
export type Span = Pick<StageDates, 'StartDate' | 'EndDate'>

interface NewCheck {
  CheckTitle: string
  CheckTemplateId: Id
  GroupIdList: Id[]
  UserIdList: Id[]
  DateList: (Span & { CheckDateType: number })[]
  AnnualYear: Id
  GroupLeaderLinkList: GroupLeader[]
}

export interface Option {
  OptionTitle: string
  OptionScore: number
  /** The saved choice. */
  IsChoice: boolean
}

/** A question. `Problemtype`: 1 report, 2 score, 3 choice. */
export interface Problem {
  Id: Id
  Problemtype: number
  /** Category, 1 to 6. */
  CheckType: number
  ProblemTitle: string
  /** The highest score. */
  TotalScore: number
  /** The assessed person's own score. */
  MyScore?: number
  /** The saved answer: the HTML of a report, or a score. */
  GetScore: string | null
  ChooseProblemList: Option[] | null
}

export interface ProblemCard {
  CheckTypeName: string
  ProblemList: Problem[] | null
}

export interface Questionnaire {
  /** The questionnaire has been answered. */
  IsSelfEvaluation: boolean
  CheckTypeList: ProblemCard[] | null
}

interface SentAnswer {
  Id: Id
  Problemtype: number
  CheckType: number
  ProblemTitle: string
  GetScore: string | number
  /** Only for claimed awards: paths of the proofs, and the number of the award on the screen. */
  ImgList?: string[]
  Index?: number
}

/** A question of the personal report, with its answer. */
export interface Report {
  ProblemTitle: string
  PersonDebrief: string
}

export interface Award {
  ProblemTitle: string
  GetScore: number
  ImgList: string[] | null
}
export interface ClaimedAward extends Award {
  Id: Id
  /** 1 waiting, 2 agreed, 3 refused. */
  ApplyStatus: number
}
export interface Claimant {
  UserName: string
  ProblemList: ClaimedAward[] | null
}

export interface Profile {
  UserName: string
  SickLeaveNum: number
  LeaveNum: number
  MissingCardNum: number
  AbsenteeismNum: number
  AdministrativeName: string
  HeadTeacher: string
  /** 0: the profile shows the teaching record. Any other value: personal data. */
  AnnualCheckUseType: number
  Age: number
  SexType: number
  EducationName: string
  DepartName: string
  ExamList:
    | {
        TermName: string
        ExamTermList:
          | {
              SubjectName: string
              ClassName: string
              TotalCount: number
              TotalWeekHour: number
              HoursPerWeek: number
              AvgScore: number
            }[]
          | null
      }[]
    | null
  PublicClassList: { ClassPlace: string; ClassDate: string; ClassThemeName: string; ListingNum: number }[] | null
  TractateList: { ProjectTitle: string; PublicationTitle: string; PublicDate: string }[] | null
  PersonDebriefList: Report[] | null
}

export interface CategoryScores {
  CheckTitle: string
  CheckGroupId: Id
  CheckOpinion: string
  UserSelfResultList: { CheckType: number; CheckTypeName: string; TotalScore: number; CheckScore: number }[] | null
}
export type ScoreField =
  | 'PoliticalThoughtScore'
  | 'CulturalLevelScore'
  | 'ProfessionalAbilityScore'
  | 'ResponsibilitiesScore'
  | 'JobPerformanceScore'
  | 'OthersScore'

export interface Colleague extends User {
  TotalScore: number
  PersonDebriefList: Report[] | null
  /** The choice for this colleague can't be changed any more. */
  IsGroupEvaluation: boolean
  IsRecommend: boolean
}

export interface OwnGroup {
  AnnualCheckId: Id
  CheckTitle: string
  CheckGroupId: Id
  /** The user has already evaluated the group. */
  IsGroupEvaluation: boolean
  UserSelfSumResultList: Colleague[] | null
}

export interface Recommended extends User {
  RecommendNum: number
  UnRecommendNum: number
}

export interface Scoring {
  CheckTitle: string
  /** The group's result has been reported, so its scores are final. */
  IsReport: boolean
  UserGroupResultList: (Recommended & { CheckScore: number; IsGetScore: boolean })[] | null
}

export interface ReportedMember extends Recommended {
  GroupcheckEvaluationId: Id
  IsRecommend: boolean
  /** Named by the leader beyond the group's quota. */
  IsWaiTui: boolean
  TotalScore: number
}
export interface ReportedGroup {
  CheckGroupId: Id
  CheckGroupName: string
  MaxRecommend: number
  IsReport: boolean
  IsAllScore: boolean
  UserGroupResultList: ReportedMember[] | null
}

/** Agreement or disagreement with the results. */
interface ResultOpinion {
  AnnualCheckId: Id
  /** 1 public list, 2 own result. */
  ResultType: Id
  IsAgree: boolean
  Remark: string
}

export interface FinalResult extends User {
  GroupName: string
  AnnualLevel: string
  /** Not empty once the result has been signed. */
  AnnualCheckFinalOpinion: string | null
}

interface OfCheck {
  annualCheckId: Id
}
interface OfMain {
  checkMainId: Id
}
interface Paged {
  pageIndex: number
}
/** The yearly assessment of a school's staff. */
export interface AnnualCheckService {
  /** `status`: -1 all, 1 running, 2 published. */
  'AnnualGroup/GetAllAnnualCheckList': { get: { status: -1 | 1 | 2 }; row: CheckChoice }
  'AnnualGroup/GetAnnualCheckDetail': { get: OfCheck; object: Standing }
  'AnnualGroup/GetMyAnnualCheckList': { get: Paged & { top: number; status: -1 | 1 | 2 }; row: CheckCard }
  'AnnualGroup/GetMyCheckList': { get: Paged; row: CheckRow & Span & { VoteBallotStatus: number } }

  // A new assessment.
  'AnnualGroup/GetCheckTemplateList': { get: None; row: { Id: Id; TemplateName: string } }
  'AnnualGroup/GetTermYearList': { get: None; row: { EnumValue: Id } }
  'AnnualGroup/GetCheckGroupList': { get: { searchKey: string }; row: CheckGroup }
  /** `userType`: 1 teachers. */
  'AnnualGroup/GetUserList': { get: { searchKey: string; userType: 1; existSelf: false }; row: User }
  'AnnualGroup/AddAnnualCheckMain': { form: NewCheck }
  'AnnualGroup/GetMyCreateCheckList': {
    get: Paged
    row: CheckRow & { CheckDateList: StageDates[] | null; CheckGroupNames: string }
  }

  // The questionnaire, for the user's own evaluation and for scoring others.
  'AnnualTeacher/GetSelfEvaluationList': { get: OfCheck; object: Questionnaire }
  /** Takes the answers of the questionnaire, and also claimed awards. */
  'AnnualTeacher/AddAddSelfDto': { form: { AnnualCheckId: Id; AddSelfEvaluationList: SentAnswer[] } }
  /** An empty `userId` means the user. */
  'AnnualTeacher/GetTeacherInfoByYear': { get: OfCheck & { userId: Id }; object: Profile }
  'AnnualSchool/GetSelfReportInfo': { get: OfCheck & { userId: Id }; row: Report }
  'AnnualGroup/GetProblemListByGroupCheck': { get: OfCheck & { userId: Id }; object: Questionnaire }
  'AnnualGroup/AddGroupCheckEvaluationBySelf': {
    form: {
      AnnualCheckId: Id
      SelfList: Pick<SentAnswer, 'Id' | 'CheckType' | 'GetScore'>[]
      CheckOpinion: string
      UserId: Id
    }
  }
  'AnnualGroup/GetSelfEvaluationResult': { get: OfMain & { userId: Id }; object: CategoryScores }
  'AnnualGroup/AddGroupCheckEvaluation': {
    form: Record<ScoreField, Id> & { AnnualCheckId: Id; UserId: Id; CheckGroupId: Id; CheckOpinion: string }
  }

  // Awards.
  'AnnualTeacher/GetRewardProblemList': { get: OfCheck; row: Problem }
  'AnnualTeacher/UpLoadImage': { files: { systemName: 'annual'; ImageUr: Blob }; object: string }
  'AnnualTeacher/GetRewardRecordList': { get: OfCheck; row: Award }
  /** `status`: 1 waiting, -1 all but `existStatus`; `roleType`: 1 of a group's members, 2 of the group leaders. */
  'AnnualGroup/GetRewardCheckList': {
    get: OfCheck & { status: 1 | -1; existStatus?: 1; roleType: Id }
    row: Claimant
  }
  'AnnualGroup/ApplyRewardCheck': { json: { IdList: Id[]; ApplyStatus: 2 | 3 } }

  // Groups.
  'AnnualGroup/GetSelfEvaluationList': {
    get: OfMain
    object: OwnGroup
  }
  'AnnualGroup/AddGroupEvaluation': {
    form: { AnnualCheckId: Id; CheckGroupId: Id; UserList: { UserId: Id; IsRecommend: boolean }[] }
  }
  'AnnualGroup/GetGroupEvaluationResultList': { get: OfMain; object: Scoring }
  'AnnualGroup/GetGroupLeaderResult': { get: OfMain; object: Scoring }
  'AnnualGroup/GetGroupResultReprotList': {
    get: OfMain
    object: { CheckTitle: string; GroupResultList: ReportedGroup[] | null }
  }
  'AnnualGroup/ReportGroupCheckEvaluation': { form: { IdList: Id[] } }
  'AnnualGroup/GetWTUserList': {
    get: OfCheck & { searchKey: string; userType: -1; existSelf: false }
    /** `OtherMaxRecommend`: how many people the leader may name beyond the group's quota. */
    object: { OtherMaxRecommend: number; UserList: GroupLeader[] | null }
  }
  'AnnualGroup/WaiTui': { form: { AnnualCheckId: Id; WaiTuiList: { UserId: Id; CheckGroupId: Id }[] } }

  // School and vote.
  'AnnualSchool/GetAnnualSchoolCommentList': {
    get: OfCheck
    object: {
      IsEvaluate: boolean
      /** The highest number of agreements. 0 means no limit. */
      AgreeLimitNum: number
      AnnualSchoolList: (User & { TotalScore: number; CheckOpinion: number })[] | null
    }
  }
  'AnnualSchool/AnnualSchoolCommentOperate': {
    form: { AnnualCheckId: Id; AnnualSchoolOtherCommentE: { UserId: Id; CheckOpinion: number }[] }
  }
  'AnnualSchool/GetAnnualCheckVoteNameList': {
    get: OfCheck
    object: {
      IsEvaluate: boolean
      /** The base of the percentages. */
      ValidVote: number
      PValidVote: number
      AnnualCheckVoteList: (User & { SatisfiedNum: number; VoteBallotType: number })[] | null
    }
  }
  'AnnualSchool/AnnualCheckVoteOperate': {
    form: { AnnualCheckId: Id; AnnualCheckVoteEdit: { UserId: Id; VoteBallotType: number }[] }
  }

  // Results.
  'AnnualSchool/GetAnnualCheckPublicityNameList': {
    get: OfCheck
    /** `IsPublic`: no opinion can be given, because it is too late or the user has given one. */
    object: { IsPublic: boolean; ResultList: { UserName: string }[] | null }
  }
  'AnnualTeacher/GetMySelfEvaluationResult': {
    get: OfMain
    object: User & {
      AnnualCheckId: Id
      CheckTitle: string
      TotalScore: number
      AnnualRating: string
      /** The user has already given an opinion. */
      IsCheckResult: boolean
      PersonDebriefList: Report[] | null
    }
  }
  'AnnualTeacher/AddAnnualCheckResult': { form: ResultOpinion }
  'AnnualSchool/GetAnnualCheckAdminNameList': { get: OfCheck; row: User & { IsEvaluate: boolean } }
  'AnnualSchool/AnnualCheckAdminCommentOperate': { form: { UserId: Id; AnnualCheckId: Id; CommentInfo: string } }
  'AnnualSchool/GetAnnualCheckFinalResultList': {
    get: OfCheck & { pageIndex: 0 }
    object: { FinalsignatureList: FinalResult[] | null }
  }
  'AnnualSchool/UpLoadImage': { files: { ImageUrl: Blob }; object: string }
  'AnnualSchool/AnnualCheckFinalResultOperate': {
    form: {
      AnnualCheckId: Id
      FinalSignature: string
      AnnualCheckFinalResultList: { UserId: Id; AnnualLevel: string }[]
      Remark: string
    }
  }
}
