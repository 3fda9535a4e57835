/*
 * Gives the module its service client, typed by the calls of `VenueBookService`.
 */
import { createSui } from '../../frame/sui'
import type { VenueBookService } from './service'

export const sui = createSui<VenueBookService>('venuebook')
