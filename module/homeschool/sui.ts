/*
 * Binds the shared request client to this module's name and typed paths.
 */
import { createSui } from '../../frame/sui'
import type { HomeSchoolService } from './service'

export const sui = createSui<HomeSchoolService>('homeschool')
