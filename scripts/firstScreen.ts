import { readdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { minifySync, type Plugin, type Rollup } from 'vite'
import { forgetLostPreloads } from '../kit/page/lostPreloads.ts'
import { languageOf } from '../shell/session/language.ts'
import { askAgain } from '../shell/start/askAgain.ts'
import { localPages } from './localPages.ts'
import { languages, packOf } from '../common/texts/languages.ts'

/**
 * Brings the first screen at once: its looks inside the page, its script in few files, beside it the texts of the
 * user's language.
 */
export function firstScreen(): Plugin {
  return {
    name: 'first-screen',
    apply: (config, { command }) => command === 'build' && !config.build?.ssr,
    config: () => ({
      build: {
        rollupOptions: {
          output: { codeSplitting: { groups: [nativeHalf(), nextTaps(), webHalf(), webScreens()] } },
        },
      },
    }),
    transformIndexHtml: {
      order: 'post',
      handler(built, { path, bundle = {} }) {
        const before = (script: string) => (title: string) => `<script>${script}</script>\n    ${title}`
        const html = built.replace(
          '<meta charset="utf-8" />',
          (line) => `${line}\n    <script>${inPage(forgetLostPreloads)}</script>`,
        )
        if (path === '/index.html')
          return withStyles(html, bundle)
            .replace('<script>', before(inPage(askAgain)))
            .replace('<title>', before(preloadTexts(textsIn(bundle, 'shell'))))
        if (path === `/${webPage}`)
          return html.replace(
            '<title>',
            (title) =>
              filesOf({ texts: textsIn(bundle, 'web'), logIn: logInFiles(bundle, html) }) +
              before(preloadScreen)(title),
          )
        return html
      },
    },
  }
}

type Texts = Record<string, string[]>

/** The files with the texts of each language. */
const textsIn = (bundle: Rollup.OutputBundle, half: 'shell' | 'web'): Texts =>
  Object.fromEntries(
    languages.map(({ value: code }) => {
      const source = `common/texts/${packOf(code)}/${half}.ts`
      const chunk = Object.values(bundle).find(
        (file) => file.type === 'chunk' && file.facadeModuleId?.endsWith(source),
      )
      return [code, chunk?.type === 'chunk' ? [chunk.fileName, ...chunk.imports] : []]
    }),
  )

/** All that the log-in needs and the page doesn't name itself. */
function logInFiles(bundle: Rollup.OutputBundle, html: string): string[] {
  const isChunk = (file?: Rollup.OutputAsset | Rollup.OutputChunk) => file?.type === 'chunk'
  const entrance = Object.values(bundle)
    .filter(isChunk)
    .filter(({ name }) => name.startsWith('web-entrance'))
  const chunks = [...entrance, ...entrance.flatMap(({ imports }) => imports.map((file) => bundle[file]))]
  const files = chunks
    .filter(isChunk)
    .flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
  return [...new Set(files)].filter((file) => !html.includes(file))
}

/** The links stay, switched off: later chunks that name the same files see that their styles are there. */
const withStyles = (html: string, bundle: Rollup.OutputBundle) =>
  html.replace(/<link rel="stylesheet"[^>]* href="\/([^"]+)">/g, (link, file: string) => {
    const sheet = bundle[file]
    return sheet?.type === 'asset' ? `<style>${sheet.source}</style>${link.replace('>', ' disabled>')}` : link
  })

const otherPages = localPages().filter((page) => page !== 'index.html')

/** The native half's script in one piece, and beside it what other pages need as well. */
function nativeHalf(): Rollup.CodeSplittingGroup {
  let native: Set<string> | undefined
  let web: Set<string> | undefined
  return {
    debugName: 'native half',
    name(module, graph) {
      native ??= allOf(['shell/start/main.ts'], graph)
      // A page that loads a piece of the native half's script runs all of it, so no other page may ever need one.
      web ??= allOf(otherPages, graph, { later: true })
      if (!native.has(module)) return null
      return web.has(module) ? 'shared' : 'start'
    },
  }
}

const inScript = (value: unknown) => JSON.stringify(value)

/** Where people go from the first screen. What one place has brought is there for the places after it. */
const places = {
  lines: ['requests/lines.ts'],
  home: ['home/HomeNews.vue', 'session/refreshMember.ts'],
  entrance: ['webhalf/LoginHost.vue', 'webhalf/RegisterHost.vue'],
  accounts: ['assets/accounts.ts'],
  app: ['start/App.ts'],
  hosts: ['webhalf/AppHost.vue'],
  markets: ['markets/quotes/QuotesScreen.vue'],
  trading: ['trading/spot/SpotScreen.vue', 'trading/contract/ContractScreen.vue'],
  pair: ['pair/SymbolDetail.vue'],
  assets: ['assets/tab/AssetsScreen.vue'],
}

/**
 * Each place in few files instead of a hundred small ones, of which every one would have to come over a bad line. What the
 * log-in needs as well lies apart, so that it brings nothing else along.
 */
