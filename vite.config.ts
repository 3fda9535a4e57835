import { readFile } from 'node:fs/promises'
import vue from '@vitejs/plugin-vue'
import pxToRem from 'postcss-pxtorem'
import Icons from 'unplugin-icons/vite'
import IconsResolver from 'unplugin-icons/resolver'
import Components from 'unplugin-vue-components/vite'
import * as kit from 'vant'
import { defineConfig, type Plugin } from 'vite'
import { componentNames, folders } from './tools/components.ts'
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

export default defineConfig(({ mode }) => ({
  base: './',
  plugins: [
    pages(mode),
    kitIcons,
    pdfFiles(),
    vue(),
    componentNames(),
    Components({
      dirs: folders,
      dts: false,
      resolvers: [kitResolver, IconsResolver({ prefix: 'i', enabledCollections: ['ph'] })],
    }),
    Icons({ compiler: 'vue3', scale: 1 }),
  ],
  css: {
    postcss: {
      plugins: [pxToRem({ rootValue: 50, propList: ['*'], minPixelValue: 2, selectorBlackList: [/^html$/] })],
    },
  },
  // Like the practice school, it is reached from this machine only.
  server: { host: process.env.HOST },
  build: {
    target: ['chrome87', 'safari14'],
    outDir: mode === 'practice' ? 'dist-practice' : 'dist',
    emptyOutDir: true,
    // Small pictures come with the code that shows them, banners by themselves.
    assetsInlineLimit: (file) => (file.includes('/banner-') ? false : undefined),
    manifest: true,
    rolldownOptions: {
      output: {
        // What pages share travels in few files, which stay in the browser's store from page to page. The rest is left
        // to the bundler. `npm run size` shows what comes of it.
        codeSplitting: {
          groups: [
            // The early sign-in check must not wait for other code, so it shares a file with nothing but what it needs.
            {
              name: 'check',
              test: /\/frame\/(signin\/earlyCheck|request|keys|modules|settings|text)\.ts$/,
              priority: 3,
            },
            { name: 'base', test: /node_modules\/(@?vue|vue-router|@vant)\/|^\0vite\//, priority: 2 },
            { name: 'frame', test: /\/(frame|vant)\//, tags: ['$initial'], minShareCount: 4, priority: 1 },
          ],
        },
        // Without the names of all screens that share a file: it keeps its own when another one joins them.
        chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
      },
      // Lowering the PDF reader for older phones takes a moment; nobody has to hear of it each time.
      checks: { pluginTimings: false, ineffectiveDynamicImport: false },
    },
  },
}))
