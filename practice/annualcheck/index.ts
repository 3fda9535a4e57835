import type { Roles } from '../school/people'

export const roles: Roles = { staff: '001', admin: '003', leader: '005', signer: '006', section: '004' }
