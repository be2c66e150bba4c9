import { readdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { minifySync, type Plugin, type Rollup } from 'vite'
import { forgetLostPreloads } from '../kit/page/lostPreloads.ts'
import { languageOf } from '../shell/session/language.ts'
import { retryLostFiles } from '../shell/start/retryLostFiles.ts'
import { listLocalPages } from './localPages.ts'
import { languages, packOf } from '../common/texts/languages.ts'

/**
 * Speeds up the first screen: its styles are part of the page, its script comes in few files, and the texts of the user's
 * language are preloaded.
 */
export function firstScreen(): Plugin {
  return {
    name: 'first-screen',
    apply: (config, { command }) => command === 'build' && !config.build?.ssr,
    config: () => ({
      build: {
        rollupOptions: {
          output: {
            codeSplitting: { groups: [shellChunks(), nextScreenChunks(), webAppChunks(), webScreenChunks()] },
          },
        },
      },
    }),
    transformIndexHtml: {
      order: 'post',
      handler(page, { path, bundle = {} }) {
        const insertBefore = (script: string) => (title: string) => `<script>${script}</script>\n    ${title}`
        const html = page.replace(
          '<meta charset="utf-8" />',
          (line) => `${line}\n    <script>${toInlineScript(forgetLostPreloads)}</script>`,
        )
        if (path === '/index.html')
          return inlineStyles(html, bundle)
            .replace('<script>', insertBefore(toInlineScript(retryLostFiles)))
            .replace('<title>', insertBefore(preloadTextsScript(findTextChunks(bundle, 'shell'))))
        if (path === `/${webPage}`)
          return html.replace(
            '<title>',
            (title) =>
              fileListScript({ texts: findTextChunks(bundle, 'web'), logIn: loginFiles(bundle, html) }) +
              insertBefore(preloadWebScreenScript)(title),
          )
        return html
      },
    },
  }
}

type Texts = Record<string, string[]>

const findTextChunks = (bundle: Rollup.OutputBundle, side: 'shell' | 'web'): Texts =>
  Object.fromEntries(
    languages.map(({ value: code }) => {
      const source = `common/texts/${packOf(code)}/${side}.ts`
      const chunk = Object.values(bundle).find(
        (file) => file.type === 'chunk' && file.facadeModuleId?.endsWith(source),
      )
      return [code, chunk?.type === 'chunk' ? [chunk.fileName, ...chunk.imports] : []]
    }),
  )

/** Returns the files that the login needs beyond those that the page names. */
function loginFiles(bundle: Rollup.OutputBundle, html: string): string[] {
  const isChunk = (file?: Rollup.OutputAsset | Rollup.OutputChunk) => file?.type === 'chunk'
  const authChunks = Object.values(bundle)
    .filter(isChunk)
    .filter(({ name }) => name.startsWith('web-auth'))
  const chunks = [...authChunks, ...authChunks.flatMap(({ imports }) => imports.map((file) => bundle[file]))]
  const files = chunks
    .filter(isChunk)
    .flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
  return [...new Set(files)].filter((file) => !html.includes(file))
}

/** Keeps the links, disabled, so that later chunks that need the same files don't load them again. */
const inlineStyles = (html: string, bundle: Rollup.OutputBundle) =>
  html.replace(/<link rel="stylesheet"[^>]* href="\/([^"]+)">/g, (link, file: string) => {
    const sheet = bundle[file]
    return sheet?.type === 'asset' ? `<style>${sheet.source}</style>${link.replace('>', ' disabled>')}` : link
  })

const otherPages = listLocalPages().filter((page) => page !== 'index.html')

/** Puts the shell's start into one chunk, except for what other pages share. */
function shellChunks(): Rollup.CodeSplittingGroup {
  let shellModules: Set<string> | undefined
  let webModules: Set<string> | undefined
  return {
    debugName: 'shell',
    name(module, graph) {
      shellModules ??= collectModules(['shell/start/main.ts'], graph)
      // A page that imports one module of the start chunk runs all of it, so none may be shared.
      webModules ??= collectModules(otherPages, graph, { includesDynamic: true })
      if (!shellModules.has(module)) return null
      return webModules.has(module) ? 'shared' : 'start'
    },
  }
}

const toScriptJson = (value: unknown) => JSON.stringify(value)

/** What the user opens from the first screen. Each group leaves out the modules of the groups before it. */
const screenGroups = {
  lines: ['requests/lines.ts'],
  home: ['home/HomeContent.vue', 'session/refreshMember.ts'],
  login: ['webapp/LoginHost.vue', 'webapp/RegisterHost.vue'],
  accounts: ['assets/accounts.ts'],
  app: ['start/App.ts'],
  hosts: ['webapp/AppHost.vue'],
  markets: ['markets/quotes/QuotesScreen.vue'],
  trading: ['trading/spot/SpotScreen.vue', 'trading/contract/ContractScreen.vue'],
  pair: ['pair/SymbolDetail.vue'],
  assets: ['assets/tab/AssetsScreen.vue'],
}

/**
 * Puts each screen group into a few chunks: on a bad connection a hundred small files take long. What the login needs is
 * apart, so that the login loads nothing else.
 */
