import { has, roleValue } from '../../frame/page'

/** What people do on this page. A role value holds one code or several. */
export const Role = {
  administrator: '001',
  tutor: '002',
  pupil: '003',
  president: '004',
  coreMember: '005',
} as const

export const administers = () => has(Role.administrator)
/** An administrator who is a tutor too counts as administrator only. */
export const tutors = () => has(Role.tutor) && !administers()
/** Is president or core member of a club. */
export const manages = () => [Role.president, Role.coreMember].some((code) => roleValue().includes(code))
export const isPupil = () => manages() || roleValue().includes(Role.pupil)
