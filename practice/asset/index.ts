import type { Roles } from '../school/people'

export const roles: Roles = { staff: '003', admin: '002', leader: '001', logistics: '001,002' }
