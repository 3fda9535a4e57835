/*
 * Opens a module's page by program number; an unknown number does nothing.
 */
import { pageSwitch } from '../frame/go'
import { lunchPage } from '../frame/tiles'
import { moduleOfNumber } from './tiles'

export function openProgram(programNo: string) {
  const page = moduleOfNumber(programNo)?.page
  if (page) pageSwitch(page === 'teacher' ? lunchPage() : page)
}
