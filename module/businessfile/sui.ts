/*
 * Creates the client for the teacher's file, whose calls are typed by `BusinessFileService`.
 */
import { createSui } from '../../frame/sui'
import type { BusinessFileService } from './service'

export const sui = createSui<BusinessFileService>('businessfile')
