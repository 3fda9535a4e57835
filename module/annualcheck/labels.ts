import { formatDate } from '../../frame/date'
import type { Span } from './service'

/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = {
  /** Sets up new assessments. */
  initiator: '003',
  voter: '004',
  /** Comments on administrators and signs the final levels. */
  signer: '005',
  /** Scores the group leaders. */
  leaderScorer: '006',
} as const

/** The period of a stage. A narrow line breaks between the two dates, not inside one. */
export const periodOf = ({ StartDate, EndDate }: Span, dash: string) =>
  [StartDate, EndDate].map((date) => formatDate('y.m.d\u00A0h:i', date)).join(`${dash}\u200B`)
