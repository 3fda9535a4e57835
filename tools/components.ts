import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { root } from './pages.ts'

/** Templates can use the components in these folders of frame/ without an import. */
const rooms = ['home', 'list', 'form', 'show', 'notices', 'events']
export const folders = rooms.map((room) => `frame/${room}`)

const target = join(root, 'frame/components.d.ts')

function write() {
  const parts = rooms
    .flatMap((room) => readdirSync(join(root, 'frame', room)).map((file) => ({ room, file })))
    .filter(({ file }) => file.endsWith('.vue'))
    .map(({ room, file }) => `    ${file.slice(0, -4)}: typeof import('./${room}/${file}')['default']\n`)
  const names = `// Written by tools/components.ts: components that templates can use without an import.
import type { Component } from 'vue'

type Kit = typeof import('vant')

declare module 'vue' {
  interface GlobalComponents extends Kit {
    [icon: \`IPh\${string}\`]: Component
${parts.sort().join('')}  }
}
`
  if (readFileSync(target, 'utf8') !== names) writeFileSync(target, names)
}

/** Writes frame/components.d.ts, which declares the types of these components, Vant's and the icons. */
export const componentNames = (): Plugin => ({
  name: 'component-names',
  buildStart: write,
  configureServer: ({ watcher }) => void watcher.on('add', write).on('unlink', write),
})
