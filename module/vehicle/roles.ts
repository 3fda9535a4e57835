/*
 * Asks at call time whether the user has the administrator's role.
 */
import { has } from '../../frame/page'
import { Role } from './labels'

export const isAdmin = () => has(Role.admin)
