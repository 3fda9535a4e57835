/*
 * Creates the voting module's typed request client and its image upload.
 */
import { createSui } from '../../frame/sui'
import type { VotingService } from './service'

export const sui = createSui<VotingService>('voting')

export const upload = (ImageUrl: File) => sui.postImg('VotingCommon/UpLoadImage', { ImageUrl })
