import type { Roles } from '../school/people'

export const roles: Roles = { staff: '001', admin: '002', leader: '002,003', section: '001,002,003' }
