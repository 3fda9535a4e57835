import type { None } from '../../frame/sui'

/** The one item that the school has given to a scorer. */
export interface ScoringInfo {
  Id: number | string
  UserName: string
  CompetitionThemeName: string
  CompetitionItemName: string
  /** Rich text. */
  CompetitionDesc: string
}

export interface CompetitionItem {
  /** Of the student: user id, number, name and class; then the item's id; all joined by "&". */
  DeCode: string
  HasScoring: boolean
  CompetitionItemName: string
  StuentScore: string | null
}

/** Scorers record once for each student whether he has passed their item. */
export interface CompetitionService {
  /** Of the messenger, for scorers who come without an account. */
  'CompetitionCommon/GetAppId': { get: None; object: { AppId: string } }
  /** Takes each code of the messenger once. */
  'CompetitionCommon/SaveOpen': {
    get: { openCode: string }
    object: { WxOpenId: string; CompetitionType: string; Token: string }
  }
  'CompetitionCommon/GetScoringInfo': { get: None; object: ScoringInfo }
  'CompetitionCommon/GetCompetitionItem': { get: { deData: string }; object: CompetitionItem }
  'CompetitionCommon/AddCompetitionStudentScore': { json: { Status: 0 | 1; StudentId: string; ItemId: string } }
  'CompetitionCommon/CreatQRCodeWithParam': { get: { dataStr: string }; object: { Base64: string } }
}
