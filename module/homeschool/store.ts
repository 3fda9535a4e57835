import { currentFormatDate } from '../../frame/date'
import { createDraft } from '../../frame/draft'
import type { PickItem } from '../../frame/pick'

/** A grade or a class. */
export interface Target {
  Id: string
  Name: string
}

/** The invitation being written, while its form is left to choose whom it goes to. */
export const invitation = createDraft(() => ({
  theme: '',
  start: currentFormatDate('y-m-d h:i'),
  end: currentFormatDate('y-m-d h:i'),
  place: undefined as PickItem | null | undefined,
  remark: '',
  /** What the targets are: 1 grades, 2 classes. */
  kind: 1,
  targets: [] as Target[],
}))
