import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { root } from './pages.ts'

const library = join(root, 'node_modules/pdfjs-dist')
// Character maps and fonts for files that embed none, decoders of scanned pages, colours of print.
const folders = ['cmaps', 'standard_fonts', 'wasm', 'iccs']

/** Ships what the PDF library fetches by name while it reads a file; the folder's name holds its version. */
export function pdfFiles(): Plugin {
  return {
    name: 'pdf-files',
    apply: 'build',
    generateBundle() {
      const { version } = JSON.parse(readFileSync(join(library, 'package.json'), 'utf8')) as { version: string }
      for (const folder of folders)
        for (const name of readdirSync(join(library, folder)))
          this.emitFile({
            type: 'asset',
            fileName: `assets/pdf-${version}/${folder}/${name}`,
            source: readFileSync(join(library, folder, name)),
          })
    },
  }
}
