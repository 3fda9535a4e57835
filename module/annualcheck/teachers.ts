import { sui } from './sui'

/** Teachers whose names contain the text, without the user. */
export const teachers = (searchKey: string) =>
  sui.request('AnnualGroup/GetUserList', { searchKey, userType: 1, existSelf: false }, 'get')
