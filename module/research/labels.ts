/** Codes of the stored role value, which holds all of a user's roles as one text. */
export const Role = { member: '001', manager: '002' } as const
