import type { Roles } from '../school/people'

// One service, two pages: teachers open the one, students and parents the other.
export const pages = ['teacher', 'student']

export const roles: Roles = { staff: '002', pupil: '001', admin: '003', leader: '003', section: '002,004', head: '004' }
