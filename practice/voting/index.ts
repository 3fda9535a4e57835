import type { Roles } from '../school/people'

export const roles: Roles = { staff: '2', pupil: '2', admin: '1' }
