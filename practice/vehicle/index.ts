import type { Roles } from '../school/people'

export const roles: Roles = { staff: '001', admin: '002', driver: '003' }
