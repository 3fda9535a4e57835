import { createDraft } from '../../../frame/draft'

const blank = () => ({ theme: '', day: '今天', people: [] as string[] })

/** Where a form keeps what is being written: in most cases the first way will do. */
export const drafts = {
  plain: createDraft('plain', blank),
  lasting: createDraft('lasting', blank, { lasting: true }),
}
export type Kind = keyof typeof drafts
