import { existsSync } from 'node:fs'
import { join, posix, resolve } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { moduleCatalog } from '../frame/modules.ts'

export const root = resolve(import.meta.dirname, '..')

interface PageFile {
  /** Path of the HTML file in the client's folder. */
  file: string
  id: string
  title: string
  entry: string
}

/** All HTML files of the client, each with the script that starts it. Modules without a `page.ts` are left out. */
function pageFiles(mode = 'production'): PageFile[] {
  const files = [
    { file: 'index.html', id: 'index', title: '登录', entry: 'launcher/page.ts' },
    ...moduleCatalog.map(({ page, title }) => ({
      file: `${page}.html`,
      id: page,
      title,
      entry: `module/${page}/page.ts`,
    })),
    { file: 'gwsite/gwh.html', id: 'gwh', title: '附件预览', entry: 'gwsite/page.ts' },
  ]
  if (mode === 'practice')
    files.push(
      { file: 'parts.html', id: 'parts', title: '公用部件', entry: 'practice/parts/page.ts' },
      { file: 'empty.html', id: 'empty', title: '空白页', entry: 'practice/empty/page.ts' },
    )
  return files.filter(({ entry }) => existsSync(join(root, entry)))
}

/** The home address of every page, for measurements. Leaves out the attachment preview, which loads the PDF reader. */
export const homes = () =>
  pageFiles()
    .filter(({ id }) => id !== 'gwh')
    .map(({ id, file }) => ({ id, address: id === 'index' ? `${file}#/checkSystem` : file }))

const html = ({ id, title, entry }: PageFile) => `<!doctype html>
<html lang="zh-CN">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
    <meta name="format-detection" content="telephone=no" />
    <link rel="icon" href="/img/logo.svg" />
    <link rel="apple-touch-icon" href="/img/touch-icon.png" />
    <title>${title}</title>
  </head>
  <body>
    <div id="${id}"></div>
    <script type="module" src="/${entry}"></script>
  </body>
</html>
`

/** Sends the sign-in check, so its file is loaded first. */
const earlyScript = join(root, 'frame/signin/earlyCheck.ts')

/** Collects the files that a chunk imports, and those that they import. */
function importsOf(
  chunk: Rolldown.OutputChunk,
  bundle: Rolldown.OutputBundle,
  found = new Set<Rolldown.OutputChunk>(),
) {
  for (const file of chunk.imports) {
    const imported = bundle[file]
    if (imported?.type !== 'chunk' || found.has(imported)) continue
    found.add(imported)
    importsOf(imported, bundle, found)
  }
  return [...found]
}

/** Generates the HTML files from frame/modules.ts, for the build and the development server. */
export function pages(mode: string): Plugin {
  const byPath = new Map(pageFiles(mode).map((page) => [join(root, page.file), page]))
  return {
    name: 'pages',
    enforce: 'pre',
    config: () => ({
      build: { rollupOptions: { input: Object.fromEntries([...byPath].map(([path, page]) => [page.id, path])) } },
    }),
    resolveId: (id) => (byPath.has(id) ? id : undefined),
    load: (id) => {
      const page = byPath.get(id)
      return page && html(page)
    },
    transformIndexHtml: {
      order: 'post',
      // Without these tags the browser would find the files one after the other. They aren't `modulepreload` links, because
      // Safari remembers a link that failed: the page would stay blank until the browser is closed.
      handler: (_html, { path, bundle, chunk }) =>
        (chunk && bundle ? importsOf(chunk, bundle) : []).map(({ fileName, moduleIds }) => {
          const src = posix.relative(posix.dirname(path), `/${fileName}`)
          const attrs = { type: 'module', async: true, crossorigin: true, src }
          return { tag: 'script', attrs, injectTo: moduleIds.includes(earlyScript) ? 'head-prepend' : 'head' }
        }),
    },
    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        try {
          const path = new URL(request.url ?? '/', 'http://localhost').pathname
          const page = byPath.get(join(root, path === '/' ? 'index.html' : path))
          if (!page) {
            const school = (await server.ssrLoadModule(
              '/practice/school/server.ts',
            )) as typeof import('../practice/school/server')
            return (await school.answerSchool(request, response)) || next()
          }
          response.setHeader('Content-Type', 'text/html; charset=utf-8')
          response.end(await server.transformIndexHtml(request.url ?? '/', html(page)))
        } catch (error) {
          // A mistake in a mock must not end the server.
          next(error)
        }
      })
    },
  }
}
