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

/** Prepares what the project's commands need. Works on a machine that has only Node.js. */

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

/** Installs the packages of the lock file, unless they are all there. */
export function installPackages() {
  const [major = 0, minor = 0] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19))
    stop(`This needs Node.js 20.19 or newer; here runs ${process.versions.node}.`)
  if (hasPackages()) return
  console.log('Installing packages …')
  // With NODE_ENV=production npm would leave out the build tools.
  if (!run(['npm', 'ci', '--include=dev', '--no-audit', '--no-fund', ...fastRetries]))
    stop(
      'The packages could not be installed. The first start brings them from the npm registry, so it needs a network. ' +
        'What has already come is kept for the next try.',
    )
}

/** By default npm retries for minutes without output when there is no network. */
const fastRetries = ['--fetch-retry-mintimeout=500', '--fetch-retry-maxtimeout=2000']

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

const buildFolder = 'dist'
const sources =
  /^(kit|common|shell|web|panels|exchange|server|hybrid|public|scripts)$|^(index\.html|vite\.config\.ts|package(-lock)?\.json)$/

/** Builds the app and its server when their sources have changed since the last build. */
export function build() {
  const sourceHash = hashSources()
  const hashFile = join(buildFolder, 'sources.txt')
  if (existsSync(hashFile) && readFileSync(hashFile, 'utf8') === sourceHash) return
  console.log('Building the app …')
  // Another process may serve or build the app at the same time, and must not find half a build.
  const newFolder = `node_modules/.build-${process.pid}`
  if (!buildEntries(newFolder, 'index.html', 'server/main.ts')) {
    rmSync(newFolder, { recursive: true, force: true })
    stop('The app could not be built.')
  }
  writeFileSync(join(newFolder, 'sources.txt'), sourceHash)
  keepEarlierChunks(newFolder)
  const oldFolder = `${newFolder}-old`
  if (existsSync(buildFolder)) renameSync(buildFolder, oldFolder)
  renameSync(newFolder, buildFolder)
  rmSync(oldFolder, { recursive: true, force: true })
}

/** A user who has the app open gets the chunks of its build for this long. */
const maxSessionMs = 30 * 24 * 3_600_000

/**
 * An open app loads chunks of its own build later on, and their names differ between builds.
 * @param {string} newFolder
 */
function keepEarlierChunks(newFolder) {
  const earlierFolder = join(newFolder, 'earlier/assets')
  mkdirSync(earlierFolder, { recursive: true })
  const now = Date.now()
  for (const folder of ['app/assets', 'earlier/assets'].map((name) => join(buildFolder, name))) {
    for (const name of existsSync(folder) ? readdirSync(folder) : []) {
      if (existsSync(join(newFolder, 'app/assets', name)) || existsSync(join(earlierFolder, name))) continue
      // The modification time is when a newer build replaced the chunk.
      const replacedAt = folder.includes('earlier') ? statSync(join(folder, name)).mtimeMs : now
      if (now - replacedAt > maxSessionMs) continue
      copyFileSync(join(folder, name), join(earlierFolder, name))
      utimesSync(join(earlierFolder, name), now / 1000, replacedAt / 1000)
    }
  }
}

function hashSources() {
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
 * Builds entries for production. Returns whether that succeeded.
 * @param {string} folder
 * @param {string[]} entries
 */
export function buildEntries(folder, ...entries) {
  return run([process.execPath, 'scripts/build.mjs', folder, ...entries], { NODE_ENV: 'production' })
}

/** Returns the browser for tests and benches: the one named by CHROMIUM, one on the path, or a newly installed one. */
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
  /** @param {string[]} args */
  const apt = (...args) => run([...asRoot, 'apt-get', ...args])
  apt('update')
  apt('install', '--yes', '--no-install-recommends', 'chromium')
  return (
    browserOnPath() ??
    stop('No Chromium was found, and none could be installed. Install one, or name it: CHROMIUM=/path/to/it')
  )
}

/**
 * Runs a command and shows its output. Returns whether it succeeded.
 * @param {string[]} args
 */
export function run([command = '', ...args], environment = {}) {
  const env = { ...process.env, ...environment }
  return spawnSync(command, args, { stdio: 'inherit', env, shell: process.platform === 'win32' }).status === 0
}

/**
 * @param {string} reason
 * @returns {never}
 */
export function stop(reason) {
  console.error(reason)
  process.exit(1)
}
