/*
 * Keeps the forms for joining a trip and booking a vehicle, both built on the same ride fields.
 */
import { createDraft } from '../../frame/draft'
import type { PickedUser } from '../../frame/people'

/**
 * A function, so that each draft gets its own `riders` array.
 */
const ride = () => ({ Destination: '', DepartureTime: '', ReMark: '', riders: [] as PickedUser[] })

/** Joins a trip that somebody else has booked. */
export const joining = createDraft('joining', ride, { lasting: true })

/** Books a vehicle. */
export const booking = createDraft(
  'booking',
  () => ({
    ...ride(),
    DeparturePlace: '',
    StayingTime: '',
    IsReturn: false,
    FilePath: [] as string[],
  }),
  { lasting: true },
)

/**
 * Strips picked users down to the two fields that the service's `Rider` has.
 */
export const ridersOf = ({ riders }: ReturnType<typeof ride>) =>
  riders.map(({ UserId, UserName }) => ({ UserId, UserName }))
