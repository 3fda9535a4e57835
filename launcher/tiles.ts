import { getToken, isLogin, readKey } from '../frame/keys'
import { moduleCatalog } from '../frame/modules'

interface Viewer {
  student: boolean
  state: number
  type: number
}
export type TileRule = (viewer: Viewer) => boolean

const everyone: TileRule = () => true
const staff: TileRule = ({ student }) => !student
/** Staff, and students in good standing. */
export const unlessSuspended: TileRule = ({ student, state }) => !student || state === 0

/** Who sees a page's tile, where that is not simply the staff. */
const rules: Record<string, TileRule> = {
  student: ({ state }) => state === 0,
  teacher: everyone,
  gongwen: (viewer) => staff(viewer) && readKey('GWSys_OaUserType') !== '',
  course: (viewer) => staff(viewer) && (viewer.state === 0 || viewer.type === 5),
  examh5: everyone,
  homeschool: everyone,
  competition: everyone,
  voting: unlessSuspended,
  outactivity: unlessSuspended,
}

/** Whether the user of the stored keys sees the tile of a page. */
export function showsTile(page: string, rule = rules[page] ?? staff) {
  const viewer = {
    // An unknown kind of user gets no more than a student.
    student: getToken('IsStudent') !== 'false',
    state: Number.parseInt(readKey('Sys_UserState'), 10),
    type: Number.parseInt(readKey('usertype'), 10),
  }
  const module = moduleCatalog.find((one) => one.page === page)
  return module !== undefined && isLogin(module.tokenKey) && rule(viewer)
}

/** The module of a number; of the two lunch-care pages the one for staff. */
export const moduleOfNumber = (programNo: string) =>
  moduleCatalog.find((one) => one.programNo === programNo && one.page !== 'student')

export const showsProgram = (programNo: string) => showsTile(moduleOfNumber(programNo)?.page ?? '')
