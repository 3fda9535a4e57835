import type { Roles } from '../school/people'

export const roles: Roles = {
  staff: '002',
  pupil: '001',
  admin: '003,004,005,006,007',
  leader: '004',
  section: '003',
  head: '008',
}
