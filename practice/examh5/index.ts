import type { Roles } from '../school/people'

export const roles: Roles = { staff: '2', pupil: '0', leader: '4', section: '3', head: '1' }
