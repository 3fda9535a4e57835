/** The value of `code` in a page address, from the query before or after the "#". */
export function openCode(address: string) {
  const [, written = ''] = /(?:^|[?&])code=([^&#]*)/i.exec(address) ?? []
  return new URLSearchParams(`code=${written}`).get('code') ?? ''
}
