import { useRouter, type LocationQuery } from 'vue-router'
import { rowsAs, type One, type Rows } from '../../frame/answer'
import { weekSlot } from '../../frame/date'
import { useQuery } from '../../frame/go'
import type { PickItem } from '../../frame/pick'
import { filled, IsNullOrEmpty, type Id } from '../../frame/text'
import clubPicture from '../../img/module/asae.svg'
import { administers } from './roles'
import type { Club, ClubForMe, LeagueService, Member, Post } from './service'
import { sui } from './sui'

/** A club as an item to choose, with the path of its logo. */
export interface ClubChoice extends PickItem {
  logo: string
}
export const choiceOf = (club: Pick<Club, 'Id' | 'LeagueName' | 'LogoImg'>): ClubChoice => ({
  value: club.Id,
  text: club.LeagueName,
  logo: club.LogoImg,
})

/** The query that opens a screen about this club. */
export const clubQuery = ({ value, text, logo }: ClubChoice) => ({ id: value, leagueName: text, logo })
/** The club in the query of a screen. Stored addresses may call its name `leaguename`. */
export function clubOfRoute(query: LocationQuery): ClubChoice | undefined {
  const [id, name, logo] = [query.id, query.leagueName ?? query.leaguename, query.logo].map((one) => String(one ?? ''))
  return id ? { value: id, text: name!, logo: logo! } : undefined
}

/** The directory of clubs serves several screens: `showpage` in its address names the one that a tap on a club opens. */
export function useClubTarget() {
  const router = useRouter()
  const showpage = useQuery('showpage')
  const name = router.hasRoute(showpage) ? showpage : administers() ? 'status' : 'singleAssnLook'
  return { showpage, open: (club: Club) => void router.push({ name, query: clubQuery(choiceOf(club)) }) }
}

/** Address of a club's logo, or of the default picture. */
export const logoOf = (path: string | null | undefined) => sui.picture(path) || clubPicture

const approved = (leagueId: Id = '') => ({ searchKey: '', leagueTypeId: '', leagueId, approvalStatus: 2 as const })

/** Clubs that the user tutors or manages. The one with the given id comes first. */
export const ledClubs = (leagueId?: Id) => sui.request('LeagueTeacher/GetTeacherLeagueList', approved(leagueId), 'get')
export const allClubs = () => sui.request('LeagueAdmin/GetPassLeagueList', approved(), 'get')
/** Clubs of which the user is a member. */
export const joinedClubs = () => sui.request('LeagueCommon/GetLeagueInfo', approved(), 'get')

/** Clubs that the user manages as a pupil. */
export const managedClubs = () => sui.request('LeagueStudent/GetManageLeagueList', { approvalStatus: 2 }, 'get')

/** Some paths answer a single record as the first row of a list. */
export async function firstOf<T>(asked: Rows<T>): One<T> {
  const answer = await asked
  return answer && { ...answer, ReturnObject: answer.ReturnList?.[0] ?? null }
}
export const clubInfo = (id: Id) => firstOf(sui.request('LeagueCommon/GetLeagueInfo', approved(id), 'get'))
/** A club together with the user's own relation to it. The service may leave out its id and logo. */
export async function clubForMe(Id: Id, logo: string): One<ClubForMe> {
  const answer = await sui.request('LeagueCommon/GetLeagueInfoById', { leagueId: Id, approvalStatus: 2 }, 'get')
  const club = answer && answer.ReturnObject
  return club ? { ...answer, ReturnObject: { ...club, Id, LogoImg: club.LogoImg || logo } } : answer
}

export type MemberFilter = Partial<LeagueService['LeagueCommon/GetLeagueMemberInfo']['get']>
/** Current members of a club. Each screen has its own filter. */
export const membersOf = (leagueId: Id, filter: MemberFilter) =>
  sui.request(
    'LeagueCommon/GetLeagueMemberInfo',
    { leagueId, flagList: '1,2,3', applayStatus: 2, pageIndex: 1, ...filter },
    'get',
  )

export const tutorsOf = ({ TutorUserName, TutorUserName2 }: Club) =>
  [TutorUserName, TutorUserName2].filter((name) => !IsNullOrEmpty(name)).join('、') || '暂无'

/** The lines of a club's card. Some screens know the president and the number of members from another request. */
export const clubLines = (club: Club, president = club.SheZhangName, count: number | string = club.MemberCount) =>
  [
    ['时间：', club.LeagudDateList?.map((slot) => weekSlot(slot)).join('\n') || '暂无'],
    ['社长：', president || '暂无'],
    ['人数：', filled`${count}/${club.ScopeNum}`],
    ['辅导教师：', tutorsOf(club)],
  ] as const

/** Tells members of the same name apart. */
export const memberLines = ({ UserCode, ClassName }: Pick<Member, 'UserCode' | 'ClassName'>) =>
  [
    ['学号：', UserCode],
    ['所在班级：', ClassName],
  ] as const

/** Path of a post's first picture. */
export const pictureOf = (post: Post) => post.AttachmentList?.[0]?.NewFileName ?? ''

/** Rooms and grounds where a club can meet. */
export const places = () =>
  rowsAs(sui.request('LeagueCommon/GetLeaguePlaceList', {}, 'get'), (row) => ({
    value: row.Id,
    text: row.LeaguePlaceName,
  }))

export const terms = () =>
  rowsAs(sui.request('LeagueCommon/TermList', {}, 'get'), ({ Id, TermName }) => ({ value: Id, text: TermName }))
