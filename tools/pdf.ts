import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { root } from './pages.ts'

const library = join(root, 'node_modules/pdfjs-dist')
// Character maps and fonts for PDFs that don't embed them, decoders for scanned pages, and colour profiles.
const folders = ['cmaps', 'standard_fonts', 'wasm', 'iccs']

/**
 * Adds files to the build that the PDF library loads by name. The folder name contains the version, so they can be
 * cached.
 */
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
