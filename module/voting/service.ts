import type { None } from '../../frame/sui'
import type { Id } from '../../frame/text'

/** `ChooseFlag`: 1 one option, 2 any number, 3 between `ChooseMin` and `ChooseMax`, 4 a fill-in question. */
export interface ChoiceRule {
  ChooseFlag: number
  ChooseMin: number
  ChooseMax: number
}

interface ThemeText {
  ThemeName: string
  /** 1 questionnaire, 2 vote between candidates, 3 collection of information. */
  VotingType: number
  StartTime: string
  EndTime: string
  /** Rich text. */
  Remark: string
}

export interface SentTheme extends ThemeText, ChoiceRule {
  /** A new one has none. */
  Id?: Id
  /** Path of the cover. */
  VotingImgUrl: string
}
/** A theme with its voter groups and settings. */
export interface WholeTheme {
  VotingThemeInfo: SentTheme
  VoteGroupLinkList: { ControlType: 4; GroupId: Id }[]
  ConfigList: SettingValue[]
}

export interface SettingItem {
  Id: Id
  /** "007" says whether votes are counted per day, "008" how many votes a voter has. */
  Code: string
  DescText: string
  /** 1 number, 2 choice, 5 switch. */
  ControlType: number
  ValueType: Id
  No: number
}
interface SavedSetting extends Pick<SettingItem, 'Id' | 'ControlType' | 'ValueType' | 'No'> {
  DictionaryCode: string
  ConfigValue: string | number | boolean
}
export interface SettingValue extends SavedSetting {
  Code: string
  /** Of a choice. */
  SelectName?: string
}

export interface ThemeRow {
  Id: Id
  VotingImg: string | null
  ThemeName: string
  /** Number of people who have voted. */
  VotingCount: number
  /** 1 running, 2 ended, 3 not started. */
  Status: number
}
export interface CreatedTheme extends ThemeText {
  Id: Id
  Status: number
  VoteGroupStr: string
}
export interface Theme extends ThemeText, ThemeRow, ChoiceRule {
  QuestionCount: number
  IsMyCreateVote: boolean
  IsMyJoinVote: boolean
  /** Its results are published. */
  IsDisplayResult: boolean
  /** The user has no vote left. */
  IsShangXian: boolean
  /** Voters may see the statistics after the end. */
  IsVoteResult: boolean
  /** Votes of each voter, number of days, number of voters. */
  VoteNum: number
  TotalDay: number
  VotingUserCount: number
}

interface Option {
  Id: Id
  OptionName: string
  No: number
}
type SentOption = Pick<Option, 'OptionName' | 'No'>

export interface Question extends ChoiceRule {
  Id: Id
  /** Answers refer to the question by this id. */
  VoteQueLinkId: Id
  No: number
  Title: string
  /** Voters may write an answer of their own instead of choosing an option. */
  IsSelfDefined: boolean
  ImgList: { Id: Id; FilePath: string }[] | null
  OptionList: Option[] | null
  /** Of a fill-in question: type 1 says whether an answer is required. */
  RulesList?: { RulesType: number; RulesValue: string }[] | null
}

/** What others than the theme's creator may see of the answers. */
export interface Shown {
  IsShowNum: boolean
  IsShowPercent: boolean
  IsAnonymous: boolean
}
export interface Counted {
  HasVoteCount: number
  /** The total that the percentage refers to. */
  VotingCount: number
  UserList: { HeadImg: string | null }[] | null
}
export interface CountedQuestion extends Question, Shown {
  IsMyCreateVote: boolean
  OptionList: (Option & Counted)[] | null
}
export interface ResultQuestion extends Pick<Question, 'No' | 'Title' | 'IsSelfDefined' | 'VoteQueLinkId'> {
  OptionList: { OptionName: string; HasVoteCount: number }[] | null
}

export interface NewQuestion extends ChoiceRule {
  Title: string
  IsSelfDefined: boolean
  ImageUrl: string
  OptionList: SentOption[]
  RulesLinkList?: { RulesType: 1; RulesValue: boolean }[]
}
type Numbered<Q> = Q & { No: number }

export interface Candidate {
  Id: Id
  No: number
  Title: string
  ImgPath: string | null
}
export interface ListedCandidate extends Candidate, Shown, Counted {
  VoteQueLinkId: Id
}

export interface Voter {
  HeadImg: string | null
  UserName: string
}