function nextTaps(): Rollup.CodeSplittingGroup {
  let needed: [name: string, modules: Set<string>][] | undefined
  let web: Set<string> | undefined
  let logIn: Set<string> | undefined
  return {
    debugName: 'next taps',
    includeDependenciesRecursively: false,
    name(module, graph) {
      needed ??= Object.entries(places).map(([name, files]) => [
        name,
        allOf(
          files.map((file) => `shell/${file}`),
          graph,
        ),
      ])
      // The other half takes nothing from here but what it needs as well.
      web ??= allOf(otherPages, graph, { later: true })
      logIn ??= allOf([webPage, ...routesOf('entrance', graph)], graph)
      const place = needed.find(([, modules]) => modules.has(module))?.[0]
      if (!place) return null
      if (logIn.has(module)) return place === 'home' || place === 'lines' ? 'home-login' : 'hosts-login'
      return `${place}${web.has(module) ? '-shared' : ''}`
    },
  }
}

const webPage = 'hybrid/html/single.html'
const pagesBesideWeb = ['shell/start/main.ts', ...otherPages.filter((page) => page !== webPage)]

/** What starts the web half and belongs to it alone. Its screens would otherwise break it into many small pieces. */
function webHalf(): Rollup.CodeSplittingGroup {
  let web: Set<string> | undefined
  let others: Set<string> | undefined
  return {
    debugName: 'web half',
    includeDependenciesRecursively: false,
    name(module, graph) {
      web ??= allOf([webPage], graph)
      others ??= allOf(pagesBesideWeb, graph, { later: true })
      return web.has(module) && !others.has(module) ? 'web' : null
    },
  }
}

/**
 * The screens of each area of the web half in few files, beside those with what several areas need. The first screen of an
 * area, through which most people come, doesn't wait for the others.
 */
function webScreens(): Rollup.CodeSplittingGroup {
  let areas: [name: string, modules: Set<string>][] | undefined
  let firsts: Map<string, Set<string>> | undefined
  let others: Set<string> | undefined
  let start: Set<string> | undefined
  return {
    debugName: 'web screens',
    includeDependenciesRecursively: false,
    name(module, graph) {
      areas ??= readdirSync('web').map((area) => [area, allOf(routesOf(area, graph), graph)])
      others ??= allOf(pagesBesideWeb, graph, { later: true })
      const needing = areas.filter(([, modules]) => modules.has(module)).map(([name]) => name)
      if (!needing.length) return null
      // Most people come through the log-in, and what it has brought is there for the screens after it.
      start ??= allOf([webPage], graph)
      const place =
        needing.includes('entrance') || start.has(module)
          ? 'entrance'
          : needing.length > 1
            ? 'screens'
            : needing[0]
      firsts ??= new Map(areas.map(([name]) => [name, allOf(routesOf(name, graph).slice(0, 1), graph)]))
      const isLater = place === needing[0] && !firsts.get(place ?? '')?.has(module)
      return `web-${place}${isLater ? '-later' : ''}${others.has(module) ? '-shared' : ''}`
    },
  }
}

/** The screens of an area of the web half. */
const routesOf = (area: string, graph: Rollup.ChunkingContext): readonly string[] =>
  graph.getModuleInfo(resolve(`web/${area}/routes.ts`))?.dynamicallyImportedIds ?? []

/** The entries and all that has to be there before they run; with `later` also what they may load afterwards. */
function allOf(
  entries: readonly string[],
  graph: Rollup.ChunkingContext,
  { later = false } = {},
): Set<string> {
  const modules = new Set(entries.map((entry) => resolve(entry)))
  // goes on over what is added meanwhile
  for (const module of modules) {
    const info = graph.getModuleInfo(module)
    for (const imported of info?.importedIds ?? []) modules.add(imported)
    if (later) for (const imported of info?.dynamicallyImportedIds ?? []) modules.add(imported)
  }
  return modules
}

/** Runs while the page is still being read. */
const inPage = (script: () => void) => minifySync('script.js', `(${script})()`).code

/** Code of a page that asks for files before the scripts that need them do. `files` is code as well. */
const preload = (files: string) =>
  `for(const file of ${files}){const isStyle=file.endsWith('.css');` +
  `document.head.append(Object.assign(document.createElement('link'),` +
  `{rel:isStyle?'preload':'modulepreload',as:isStyle?'style':'script',crossOrigin:'',href:'/'+file}))}`

/** The native half reads them as well, while the page around a web screen is still on its way. */
const filesOf = (files: { texts: Texts; logIn: string[] }) =>
  `<script type="application/json" id="files">${JSON.stringify(files)}</script>\n    `

/** The texts of a web screen, and most guests see the log-in first. */
const preloadScreen =
  `{const {page,langCode}=Object.fromEntries(new URLSearchParams(location.hash.slice(1)||location.search));` +
  `const {texts,logIn}=JSON.parse(document.getElementById('files').textContent);` +
  preload(`[...texts[langCode]??[],...page==='login'||page==='register'?logIn:[]]`) +
  `}`

/** Only the page itself knows the language, so it asks for its texts by itself. */
const preloadTexts = (texts: Texts) =>
  `{const languageOf=${languageOf};` +
  `const language=localStorage['device:quon_lang_code']||languageOf(navigator.language);` +
  `document.documentElement.lang=language.replace('_','-');` +
  preload(`${inScript(texts)}[language]??[]`) +
  `}`
