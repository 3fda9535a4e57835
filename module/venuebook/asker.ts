import { returnTo } from '../../frame/go'

/** Forms of other pages that open the booking, by the query `frm`. */
const forms: Record<string, [page: string, route: string]> = {
  meeting: ['meeting', 'initMeeting'],
  research: ['research', 'activityinit'],
}

/** Goes back to the form that opened the booking. Returns false if none did. */
export function returnToForm(frm: unknown) {
  const form = forms[String(frm)]
  if (form) void returnTo(...form)
  return Boolean(form)
}