export interface SentAnswer {
  VoteQueLinkId: Id
  /** Id of the chosen option, "infomessage_text" for a fill-in question, empty for an answer of the voter's own. */
  BusinessId: Id
  IsSelfDefined?: 0 | 1
  SelfDefinedContent: string
}

interface Paged {
  pageIndex: number
  /** Rows of a preview. */
  top?: number
}
interface QuestionPage {
  themeId: string
  pageIndex: number
  pageSize: number
}

/** Creators write themes, voters answer them, and both see the results. */
export interface VotingService {
  'VotingCommon/GetVotingList': { get: Paged & { status: 1 | 2 }; row: ThemeRow }
  'VotingCommon/GetMyVotingList': { get: Paged; row: ThemeRow }
  'VotingCommon/GetVoteResultList': { get: Paged; row: ThemeRow }
  'VotingCommon/GetFaQiDataList': { get: Paged; row: CreatedTheme }
  'VotingCommon/GetVotingThemeInfo': { get: { Id: string }; object: Theme }
  'VotingCommon/UpdateDisplayResult': { form: { ThemeId: Id; IsDisplay: true } }
  'VotingCommon/ClearUserVote': { form: { ThemeId: Id } }
  'VotingCommon/GetVotingSettingList': { get: None; row: SettingItem }
  'VotingCommon/GetVotingGroupList': { get: None; row: { Id: Id; GroupName: string } }
  'VotingCommon/GetVotingConfigDetail': {
    get: { themId: string }
    object: { VotingConfigList: SavedSetting[] | null; VotingGroupList: { Id: Id }[] | null }
  }
  'VotingCommon/GetOptionsList': { get: None; row: { Flag: number; FlagName: string } }
  'VotingCommon/UpLoadImage': { files: { ImageUrl: File }; object: string }
  'VotingCommon/GetUserVoteById': { get: { voteLinkId: string }; row: { SelfDefinedContent: string } }

  'MultipleChoice/AddChoQuestionTheme': { form: WholeTheme & { AddQuestionMainList: Numbered<NewQuestion>[] } }
  /** With `isSum` the answer includes the votes. */
  'MultipleChoice/GetChoQuestionList': { get: QuestionPage & { isSum?: true }; row: CountedQuestion }
  'MultipleChoice/GetChoQuestionMainById': { get: { questionMainId: string }; object: Question }
  'MultipleChoice/EditChoQuestionMainById': {
    form: ChoiceRule & {
      Id: Id
      Title: string
      ImgList: { Id: Id; FilePath: string }[]
      OptionList: Option[]
      DelOptionList: { Id: Id }[]
      AddOptionList: SentOption[]
    }
  }
  'MultipleChoice/DelChoQuestionMain': { form: { Id: Id } }
  'MultipleChoice/EditChoQuestionMainNo': {
    form: WholeTheme & {
      ChoQuestionMainList: Numbered<ChoiceRule & Pick<NewQuestion, 'Title' | 'ImageUrl' | 'OptionList'> & { Id: Id }>[]
    }
  }
  'MultipleChoice/AddMultipleChoice': { form: { ThemeId: string; MultipleChoiceList: SentAnswer[] } }
  'MultipleChoice/GetChoQuestionResult': { get: QuestionPage; row: ResultQuestion }
  'MultipleChoice/GetSubjectVoterList': { get: { voteQueLinkId: string; businessId: string }; row: Voter }

  'Election/AddEleQuestionTheme': {
    form: WholeTheme & { AddQuestionList: { Title: string; No: number; ImgPath?: string }[] }
  }
  'Election/EditEleQuestionTheme': { form: WholeTheme & { AddQuestionList: Candidate[] } }
  'Election/GetElectionAllList': { get: QuestionPage; row: Candidate }
  'Election/GetElectionList': { get: { themeId: string; pageIndex: number; isSum?: true }; row: ListedCandidate }
  'Election/AddUserVote': { form: { ThemeId: string; UserList: { VoteQueLinkId: Id; BusinessId: Id }[] } }
  /** Page 0 means all. */
  'Election/GetElectionUserList': { get: { voteQueLinkId: string; pageIndex: 0 }; row: Voter }

  'InfoMessage/AddInfoMessageTheme': { form: WholeTheme & { AddQuestionMainList: Numbered<NewQuestion>[] } }
  'InfoMessage/GetInfoMessageQuestionList': { get: QuestionPage; row: Question }
  'InfoMessage/AddInfoMessageChoice': { form: { ThemeId: string; MultipleChoiceList: SentAnswer[] } }
}
