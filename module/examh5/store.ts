import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'
import type { Id } from '../../frame/text'
import type { Grades } from './service'

/** Typed scores by student. They belong to one test and one class. */
export const scoreEntry = createDraft('scores', () => ({
  test: undefined as PickItem | null | undefined,
  schoolClass: undefined as PickItem | null | undefined,
  typed: {} as Record<Id, string>,
}))

/** What the head teacher changes in the evaluation of one student. */
export const evaluation = createDraft('evaluation', () => ({
  pupil: undefined as PickItem | null | undefined,
  typed: {} as Partial<Grades & { SendWord: string }>,
}))
