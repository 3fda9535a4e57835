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
