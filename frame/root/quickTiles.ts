import { getToken } from '../keys'
import { moduleCatalog } from '../modules'
import { IsNullOrEmpty } from '../text'

interface Viewer {
  student: boolean
  /** 0 is the normal state. */
  state: number
  writesDocuments: boolean
}
type Rule = (viewer: Viewer) => boolean

const everyone: Rule = () => true
const staff: Rule = ({ student }) => !student
const notSuspended: Rule = ({ student, state }) => !student || state === 0

/** Who sees the tile of a module that is granted; staff where nothing is said. */
const rules: Record<string, Rule> = {
  student: ({ state }) => state === 0,
  teacher: everyone,
  gongwen: ({ student, writesDocuments }) => !student && writesDocuments,
  course: notSuspended,
  examh5: everyone,
  league: notSuspended,
  voting: notSuspended,
  asset: everyone,
  attend: everyone,
  outactivity: notSuspended,
  homeschool: everyone,
}

/** Names that differ from the launcher's. */
const names: Record<string, string> = {
  student: '午托管理系统',
  teacher: '午托管理系统',
  examh5: '教学质量系统',
  outactivity: '课外活动管理系统',
}

/** The modules that the user may switch to, from the stored keys alone. */
export function quickTiles(read = getToken) {
  const viewer = {
    student: read('IsStudent') !== 'false',
    state: Number.parseInt(read('Sys_UserState') ?? '', 10),
    writesDocuments: !IsNullOrEmpty(read('GWSys_OaUserType')),
  }
  const lunchPage = read('IsStudent') === 'true' ? 'student' : 'teacher'
  return moduleCatalog
    .filter(({ page, tokenKey }) => !IsNullOrEmpty(read(tokenKey)) && (rules[page] ?? staff)(viewer))
    .map(({ page, programNo, tile }) => ({
      page: programNo === '002' ? lunchPage : page,
      text: names[page] ?? tile.text,
      icon: tile.icon,
    }))
}
