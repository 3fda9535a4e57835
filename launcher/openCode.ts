/** The open code that a page address carries, wherever its query stands. */
export function openCode(address: string) {
  const [, written = ''] = /(?:^|[?&])code=([^&#]*)/i.exec(address) ?? []
  return new URLSearchParams(`code=${written}`).get('code') ?? ''
}