function nextScreenChunks(): Rollup.CodeSplittingGroup {
  let groupModules: [name: string, modules: Set<string>][] | undefined
  let webModules: Set<string> | undefined
  let loginModules: Set<string> | undefined
  return {
    debugName: 'next screens',
    includeDependenciesRecursively: false,
    name(module, graph) {
      groupModules ??= Object.entries(screenGroups).map(([name, files]) => [
        name,
        collectModules(
          files.map((file) => `shell/${file}`),
          graph,
        ),
      ])
      // Pages of the web app load only the shared chunks.
      webModules ??= collectModules(otherPages, graph, { includesDynamic: true })
      loginModules ??= collectModules([webPage, ...findScreens('auth', graph)], graph)
      const place = groupModules.find(([, modules]) => modules.has(module))?.[0]
      if (!place) return null
      if (loginModules.has(module))
        return place === 'home' || place === 'lines' ? 'home-login' : 'hosts-login'
      return `${place}${webModules.has(module) ? '-shared' : ''}`
    },
  }
}

const webPage = 'hybrid/html/single.html'
const otherEntries = ['shell/start/main.ts', ...otherPages.filter((page) => page !== webPage)]

/** Puts what starts the web app into one chunk, which its screens would otherwise split into many. */
function webAppChunks(): Rollup.CodeSplittingGroup {
  let webModules: Set<string> | undefined
  let otherModules: Set<string> | undefined
  return {
    debugName: 'web app',
    includeDependenciesRecursively: false,
    name(module, graph) {
      webModules ??= collectModules([webPage], graph)
      otherModules ??= collectModules(otherEntries, graph, { includesDynamic: true })
      return webModules.has(module) && !otherModules.has(module) ? 'web' : null
    },
  }
}

/**
 * Puts the web screens of each folder into few chunks, and what several folders need into others. The first screen of a
 * folder, where most users begin, has a chunk without the rest.
 */
function webScreenChunks(): Rollup.CodeSplittingGroup {
  let folderModules: [name: string, modules: Set<string>][] | undefined
  let firstScreenModules: Map<string, Set<string>> | undefined
  let otherModules: Set<string> | undefined
  let startModules: Set<string> | undefined
  return {
    debugName: 'web screens',
    includeDependenciesRecursively: false,
    name(module, graph) {
      folderModules ??= readdirSync('web').map((folder) => [
        folder,
        collectModules(findScreens(folder, graph), graph),
      ])
      otherModules ??= collectModules(otherEntries, graph, { includesDynamic: true })
      const usingFolders = folderModules.filter(([, modules]) => modules.has(module)).map(([name]) => name)
      if (!usingFolders.length) return null
      // Most users log in first, so what the login shares with other screens is loaded then.
      startModules ??= collectModules([webPage], graph)
      const place =
        usingFolders.includes('auth') || startModules.has(module)
          ? 'auth'
          : usingFolders.length > 1
            ? 'screens'
            : usingFolders[0]
      firstScreenModules ??= new Map(
        folderModules.map(([name]) => [name, collectModules(findScreens(name, graph).slice(0, 1), graph)]),
      )
      const isLater = place === usingFolders[0] && !firstScreenModules.get(place ?? '')?.has(module)
      return `web-${place}${isLater ? '-later' : ''}${otherModules.has(module) ? '-shared' : ''}`
    },
  }
}

/** Returns the modules of the screens that a folder's routes name. */
const findScreens = (folder: string, graph: Rollup.ChunkingContext): readonly string[] =>
  graph.getModuleInfo(resolve(`web/${folder}/routes.ts`))?.dynamicallyImportedIds ?? []

/** Returns the entries and all modules that they import; with `includesDynamic` also those that they import dynamically. */
function collectModules(
  entries: readonly string[],
  graph: Rollup.ChunkingContext,
  { includesDynamic = false } = {},
): Set<string> {
  const modules = new Set(entries.map((entry) => resolve(entry)))
  // The loop includes the modules that it adds.
  for (const module of modules) {
    const info = graph.getModuleInfo(module)
    for (const imported of info?.importedIds ?? []) modules.add(imported)
    if (includesDynamic) for (const imported of info?.dynamicallyImportedIds ?? []) modules.add(imported)
  }
  return modules
}

/** Returns code that runs while the browser parses the page. */
const toInlineScript = (script: () => void) => minifySync('script.js', `(${script})()`).code

/** Returns code that preloads files; `files` is the code of an array. */
const preloadScript = (files: string) =>
  `for(const file of ${files}){const isStyle=file.endsWith('.css');` +
  `document.head.append(Object.assign(document.createElement('link'),` +
  `{rel:isStyle?'preload':'modulepreload',as:isStyle?'style':'script',crossOrigin:'',href:'/'+file}))}`

/** The shell reads this list too, to preload files before the page of a web screen has loaded. */
const fileListScript = (files: { texts: Texts; logIn: string[] }) =>
  `<script type="application/json" id="files">${JSON.stringify(files)}</script>\n    `

/**
 * Preloads the texts of a web screen, and the login where it opens first. An import would wait for a preloaded module whose
 * connection has fallen silent, so they only go into the browser's cache.
 */
const preloadWebScreenScript =
  `{const {page,langCode}=Object.fromEntries(new URLSearchParams(location.hash.slice(1)||location.search));` +
  `const {texts,logIn}=JSON.parse(document.getElementById('files').textContent);` +
  `for(const file of [...texts[langCode]??[],...page==='login'||page==='register'?logIn:[]])` +
  `fetch('/'+file).catch(()=>{})}`

/** Runs in the page, because the language is stored on the phone. */
const preloadTextsScript = (texts: Texts) =>
  `{const languageOf=${languageOf};` +
  `const language=localStorage['device:quon_lang_code']||languageOf(navigator.language);` +
  `document.documentElement.lang=language.replace('_','-');` +
  preloadScript(`${toScriptJson(texts)}[language]??[]`) +
  `}`
