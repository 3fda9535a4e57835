import { readdirSync } from 'node:fs'
import { dirname } from 'node:path'
import { pageFiles } from './pages.ts'

/** Parts that a tenth of all screens use come with every home screen. */
const many = readdirSync('module', { recursive: true }).filter((file) => String(file).endsWith('.vue')).length / 10

const alone = { includeDependenciesRecursively: false }
/** Small things that import nothing may come with others of nearly the same screens. */
const near = { entriesAware: true, entriesAwareMergeThreshold: 12_000 }

/**
 * What pages share travels in few files, which stay in the browser's store from page to page; the first group that fits
 * takes a file of the source. The rest is left to the bundler: merged by force, files come to import each other, and
 * constants are read before they are there. `npm run size` shows what comes of it.
 */
export const chunks = (mode: string) =>
  [
    { name: 'base', test: /node_modules\/(@?vue|vue-router|@vant|vant\/es\/(utils|composables))\/|^\0vite\// },
    { name: 'frame', test: /\/frame\//, tags: ['$initial' as const], minShareCount: 4 },
    { name: 'html', test: /\/(dompurify|frame\/show\/(html|SafeHtml))/ },
    { name: 'kit', test: /\/(node_modules\/vant|frame)\//, minShareCount: many },
    { name: 'tiles', test: /\/(img\/(module\/)?[^/]+\.svg|frame\/(pictures|tiles)\.)/, minShareCount: 2, ...alone },
    { name: 'icons', test: /~icons|\/img\/home\//, minShareCount: 2, ...alone, ...near },
    ...pageFiles(mode).map(({ id, entry }) => ({
      name: id,
      test: new RegExp(`/${dirname(entry)}/\\w+\\.ts$`),
      minShareCount: 2,
      ...alone,
    })),
  ].map((group, place, all) => ({ ...group, priority: all.length - place }))
