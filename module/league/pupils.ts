import type { Rows } from '../../frame/answer'
import type { UserRow } from '../../frame/people'
import { filled, type Id } from '../../frame/text'
import { sui } from './sui'

/** Pupils of these classes, or of all classes if none is given. Their class takes the place of a department. */
export async function pupilsOf(fields: {
  teachClassIds: string
  leagueId: Id
  isIncludeSelf?: boolean
}): Rows<UserRow> {
  const answer = await sui.request('LeagueTeacher/GetStudentList', { searKey: '', ...fields }, 'get')
  const rows =
    answer &&
    answer.ReturnList?.flatMap(({ GradeName, ClassName, UserList }) => {
      const DepartName = filled`${GradeName}${ClassName}`
      return (UserList ?? []).map(({ Id, UserName }) => ({
        UserId: Id,
        UserName,
        UserCode: '',
        Depart: DepartName,
        DepartName,
        Administrative: 0,
      }))
    })
  return answer && { ...answer, ReturnList: rows || [] }
}
