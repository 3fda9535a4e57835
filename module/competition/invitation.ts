// Scorers without an account get an address with the query `fro=xcx`. It opens the home screen without a sign-in.

/** Whether this is the only query of an address. */
export const invited = (address: string) => /^[^?]*\?fro=xcx$/.test(address)

const firstRoute = location.hash.slice(1)
/** Whether the page was opened by such an address. Its users have no other module to switch to. */
export const wasInvited = () => invited(firstRoute)

/** The messenger opens this address after the authorisation. The page must be at the root of its host. */
export const getRedirectUrl = () => `${location.protocol}//${location.host}/competition.html#/index?fro=xcx`
