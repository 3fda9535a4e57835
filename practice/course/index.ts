import type { Roles } from '../school/people'

export const roles: Roles = { staff: '003', pupil: '002', admin: '001,003', head: '003,004' }
