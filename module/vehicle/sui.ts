/*
 * Gives the module its service client, typed by the calls of `VehicleService`.
 */
import { createSui } from '../../frame/sui'
import type { VehicleService } from './service'

export const sui = createSui<VehicleService>('vehicle')
