import { resolve } from 'node:path'
import type { Plugin, Rollup } from 'vite'
import { languageOf, languages } from '../shell/language.ts'
import { localPages } from './local-pages.ts'
import { packOf } from '../common/texts/packs.ts'

/** What the first screen shows but its script asks for only once it runs. */
const firstPage = 'shell/pages/home/home.vue'
const figures = 'common/numbers/methods.ts'

/**
 * Brings the first screen in few files and all of them at once: the native half's script and the first page in one
 * piece, beside it what they share with the web half and the texts of the user's language.
 */
export function firstScreen(): Plugin {
  return {
    name: 'first-screen',
    apply: (config, { command }) => command === 'build' && !config.build?.ssr,
    config: () => ({ build: { rollupOptions: { output: { codeSplitting: { groups: [inFewFiles()] } } } } }),
    transformIndexHtml: {
      order: 'post',
      handler(html, { path, bundle = {} }) {
        if (path !== '/index.html') return html
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
        const chunkOf = (module: string) =>
          chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith(module))
        const early = [firstPage, figures].flatMap((module) => withImports(chunkOf(module), bundle))
        const texts = languages.map((code) => [
          code,
          chunkOf(`common/texts/${packOf(code)}/shell.ts`)?.fileName,
        ])
        return {
          // In front of the styles: a script behind them would wait for them.
          html: html.replace(
            '<title>',
            `<script>${preloadTexts(Object.fromEntries(texts))}</script>\n    <title>`,
          ),
          tags: [...new Set(early)]
            .filter((file) => !html.includes(file))
            .map((file) => ({ tag: 'link', attrs: linkTo(file), injectTo: 'head' as const })),
        }
      },
    },
  }
}

const otherPages = Object.values(localPages()).filter((page) => page !== 'index.html')

function inFewFiles(): Rollup.CodeSplittingGroup {
  let native: Set<string> | undefined
  let web: Set<string> | undefined
  return {
    debugName: 'first screen',
    name(module, graph) {
      native ??= allOf(['shell/main.ts', firstPage], graph)
      // Whoever loads a piece of the native half's script runs all of it, so no other page may ever need one.
      web ??= allOf(otherPages, graph, { later: true })
      if (!native.has(module)) return null
      return web.has(module) ? 'shared' : 'start'
    },
  }
}

/** The entries and all that has to be there before they run; with `later` also what they may load afterwards. */
function allOf(entries: string[], graph: Rollup.ChunkingContext, { later = false } = {}): Set<string> {
  const modules = new Set(entries.map((entry) => resolve(entry)))
  // goes on over what is added meanwhile
  for (const module of modules) {
    const info = graph.getModuleInfo(module)
    for (const imported of info?.importedIds ?? []) modules.add(imported)
    if (later) for (const imported of info?.dynamicallyImportedIds ?? []) modules.add(imported)
  }
  return modules
}

const linkTo = (file: string) =>
  file.endsWith('.css')
    ? { rel: 'preload', as: 'style', crossorigin: true, href: `/${file}` }
    : { rel: 'modulepreload', crossorigin: true, href: `/${file}` }

function withImports(chunk: Rollup.OutputChunk | undefined, bundle: Rollup.OutputBundle): string[] {
  if (!chunk) return []
  const styles = [...(chunk.viteMetadata?.importedCss ?? [])]
  const imports = chunk.imports.flatMap((name) => {
    const imported = bundle[name]
    return imported?.type === 'chunk' ? withImports(imported, bundle) : []
  })
  return [chunk.fileName, ...styles, ...imports]
}

/** Only the page itself knows the language, so it makes this link by itself. */
const preloadTexts = (files: Record<string, string>) =>
  `{const languageOf=${languageOf};const texts=${JSON.stringify(files)};` +
  `const link=document.createElement('link');link.rel='modulepreload';link.crossOrigin='';` +
  `link.href='/'+texts[localStorage['device:quon_lang_code']||languageOf(navigator.language)];document.head.append(link)}`
