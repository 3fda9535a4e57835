import type { Roles } from '../school/people'

export const roles: Roles = { staff: '002', pupil: '003', admin: '001,002', student2: '003,004' }
