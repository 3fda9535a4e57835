import { load, toast } from '../flow'
import { passport } from '../passport'
import { settings } from '../settings'
import { connectionText } from '../sui'
import { loadScript } from './script'

// The parts of the messenger's script that the client uses.

export interface Messenger {
  config(signed: {
    debug: boolean
    appId: string
    timestamp: string
    nonceStr: string
    signature: string
    jsApiList: string[]
  }): void
  ready(callback: () => void): void
  error(callback: () => void): void
  checkJsApi(asked: { jsApiList: string[] }): void
  scanQRCode(asked: {
    needResult: 1
    scanType: string[]
    success: (result: { resultStr: string }) => void
    cancel: () => void
    fail: () => void
  }): void
}

declare global {
  interface Window {
    wx?: Messenger
  }
}

/**
 * Opens the messenger's scanner and returns the text of the scanned code, or nothing when the user cancels. Outside
 * the messenger no scanner opens and the promise stays pending.
 */
export async function scanQrCode() {
  const urlStr = location.href.split('#')[0]!
  const answer = await load(
    async () => {
      await loadScript(settings.messengerScript).catch(() => toast(connectionText))
      return Boolean(window.wx) && passport.request('CommonPassport/CheckWxJSSDK', { urlStr }, 'get')
    },
    { silent: true },
  )
  const signed = answer?.ReturnObject
  const messenger = window.wx
  if (!signed || !messenger) return undefined
  return new Promise<string | undefined>((resolve) => {
    const nothing = () => resolve(undefined)
    messenger.config({
      debug: false,
      appId: signed.Appid,
      timestamp: signed.TimeStamp,
      nonceStr: signed.NonceStr,
      signature: signed.Sign,
      jsApiList: ['checkJsApi', 'scanQRCode'],
    })
    messenger.error(nothing)
    messenger.ready(() => {
      messenger.checkJsApi({ jsApiList: ['scanQRCode'] })
      messenger.scanQRCode({
        needResult: 1,
        scanType: ['qrCode'],
        success: ({ resultStr }) => resolve(resultStr),
        cancel: nothing,
        fail: nothing,
      })
    })
  })
}
