import { meeting } from './meeting'
import { attend } from './attend'
import { gongwen } from './gongwen'
import { passportService } from './passport'
import { reception } from './reception'
import { research } from './research'

/** Every service of the school by its port. */
export const services: Record<string, object> = {
  468: reception,
  470: research,
  478: meeting,
  481: attend,
  489: gongwen,
  491: passportService,
}
