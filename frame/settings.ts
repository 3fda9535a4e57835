// Settings of the school that the client is built for. The README explains each one.
const env = (import.meta.env ?? {}) as Record<string, string | undefined>

export const settings = {
  /** Host of all services, or a path on the client's own origin that has a folder for each port. */
  apiHost: env.VITE_API_HOST ?? 'api.quorvale.example',
  webHost: env.VITE_WEB_HOST ?? 'www.quorvale.example',
  tenantCode: env.VITE_TENANT_CODE ?? 'qmtr',
  productName: env.VITE_PRODUCT_NAME ?? 'Quorvale',
  operatorName: env.VITE_OPERATOR_NAME ?? '本校信息中心',
  /** Address of the school's emblem, shown on certificates. */
  schoolEmblem: env.VITE_SCHOOL_EMBLEM ?? '',
  corpId: env.VITE_CORP_ID ?? '',
  oauthAddress: env.VITE_OAUTH_ADDRESS ?? 'https://open.weixin.qq.com',
  mapScript: env.VITE_MAP_SCRIPT ?? 'https://api.map.baidu.com/api?v=2.0',
  mapKey: env.VITE_MAP_KEY ?? '',
  messengerScript: env.VITE_MESSENGER_SCRIPT ?? 'https://res.wx.qq.com/open/js/jweixin-1.6.0.js',
}

function baseOn(setting: string, port: number) {
  const host = setting.replace(/\/+$/, '')
  if (host.startsWith('/')) return `${location.origin}${host}/${port}`
  return `${/^https?:/.test(host) ? '' : 'https://'}${host}:${port}`
}

/** Address of a service, without a final "/". Paths of its stored pictures are appended to it. */
export const serviceBase = (port: number) => baseOn(settings.apiHost, port)
export const webBase = () => baseOn(settings.webHost, 492)
