import type { Roles } from '../school/people'

export const roles: Roles = { staff: '000', admin: '001,002,003', leader: '002', section: '002', logistics: '003' }
