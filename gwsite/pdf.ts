import {
  getDocument,
  GlobalWorkerOptions,
  InvalidPDFException,
  VerbosityLevel,
  version,
} from 'pdfjs-dist/legacy/build/pdf.mjs'
// oxlint-disable-next-line import/default -- the build makes a worker of its own from it
import Worker from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker'

const beside = import.meta.env.DEV ? '/node_modules/pdfjs-dist/' : `../assets/pdf-${version}/`
const folder = (name: string) => new URL(`${beside}${name}/`, document.baseURI).href

// Phones from before 2022 lack it, and a picture that several pages share is copied with it.
const copies = 'structuredClone' in globalThis
if (!copies) globalThis.structuredClone = <T>(value: T) => ({ ...value })

export const openPdf = (data: Uint8Array) => {
  GlobalWorkerOptions.workerPort ??= new Worker()
  return getDocument({
    data,
    cMapUrl: folder('cmaps'),
    standardFontDataUrl: folder('standard_fonts'),
    wasmUrl: folder('wasm'),
    iccUrl: folder('iccs'),
    isEvalSupported: false,
    verbosity: VerbosityLevel.ERRORS,
    // The plain copy above will do for pixels, not for the bitmaps that come with this.
    isOffscreenCanvasSupported: copies,
  }).promise
}

export const isNoPdf = (error: unknown) => error instanceof InvalidPDFException
