import { readdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import vue from '@vitejs/plugin-vue'
import pxToRem from 'postcss-pxtorem'
import Icons from 'unplugin-icons/vite'
import IconsResolver from 'unplugin-icons/resolver'
import Components from 'unplugin-vue-components/vite'
import * as kit from 'vant'
import { defineConfig, type Plugin } from 'vite'
import { pages } from './tools/pages.ts'
import { pdfFiles } from './tools/pdf.ts'

const kebab = (name: string) => name.replace(/\B[A-Z]/g, (letter) => `-${letter}`).toLowerCase()

/** The kit's components by their plain names, each with its own style. */
const kitResolver = (name: string) =>
  /^[A-Z]/.test(name) && name in kit
    ? { name, from: 'vant', sideEffects: `vant/es/${kebab(name)}/style/index` }
    : undefined

/** The kit's icon font weighs more than all else that a screen needs; we draw the few icons that its parts use. */
const kitIcons: Plugin = {
  name: 'kit-icons',
  enforce: 'pre',
  load: (id) => (id.endsWith('vant/es/icon/index.css') ? readFile('frame/kit-icons.css', 'utf8') : undefined),
}

const screens = readdirSync('module', { recursive: true }).filter((file) => String(file).endsWith('.vue')).length

/**
 * What pages share travels in few files, which stay cached from page to page: the libraries, the frame that every page
 * starts with, the parts that many screens use, and the pictures. What several screens of one page share is one file too.
 * The rest is left to the bundler: merged by force, files come to import each other, and constants are read too early.
 */
const chunks = [
  {
    name: 'base',
    test: /node_modules\/(@?vue|vue-router|@vant|vant\/es\/(utils|composables))\/|^\0vite\//,
    priority: 5,
  },
  { name: 'frame', test: /\/frame\//, tags: ['$initial' as const], minShareCount: 4, priority: 4 },
  { name: 'kit', test: /\/(node_modules\/vant|frame)\//, minShareCount: screens / 10, priority: 3 },
  {
    name: 'pictures',
    test: /~icons\/|\/img\/|frame\/(pictures|tiles)/,
    minShareCount: 2,
    priority: 2,
    includeDependenciesRecursively: false,
  },
  {
    name: (id: string) => /\/(launcher|module\/\w+)\//.exec(id)?.[1]?.replace(/.*\//, '') ?? null,
    minShareCount: 2,
    priority: 1,
    includeDependenciesRecursively: false,
  },
]

export default defineConfig(({ mode }) => ({
  base: './',
  plugins: [
    pages(mode),
    kitIcons,
    pdfFiles(),
    vue(),
    Components({
      dirs: ['frame/list', 'frame/form', 'frame/show', 'frame/events'],
      dts: 'frame/components.d.ts',
      resolvers: [kitResolver, IconsResolver({ prefix: 'i', enabledCollections: ['ph'] })],
    }),
    Icons({ compiler: 'vue3', scale: 1 }),
  ],
  css: {
    postcss: {
      plugins: [pxToRem({ rootValue: 50, propList: ['*'], minPixelValue: 2, selectorBlackList: [/^html$/] })],
    },
  },
  build: {
    target: ['chrome87', 'safari14'],
    outDir: mode === 'practice' ? 'dist-practice' : 'dist',
    emptyOutDir: true,
    manifest: true,
    rolldownOptions: {
      output: { codeSplitting: { groups: chunks } },
      // Lowering the PDF reader for older phones takes a moment; nobody has to hear of it each time.
      checks: { pluginTimings: false },
    },
  },
}))
