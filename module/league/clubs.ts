import { useRouter, type LocationQuery } from 'vue-router'
import { rowsAs, type One, type Rows } from '../../frame/answer'
import { weekSlot } from '../../frame/date'
import { useQuery } from '../../frame/go'
import type { PickItem } from '../../frame/pick'
import { IsNullOrEmpty } from '../../frame/text'
import clubPicture from '../../img/module/asae.svg'
import { administers } from './roles'
import type { Club, Id, Member, Post } from './service'
import { sui } from './sui'

/** A club that was chosen: its id and name, and the path of its logo. */
export interface ClubChoice extends PickItem {
  logo: string
}
export const choiceOf = (club: Pick<Club, 'Id' | 'LeagueName' | 'LogoImg'>): ClubChoice => ({
  value: club.Id,
  text: club.LeagueName,
  logo: club.LogoImg,
})

/** A chosen club in the address of the screen that is about it. */
export const clubQuery = ({ value, text, logo }: ClubChoice) => ({ id: value, leagueName: text, logo })
/** The club that a screen was opened with. */
export function clubOfRoute(query: LocationQuery): ClubChoice | undefined {
  const [id, name, logo] = [query.id, query.leagueName, query.logo].map((one) => String(one ?? ''))
  return id ? { value: id, text: name!, logo: logo! } : undefined
}

/** In the directory a tap on a club opens the screen that the club was looked for. */
export function useClubTarget() {
  const router = useRouter()
  const showpage = useQuery('showpage')
  const name = router.hasRoute(showpage) ? showpage : administers() ? 'status' : 'singleAssnLook'
  return { showpage, open: (club: Club) => void router.push({ name, query: clubQuery(choiceOf(club)) }) }
}

/** Every club has a picture: its own or the one of clubs. */
export const logoOf = (path: string | null | undefined) => sui.picture(path) || clubPicture

const approved = (leagueId: Id = '') => ({ searchKey: '', leagueTypeId: '', leagueId, approvalStatus: 2 as const })

/** Those that the user tutors or manages; the one asked for stands first. */
export const ledClubs = (leagueId?: Id) => sui.request('LeagueTeacher/GetTeacherLeagueList', approved(leagueId), 'get')
export const allClubs = () => sui.request('LeagueAdmin/GetPassLeagueList', approved(), 'get')
/** Those that the user belongs to. */
export const joinedClubs = () => sui.request('LeagueCommon/GetLeagueInfo', approved(), 'get')

/** Those that the user manages as a pupil. */
export const managedClubs = () => sui.request('LeagueStudent/GetManageLeagueList', { approvalStatus: 2 }, 'get')

/** For paths that answer the one thing asked for at the head of a list. */
export async function firstOf<T>(asked: Rows<T>): One<T> {
  const answer = await asked
  return answer && { ...answer, ReturnObject: answer.ReturnList?.[0] ?? null }
}
export const clubInfo = (id: Id) => firstOf(sui.request('LeagueCommon/GetLeagueInfo', approved(id), 'get'))
export const clubForMe = (leagueId: Id) =>
  sui.request('LeagueCommon/GetLeagueInfoById', { leagueId, approvalStatus: 2 }, 'get')

export const tutorsOf = ({ TutorUserName, TutorUserName2 }: Club) =>
  [TutorUserName, TutorUserName2].filter((name) => !IsNullOrEmpty(name)).join('、') || '暂无'

/** What a club's card says below its name. Who presides and how many belong to it comes from elsewhere on some screens. */
export const clubLines = (club: Club, president = club.SheZhangName, count: number | string = club.MemberCount) =>
  [
    ['时间：', club.LeagudDateList?.map((slot) => weekSlot(slot)).join('\n') || '暂无'],
    ['社长：', president || '暂无'],
    ['人数：', `${count}/${club.ScopeNum}`],
    ['辅导教师：', tutorsOf(club)],
  ] as const

/** What tells one member from another of the same name. */
export const memberLines = ({ UserCode, ClassName }: Pick<Member, 'UserCode' | 'ClassName'>) =>
  [
    ['学号：', UserCode],
    ['所在班级：', ClassName],
  ] as const

/** Path of a post's first picture. */
export const pictureOf = (post: Post) => post.AttachmentList?.[0]?.NewFileName ?? ''

/** Where clubs meet. */
export const places = () =>
  rowsAs(sui.request('LeagueCommon/GetLeaguePlaceList', {}, 'get'), (row) => ({
    value: row.Id,
    text: row.LeaguePlaceName,
  }))

export const terms = () =>
  rowsAs(sui.request('LeagueCommon/TermList', {}, 'get'), ({ Id, TermName }) => ({ value: Id, text: TermName }))
