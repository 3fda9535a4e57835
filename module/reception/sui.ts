/*
 * Creates the reception module's service client, its requests typed by ReceptionService.
 */
import { createSui } from '../../frame/sui'
import type { ReceptionService } from './service'

export const sui = createSui<ReceptionService>('reception')
