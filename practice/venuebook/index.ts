import type { Roles } from '../school/people'

export const roles: Roles = { staff: '002', logistics: '001' }
