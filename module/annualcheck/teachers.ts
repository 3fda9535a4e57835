import { sui } from './sui'

/** Those of the teaching staff whose names hold the text, without the user. */
export const teachers = (searchKey: string) =>
  sui.request('AnnualGroup/GetUserList', { searchKey, userType: 1, existSelf: false }, 'get')
