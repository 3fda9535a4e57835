import { sui } from './sui'

/** The user's own invitations to clubs: those that wait for an answer (1), or all (-1). */
export const invitations = (applayStatus: 1 | -1, pageIndex: number) =>
  sui.request(
    'LeagueCommon/GetLeagueMemberInfo',
    {
      leagueId: '',
      flagList: '',
      top: 0,
      applayStatus,
      joinType: 1,
      sort: 3,
      isNeedPage: true,
      isInvite: true,
      pageIndex,
    },
    'get',
  )
