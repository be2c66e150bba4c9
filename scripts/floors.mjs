// @ts-check
import { readdirSync, readFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path/posix'
import ts from 'typescript'

/**
 * Which part may call which. What stands on a line calls the lines below it: never its neighbours, and nothing above.
 * Files that lie in a room itself stand above its floors.
 *
 * @type {Record<string, string[]>}
 */
const floors = {
  house: ['bench', 'journeys', 'scripts server', 'shell web panels exchange', 'kit common'],

  common: [
    'offered', // what no screen uses, for callers outside the app; loaded only when one of them asks
    'banners help money proofs support trading',
    'views', // parts without a subject
    'asking', // first loads, lists that grow, polling, what must not run twice, lost answers
    'halves', // what each half gives to both, the bridge, the settings
    'backend', // every call of the back end, and how it is signed
    'orders', // an order in words, the units of quantities
    'records', // what answers hold
    'ways', // the address of every screen
    'time numbers pictures styles',
    'texts', // words in six languages, and texts from outside
  ],

  shell: [
    'start', // main, App, launch, tabs
    'pages', // the table of all pages, and what some of them tell the screen of a subject
    'home trading',
    'positions assets account',
    'pair',
    'markets',
    'webhalf', // hosts of the web half
    'views', // parts without a subject
    'live', // the one door to live data
    'session', // member, language, currency, settings of the device
    'requests',
  ],

  web: [
    'start',
    'entrance security identity settings money records earn markets c2c desks activities messages help',
    'deals', // what c2c and desks share: sums at a price, whom to pay, proof of a payment
    'proofs', // captcha, codes, two-step, the sheet that asks for them
    'fields',
    'views',
    'session', // member, language, how the account is secured
    'requests',
    'page', // notices, ways to other screens, messages to the app
  ],

  exchange: [
    'activities c2c desks earn', // what members do with their money
    'trading', // spot orders, contracts, positions, liquidation
    'money', // the journal, wallets, transfers, withdrawals, bills, coupons
    'platform markets members',
    'frame', // back ends, sessions, clock, chance, faults
  ],
}

/**
 * Rooms that see only parts of the kit, or none.
 *
 * @type {Record<string, string[]>}
 */
const kitFor = { web: ['page', 'styles'], panels: ['page', 'styles'], exchange: [] }

const rooms = levelsOf('house')
const levels = Object.fromEntries(Object.keys(floors).map((room) => [room, levelsOf(room)]))

const problems = [...rooms.keys()].flatMap((room) =>
  readdirSync(room, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.(ts|mjs|vue)$/.test(name))
    .flatMap((name) => problemsIn(join(room, name.replaceAll('\\', '/')))),
)
if (problems.length) {
  console.error(`${problems.join('\n')}\n\nThe floors of the house stand in scripts/floors.mjs.`)
  process.exitCode = 1
}

/** @param {string} file */
function problemsIn(file) {
  const [room = '', folder = '', ...deeper] = file.split('/')
  if (levels[room] && deeper.length && !levels[room].has(folder))
    return [`${file}: ${room}/${folder} has no floor yet. Give it its line in the table.`]

  const text = scriptOf(file)
  return ts.preProcessFile(text, true, true).importedFiles.flatMap(({ fileName, pos }) => {
    const called = pathOf(fileName, file)
    const problem = called && problemWith(file, called)
    return problem ? [`${file}:${text.slice(0, pos).split('\n').length} calls ${called}: ${problem}`] : []
  })
}

/**
 * @param {string} file
 * @param {string} called
 */
function problemWith(file, called) {
  const [room = '', folder = ''] = file.split('/')
  const [otherRoom = '', otherFolder = ''] = called.split('/')
  if (room !== otherRoom) {
    const parts = otherRoom === 'kit' ? kitFor[room] : undefined
    if (parts && !parts.includes(otherFolder))
      return `${room} may call ${parts.map((part) => `kit/${part}`).join(' and ') || 'nothing'} of the kit.`
    return rooms.has(otherRoom) ? order(rooms, room, otherRoom) : undefined
  }
  const inside = levels[room]
  // What tests share may use what other tests share.
  const isForTests = /(\.test|\/testing)\.ts$/.test(file) && basename(called) === 'testing'
  return !inside || isForTests ? undefined : order(inside, folder, otherFolder)
}

/**
 * What is wrong when one calls the other.
 *
 * @param {Map<string, number>} levels
 * @param {string} one
 * @param {string} other
 */
function order(levels, one, other) {
  const [from, to] = [levels.get(one) ?? -1, levels.get(other) ?? -1]
  if (one === other || from < to || (from < 0 && to < 0)) return undefined
  return from === to
    ? `${one} and ${other} are neighbours, who don't know each other. What both need lies on a floor below.`
    : `it stands above ${one}. What ${one} needs of it lies on a floor below, or is handed down.`
}

/** @param {string} room */
function levelsOf(room) {
  return new Map(
    (floors[room] ?? []).flatMap((line, level) =>
      line.split(' ').map((name) => /** @type {const} */ ([name, level])),
    ),
  )
}

/**
 * From the root of the project; nothing for a package.
 *
 * @param {string} name as it is imported
 * @param {string} file
 */
function pathOf(name, file) {
  if (name.startsWith('.')) return join(dirname(file), name)
  return /^@(kit|common)(\/|$)/.test(name) ? name.slice(1) : undefined
}

/**
 * The code of a file, each line in its place.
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
