import './additions'
import {
  getDocument,
  GlobalWorkerOptions,
  InvalidPDFException,
  PasswordResponses,
  VerbosityLevel,
  version,
} from 'pdfjs-dist/legacy/build/pdf.mjs'
// oxlint-disable-next-line import/default -- the build makes a worker of it
import Worker from './pdfWorker?worker'

const beside = import.meta.env.DEV ? '/node_modules/pdfjs-dist/' : `../assets/pdf-${version}/`
const folder = (name: string) => new URL(`${beside}${name}/`, document.baseURI).href

// The PDF library copies shared pictures with structuredClone. Phones from before 2022 don't have it.
const copies = 'structuredClone' in globalThis
if (!copies) globalThis.structuredClone = <T>(value: T) => ({ ...value })

/** Opens a PDF. For an encrypted file, asks for the password until it is right. */
export function openPdf(data: Uint8Array, askPassword: (wasWrong: boolean) => Promise<string>) {
  GlobalWorkerOptions.workerPort ??= new Worker()
  const opening = getDocument({
    data,
    cMapUrl: folder('cmaps'),
    standardFontDataUrl: folder('standard_fonts'),
    wasmUrl: folder('wasm'),
    iccUrl: folder('iccs'),
    isEvalSupported: false,
    verbosity: VerbosityLevel.ERRORS,
    // The replacement above can copy pixels, but not the bitmaps that this option produces.
    isOffscreenCanvasSupported: copies,
  })
  opening.onPassword = async (use: (password: string) => void, reason: number) =>
    use(await askPassword(reason === PasswordResponses.INCORRECT_PASSWORD))
  return opening.promise
}

export const isDamaged = (error: unknown) => error instanceof InvalidPDFException
