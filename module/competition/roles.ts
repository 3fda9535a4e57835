import { has } from '../../frame/page'

/** Scorers are the only users who see anything on this page. */
export const isScorer = () => has('001')
