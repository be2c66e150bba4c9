// @ts-check
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path/posix'
import ts from 'typescript'

/**
 * Which folder may import which. The folders of a line may import those of the lines below it, but neither each other nor
 * those above. Files directly in a top folder are above all of its layers.
 *
 * @type {Record<string, string[]>}
 */
const layers = {
  house: ['bench', 'e2e', 'scripts server', 'shell web panels exchange', 'kit common'],

  common: [
    'publicApi', // for callers outside the app; loaded on demand
    'banners help money verification support trading',
    'views', // components for any screen
    'async', // loading, paging, polling, retries, unanswered requests
    'runtime', // what the shell and the web app provide to shared code, the bridge, the settings
    'backend', // every call of the back end, and its signature
    'orders', // the description of an order, units of quantities
    'records', // types of responses
    'routes', // the address of every screen
    'time numbers pictures styles',
    'texts', // dictionaries in all languages, and the handling of foreign texts
  ],

  shell: [
    'start', // main, App, launch, tabs
    'pages', // the table of all pages
    'home trading',
    'positions assets account',
    'pair',
    'markets',
    'webapp', // hosts of the web app
    'views', // components for any screen
    'realtime', // live data
    'session', // user, language, currency, settings of the device
    'requests',
  ],

  web: [
    'start',
    'auth security identity settings money records earn markets c2c desks activities messages help',
    'deals', // what c2c and desks share: amounts at a price, payment methods, payment proofs
    'verification', // captcha, codes, two-step verification, their sheet
    'fields',
    'views',
    'session', // user, language, security of the account
    'requests',
    'page', // toasts, navigation, messages to the app
  ],

  exchange: [
    'activities c2c desks earn',
    'trading', // spot orders, contracts, positions, liquidation
    'money', // the ledger, wallets, transfers, withdrawals, bills, coupons
    'platform markets members',
    'core', // back ends, sessions, clock, random numbers, faults
  ],
}

/**
 * Top folders that may import only some parts of the kit, or none.
 *
 * @type {Record<string, string[]>}
 */
const kitFor = { web: ['page', 'styles'], panels: ['page', 'styles'], exchange: [] }

const topLevels = readLevels('house')
const levelsByFolder = Object.fromEntries(
  Object.keys(layers).map((topFolder) => [topFolder, readLevels(topFolder)]),
)

const problems = [...topLevels.keys()].flatMap((topFolder) =>
  readdirSync(topFolder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.(ts|mjs|vue)$/.test(name))
    .flatMap((name) => findProblems(join(topFolder, name.replaceAll('\\', '/')))),
)
if (problems.length) {
  console.error(`${problems.join('\n')}\n\nThe layers are listed in ${import.meta.filename}.`)
  process.exitCode = 1
}

const guide = 'CONTRIBUTING.md'
const namedPaths = [...readFileSync(guide, 'utf8').matchAll(/`(\w+\/[\w/.]*)`/g)].map(([, path = '']) => path)
const missing = namedPaths.filter((path) => !path.includes('SUBJECT') && !existsSync(path))
if (missing.length) {
  console.error(`${guide} names files that don't exist: ${missing.join(', ')}`)
  process.exitCode = 1
}

/** @param {string} file */
function findProblems(file) {
  const [topFolder = '', folder = '', ...deeper] = file.split('/')
  if (levelsByFolder[topFolder] && deeper.length && !levelsByFolder[topFolder].has(folder))
    return [`${file}: ${topFolder}/${folder} has no layer yet. Add it to the table.`]

  const text = scriptOf(file)
  return ts.preProcessFile(text, true, true).importedFiles.flatMap(({ fileName, pos }) => {
    const imported = resolveImport(fileName, file)
    const problem = imported && findProblem(file, imported)
    return problem ? [`${file}:${text.slice(0, pos).split('\n').length} imports ${imported}: ${problem}`] : []
  })
}

/**
 * @param {string} file
 * @param {string} imported
 */
function findProblem(file, imported) {
  const [topFolder = '', folder = ''] = file.split('/')
  const [otherTopFolder = '', otherFolder = ''] = imported.split('/')
  if (topFolder !== otherTopFolder) {
    const allowedParts = otherTopFolder === 'kit' ? kitFor[topFolder] : undefined
    if (allowedParts && !allowedParts.includes(otherFolder))
      return `${topFolder} may import ${allowedParts.map((part) => `kit/${part}`).join(' and ') || 'nothing'} of the kit.`
    return topLevels.has(otherTopFolder) ? checkOrder(topLevels, topFolder, otherTopFolder) : undefined
  }
  const folderLevels = levelsByFolder[topFolder]
  // Test helpers may import each other.
  const isForTests = /(\.test|\/testing)\.ts$/.test(file) && basename(imported) === 'testing'
  return !folderLevels || isForTests ? undefined : checkOrder(folderLevels, folder, otherFolder)
}

/**
 * Returns what is wrong with an import, if anything.
 *
 * @param {Map<string, number>} levels
 * @param {string} importer
 * @param {string} importedFolder
 */
function checkOrder(levels, importer, importedFolder) {
  const [from, to] = [levels.get(importer) ?? -1, levels.get(importedFolder) ?? -1]
  if (importer === importedFolder || from < to || (from < 0 && to < 0)) return undefined
  return from === to
    ? `${importer} and ${importedFolder} are on the same layer. Move what both need to a layer below.`
    : `it is above ${importer}. Move what ${importer} needs to a layer below, or pass it in.`
}

/** @param {string} topFolder */
function readLevels(topFolder) {
  return new Map(
    (layers[topFolder] ?? []).flatMap((line, level) =>
      line.split(' ').map((name) => /** @type {const} */ ([name, level])),
    ),
  )
}

/**
 * Returns the path from the root of the project, or nothing for a package.
 *
 * @param {string} name as it is imported
 * @param {string} file
 */
function resolveImport(name, file) {
  if (name.startsWith('.')) return join(dirname(file), name)
  return /^@(kit|common)(\/|$)/.test(name) ? name.slice(1) : undefined
}

/**
 * Returns the script of a file with its line numbers unchanged.
 *
 * @param {string} file
 */
function scriptOf(file) {
  const text = readFileSync(file, 'utf8')
  if (!file.endsWith('.vue')) return text
  return text
    .split(/(<script[^>]*>|<\/script>)/)
    .map((part, index) => (index % 4 === 2 ? part : part.replace(/[^\n]/g, '')))
    .join('')
}
