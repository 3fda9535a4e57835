import { readFile } from 'node:fs/promises'
import icons from '@iconify-json/ph/info.json' with { type: 'json' }
import vue from '@vitejs/plugin-vue'
import type { Plugin as StylePlugin } from 'postcss'
import pxToRem from 'postcss-pxtorem'
import Icons from 'unplugin-icons/vite'
import IconsResolver from 'unplugin-icons/resolver'
import Components from 'unplugin-vue-components/vite'
import * as kit from 'vant'
import { defineConfig, type Plugin } from 'vite'
import { componentNames, folders } from './tools/components.ts'
import { pages } from './tools/pages.ts'
import { pdfFiles } from './tools/pdf.ts'
import { ignoreSchoolSettings, missingSettings } from './tools/schoolSettings.ts'

const kebab = (name: string) => name.replace(/\B[A-Z]/g, (letter) => `-${letter}`).toLowerCase()

/** Resolves the kit's components in templates, each with its own style. */
const kitResolver = (name: string) =>
  /^[A-Z]/.test(name) && name in kit
    ? { name, from: 'vant', sideEffects: `vant/es/${kebab(name)}/style/index` }
    : undefined

/** Replaces the kit's icon font, which is larger than all other code of a screen, with the few icons that are used. */
const kitIcons: Plugin = {
  name: 'kit-icons',
  enforce: 'pre',
  load: (id) => (id.endsWith('vant/es/icon/index.css') ? readFile('frame/kit-icons.css', 'utf8') : undefined),
}

/** Adds the icons to the list of licenses. The build itself lists only packages that contain code. */
const iconLicense: Plugin = {
  name: 'icon-license',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      const list = bundle['licenses.md']
      const { name, version, author, license } = icons
      if (list?.type === 'asset')
        list.source += `\n## ${name} icons - ${version} (${license.title})\n\nCopyright ${author.name}\n${license.url}\n`
    },
  },
}

/** Safari before 15.4 ignores `overflow-wrap: anywhere`; there `word-break: break-word` does the same. */
const breakLongWords: StylePlugin = {
  postcssPlugin: 'break-long-words',
  Once(styles) {
    styles.walkDecls('overflow-wrap', (line) => {
      if (line.value === 'anywhere') line.cloneBefore({ prop: 'word-break', value: 'break-word' })
    })
  },
}

export default defineConfig(({ mode }) => {
  const isPractice = mode === 'practice'
  if (isPractice) ignoreSchoolSettings()
  return {
    base: './',
    // Settings of the practice build are in practice/.env; a school's .env.local is not read for it.
    envDir: isPractice ? 'practice' : '.',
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
      iconLicense,
      missingSettings,
    ],
    css: {
      postcss: {
        plugins: [
          breakLongWords,
          pxToRem({ rootValue: 50, propList: ['*'], minPixelValue: 2, selectorBlackList: [/^html$/] }),
        ],
      },
    },
    // Without HOST only this machine can open it, like `npm start`.
    server: { host: process.env.HOST },
    build: {
      target: ['chrome87', 'safari14', 'ios14'],
      outDir: isPractice ? 'dist-practice' : 'dist',
      emptyOutDir: true,
      // tools/pages.ts loads the files of a page in a way that Safari recovers from.
      modulePreload: false,
      license: { fileName: 'licenses.md' },
      // Small pictures are inlined into the code that shows them; banners stay files.
      assetsInlineLimit: (file) => (file.includes('/banner-') ? false : undefined),
      // tools/freshBuild.ts reads the time of the last practice build from it.
      manifest: isPractice,
      rolldownOptions: {
        output: {
          // Code shared by the pages goes into few files, which the browser keeps in its cache from page to page. The
          // bundler splits the rest. `npm run size` shows the result.
          codeSplitting: {
            groups: [
              // The early sign-in check must not wait for other code, so it shares a file only with what it needs.
              {
                name: 'check',
                test: /\/frame\/(signin\/earlyCheck|request|keys|modules|settings|text)\.ts$/,
                priority: 3,
              },
              { name: 'base', test: /node_modules\/(@?vue|vue-router|@vant)\/|^\0vite\//, priority: 2 },
              { name: 'frame', test: /\/(frame|vant)\//, tags: ['$initial'], minShareCount: 4, priority: 1 },
            ],
          },
          // By default a shared file is named after all screens that import it, and the name changes with each new one.
          chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
        },
        // Hides the warning that compiling the PDF reader for older phones takes long.
        checks: { pluginTimings: false, ineffectiveDynamicImport: false },
      },
    },
  }
})
