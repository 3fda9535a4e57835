/*
 * Creates the client through which annual check requests go, typed by `AnnualCheckService`.
 */
import { createSui } from '../../frame/sui'
import type { AnnualCheckService } from './service'

export const sui = createSui<AnnualCheckService>('annualcheck')
