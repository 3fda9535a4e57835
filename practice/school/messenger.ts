import type { Messenger } from '../../frame/platform/messenger'

// Mock of the messenger's script. Instead of scanning a code, the user types its text.

const told: (() => void)[] = []

const messenger: Messenger = {
  config: ({ signature }) => {
    if (signature) setTimeout(() => told.splice(0).forEach((ready) => ready()))
  },
  ready: (callback) => told.push(callback),
  error: () => {},
  checkJsApi: () => {},
  scanQRCode({ success, cancel }) {
    const resultStr = prompt('扫一扫：二维码的内容是？')
    if (resultStr === null) cancel()
    else success({ resultStr })
  },
}
window.wx = messenger
