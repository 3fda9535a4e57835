import { passportService } from './passport'

/** Every service of the school by its port. */
export const services: Record<string, object> = {
  491: passportService,
}
