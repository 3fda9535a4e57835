import { htmlEncode } from '../../frame/text'
import type { SentClub } from './service'
import type { ClubDraft } from './store'

/** The multipart fields for a new club: a record as JSON text, the logo if there is one, and the tenant code. */
export const sentClub = ({ name, type, tutors, slots, about, logo }: ClubDraft, own: Partial<SentClub>) => ({
  obj: JSON.stringify({
    LeagueName: name,
    TutorUserId: tutors[0],
    TutorUserId2: tutors[1],
    LeagueTypeId: type,
    Content: htmlEncode(about),
    LeagudDateList: slots,
    ...own,
  } satisfies SentClub),
  ...(logo && { UpLoadFile: logo }),
  chantCode: '' as const,
})
