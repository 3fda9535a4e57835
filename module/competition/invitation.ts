// Scorers without an account come by a marked address, which opens the home screen before any sign-in.

/** Whether an address holds the mark alone. */
export const invited = (address: string) => /^[^?]*\?fro=xcx$/.test(address)

/** For the life of the page: they know no other module to switch to. */
const asked = location.hash.slice(1)
export const wasInvited = () => invited(asked)

/** Where the messenger's authorisation comes back to. The page lies at the root of its host. */
export const getRedirectUrl = () => `${location.protocol}//${location.host}/competition.html#/index?fro=xcx`
