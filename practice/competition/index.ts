import type { Roles } from '../school/people'

export const roles: Roles = { teacher: '001' }
