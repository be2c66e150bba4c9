// @ts-check
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

/** All that the project's commands need before they can do their work. Runs on a machine that has only Node.js. */

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

/** Brings the packages of the lock file, unless they are all there. */
export function installPackages() {
  const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    stop(`This needs Node.js 20.19 or newer; here runs ${process.versions.node}.`)
  if (hasPackages()) return
  console.log('Installing packages …')
  // A machine set up for production would leave out what builds the app.
  if (!run(['npm', 'ci', '--include=dev', '--no-audit', '--no-fund', ...soon]))
    stop(
      'The packages could not be installed. The first start brings them from the npm registry, so it needs a network. ' +
        'What has already come is kept for the next try.',
    )
}

/** Left to itself, npm says nothing for minutes when there is no network. */
const soon = ['--fetch-retry-mintimeout=500', '--fetch-retry-maxtimeout=2000']

function hasPackages() {
  const installedList = 'node_modules/.package-lock.json'
  if (!existsSync(installedList)) return false
  /** @type {(file: string) => Record<string, { version?: string; optional?: boolean }>} */
  const packagesOf = (file) => JSON.parse(readFileSync(file, 'utf8')).packages
  const installed = packagesOf(installedList)
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  )
}

const built = 'dist'
const sources =
  /^(kit|common|shell|web|panels|exchange|server|hybrid|public|scripts)$|^(index\.html|vite\.config\.ts|package(-lock)?\.json)$/

/** Builds the app and its server when their sources have changed since the last time. */
export function build() {
  const state = stateOfSources()
  const note = join(built, 'sources.txt')
  if (existsSync(note) && readFileSync(note, 'utf8') === state) return
  console.log('Building the app …')
  // No process that serves or builds the app at the same time meets half a build.
  const fresh = `node_modules/.build-${process.pid}`
  if (!make(fresh, 'index.html', 'server/main.ts')) {
    rmSync(fresh, { recursive: true, force: true })
    stop('The app could not be built.')
  }
  writeFileSync(join(fresh, 'sources.txt'), state)
  keepEarlierParts(fresh)
  const old = `${fresh}-old`
  if (existsSync(built)) renameSync(built, old)
  renameSync(fresh, built)
  rmSync(old, { recursive: true, force: true })
}

/** So long, in ms, a user may have the app open and still get the parts of the build that he has opened. */
const longestVisit = 30 * 24 * 3_600_000

/**
 * An app that is open loads its screens when they are opened, and they have other names in each build.
 * @param {string} fresh
 */
function keepEarlierParts(fresh) {
  const kept = join(fresh, 'earlier/assets')
  mkdirSync(kept, { recursive: true })
  const now = Date.now()
  for (const folder of ['app/assets', 'earlier/assets'].map((name) => join(built, name))) {
    for (const name of existsSync(folder) ? readdirSync(folder) : []) {
      if (existsSync(join(fresh, 'app/assets', name)) || existsSync(join(kept, name))) continue
      // They have been of no use to newcomers since this time.
      const since = folder.includes('earlier') ? statSync(join(folder, name)).mtimeMs : now
      if (now - since > longestVisit) continue
      copyFileSync(join(folder, name), join(kept, name))
      utimesSync(join(kept, name), now / 1000, since / 1000)
    }
  }
}

function stateOfSources() {
  const hash = createHash('sha256')
  const files = readdirSync('.')
    .filter((name) => sources.test(name))
    .flatMap((name) =>
      name.includes('.')
        ? [name]
        : readdirSync(name, { recursive: true, withFileTypes: true })
            .filter((entry) => entry.isFile() && !entry.name.includes('.test.'))
            .map((entry) => join(entry.parentPath, entry.name)),
    )
  for (const file of files.sort()) hash.update(file).update('\0').update(readFileSync(file))
  return hash.digest('hex')
}

/**
 * Builds entries as they are meant for use, wherever it is called from. Did it succeed?
 * @param {string} folder
 * @param {string[]} entries
 */
export function make(folder, ...entries) {
  return run([process.execPath, 'scripts/build.mjs', folder, ...entries], { NODE_ENV: 'production' })
}

/** The browser that tests and measurements run in: the one named by CHROMIUM, one on the path, or a new one. */
export function chromium() {
  return process.env.CHROMIUM ?? browserOnPath() ?? installChromium()
}

function browserOnPath() {
  const folders = (process.env.PATH ?? '').split(':')
  return ['chromium', 'chromium-browser', 'google-chrome']
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((path) => existsSync(path))
}

function installChromium() {
  console.log("Installing Chromium from the system's packages …")
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo']
  /** @param {string[]} words */
  const apt = (...words) => run([...asRoot, 'apt-get', ...words])
  apt('update')
  apt('install', '--yes', '--no-install-recommends', 'chromium')
  return (
    browserOnPath() ??
    stop('No Chromium was found, and none could be installed. Install one, or name it: CHROMIUM=/path/to/it')
  )
}

/**
 * Runs a command with its output on the screen. Did it succeed?
 * @param {string[]} words
 */
export function run([command = '', ...words], environment = {}) {
  const env = { ...process.env, ...environment }
  return (
    spawnSync(command, words, { stdio: 'inherit', env, shell: process.platform === 'win32' }).status === 0
  )
}

/**
 * @param {string} reason
 * @returns {never}
 */
export function stop(reason) {
  console.error(reason)
  process.exit(1)
}
