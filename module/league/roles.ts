import { has, roleValue } from '../../frame/page'

// A role text may hold several codes, and each test stands by itself.

export const administers = has('001')
export const tutors = () => roleValue().includes('002') && !administers()
/** A president or core member of some club. */
export const manages = () => /00[45]/.test(roleValue())
export const isPupil = () => /00[345]/.test(roleValue())
