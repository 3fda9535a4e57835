import { getToken, readKey } from './keys'
import { moduleCatalog } from './modules'

interface Viewer {
  student: boolean
  state: number
  type: number
}
export type TileRule = (viewer: Viewer) => boolean

export const everyone: TileRule = () => true
export const staff: TileRule = ({ student }) => !student
/** Staff, and students who are not suspended. */
export const unlessSuspended: TileRule = ({ student, state }) => !student || state === 0

/** Who sees the tile of a page. By default all staff. */
const rules: Record<string, TileRule> = {
  student: ({ state }) => state === 0,
  teacher: everyone,
  gongwen: (viewer) => staff(viewer) && readKey('GWSys_OaUserType') !== '',
  examh5: everyone,
  homeschool: everyone,
  voting: unlessSuspended,
  outactivity: unlessSuspended,
}

/** Whether the signed-in user sees the tile of a page. */
export function showsTile(page: string, rule = rules[page] ?? staff) {
  const viewer = {
    // Without a stored value the user gets the tiles of a student, which are fewer.
    student: getToken('IsStudent') !== 'false',
    state: Number.parseInt(readKey('Sys_UserState'), 10),
    type: Number.parseInt(readKey('usertype'), 10),
  }
  const module = moduleCatalog.find((one) => one.page === page)
  return module !== undefined && readKey(module.tokenKey) !== '' && rule(viewer)
}

/** Lunch care has a page of its own for students. */
export const lunchPage = () => (getToken('IsStudent') === 'true' ? 'student' : 'teacher')
