import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'

/** A message to the head teacher. */
export const message = createDraft('message', () => ({ message: '' }))

export const incident = createDraft('incident', () => ({ incident: '', photo: undefined as File | undefined }))

/** Days of duty that somebody else takes over. */
export const substitution = createDraft('substitution', () => {
  const today = currentFormatDate('y-m-d')
  return { start: today, end: today, deputy: undefined as PickItem | undefined, why: undefined as string | undefined }
})

/** The attendance check of a class, with its evaluation. It stays while the teacher tells somebody who is missing. */
export const check = createDraft(
  'check',
  () => ({
    day: currentFormatDate('y-m-d'),
    /** The visit in which the user has chosen the day. */
    chosenIn: '',
    /** Pupils who were marked by hand, in the order of the marks. */
    marked: [] as { userId: string; isAttend: boolean }[],
    level: 0,
    comment: '',
  }),
  { lasting: 'always' },
)

/** The evaluation of a class and of the teacher on duty there. */
export const evaluation = createDraft('evaluation', () => ({
  /** The stored evaluation has been filled in. */
  filled: false,
  CEvaluateLevel: 0,
  TEvaluateLevel: 0,
  ClassReMark: '',
  TeacherReMark: '',
  Image: '',
  photo: undefined as File | undefined,
}))
