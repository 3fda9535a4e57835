import type { Roles } from '../school/people'

export const roles: Roles = { staff: '001', leader: '002', section: '002' }
