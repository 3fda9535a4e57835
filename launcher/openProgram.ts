import { pageSwitch } from '../frame/app'
import { getToken } from '../frame/keys'
import { moduleOfNumber } from './tiles'

/** Opens the module of a tile; lunch care has a page of its own for students. */
export function openProgram(programNo: string) {
  const page = moduleOfNumber(programNo)?.page
  if (page) pageSwitch(page === 'teacher' && getToken('IsStudent') === 'true' ? 'student' : page)
}
