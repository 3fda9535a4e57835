import { createDraft } from '../../../frame/draft'

const blank = () => ({ theme: '', day: '今天', people: [] as string[] })

/** The drafts of Drafts.vue. Most forms need the first kind. */
export const drafts = {
  plain: createDraft('plain', blank),
  lasting: createDraft('lasting', blank, { lasting: true }),
  always: createDraft('always', blank, { lasting: 'always' }),
}
export type Kind = keyof typeof drafts
