import type { None } from '../../frame/sui'

/** The item that the school has assigned to the scorer. */
export interface ScoringInfo {
  Id: number | string
  UserName: string
  CompetitionThemeName: string
  CompetitionItemName: string
  /** Rich text. */
  CompetitionDesc: string
}

export interface CompetitionItem {
  /** The student's user id, number, name and class, and the item's id, joined by "&". */
  DeCode: string | null
  HasScoring: boolean
  CompetitionItemName: string
  StuentScore: string | null
}

/** Scorers record whether a student has passed their item, once for each student. */
export interface CompetitionService {
  /** App id for the sign-in through the messenger. */
  'CompetitionCommon/GetAppId': { get: None; object: { AppId: string } }
  /** Signs in with a code of the messenger. Each code is valid once. */
  'CompetitionCommon/SaveOpen': {
    get: { openCode: string }
    object: { WxOpenId: string; CompetitionType: string; Token: string }
  }
  'CompetitionCommon/GetScoringInfo': { get: None; object: ScoringInfo }
  'CompetitionCommon/GetCompetitionItem': { get: { deData: string }; object: CompetitionItem }
  'CompetitionCommon/AddCompetitionStudentScore': { json: { Status: 0 | 1; StudentId: string; ItemId: string } }
  'CompetitionCommon/CreatQRCodeWithParam': { get: { dataStr: string }; object: { Base64: string } }
}
