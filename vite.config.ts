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

/**
 * What pages share travels in few files, which stay cached from page to page: the libraries, the frame that every page
 * starts with, and the parts that many screens use. The rest is left to the bundler: small files that are merged by
 * force may come to import each other, and then constants are read before they are there.
 */
const chunks = [
  { name: 'vue', test: /node_modules\/(@vue|vue|vue-router)\/|^\0vite\//, priority: 4 },
  { name: 'frame', test: /\/frame\//, tags: ['$initial' as const], minShareCount: 4, priority: 3 },
  { name: 'kit', test: /\/(node_modules\/(vant|@vant)|frame)\//, minShareCount: 10, priority: 2 },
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
