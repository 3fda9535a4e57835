import type { Roles } from '../school/people'

export const roles: Roles = { staff: '004', pupil: '005', admin: '001', leader: '002', section: '001,002', head: '003' }
