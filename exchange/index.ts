import type { Settings } from '@common/settings'
import { accountsArea } from './accounts'
import type { Chance } from './chance'
import { systemClock } from './clock'
import type { Clock } from './clock'
import { practiceMembers } from './cast'
import { memberRegister } from './members'
import { platformArea } from './platform'
import { secretChance } from './secrets'
import { openDesk } from './server/desk'
import { faultBook } from './server/faults'
import type { Faults } from './server/faults'
import { listen } from './server/listen'
import { sessionBook } from './sessions'

export type { Faults, LineTrouble, Trouble } from './server/faults'

export interface ExchangeOptions {
  /** Where it listens; "0.0.0.0" lets a phone in the same network in. */
  host?: string
  /** The first of the row of ports that it takes: five lines and the platform. Free ones without it. */
  firstPort?: number
  clock?: Clock
  chance?: Chance
  log?: (line: string) => void
  /** Where callers come from, for the country service. */
  country?: string
  markets?: { pairs?: number }
}

export interface RunningExchange {
  /** The settings of an app that reaches this machine by that name or address. */
  settings(hostname: string): Settings
  readonly faults: Faults
  stop(): Promise<void>
}

const lineCount = 5

/** The whole back end in small: five lines that answer alike, the platform, and the services beside them. */
export async function startExchange(options: ExchangeOptions = {}): Promise<RunningExchange> {
  const { host = '127.0.0.1', firstPort = 0, clock = systemClock, chance = secretChance } = options
  const log = options.log ?? ((line: string) => console.log(`[exchange] ${line}`))

  const members = memberRegister(clock, chance)
  const sessions = sessionBook(clock, chance)
  const troubles = faultBook(clock)
  const common = { clock, chance, log, sessions, faults: troubles }
  const exchange = openDesk({ ...common, success: 0 })
  const platform = openDesk({ ...common, success: 200 })

  await practiceMembers(members, log)
  accountsArea(exchange.frame, sessions)
  platformArea(platform.frame, { country: options.country })

  const port = (index: number) => (firstPort ? firstPort + index : 0)
  const lines = await Promise.all(
    Array.from({ length: lineCount }, (_, index) =>
      listen(
        host,
        port(index),
        (request, response) => exchange.handle(request, response, index + 1),
        (request, socket, head) => exchange.upgrade(request, socket, head, index + 1),
      ),
    ),
  )
  const office = await listen(host, port(lineCount), (request, response) =>
    platform.handle(request, response),
  )

  return {
    settings(hostname) {
      const name = hostname.includes(':') && !hostname.startsWith('[') ? `[${hostname}]` : hostname
      const home = `http://${name}:${office.port}`
      const addresses = lines.map((line) => `http://${name}:${line.port}`)
      return {
        lines: addresses,
        platform: home,
        objectStore: `${home}/objects/`,
        reports: home,
        countries: `${home}/IPCountry`,
        dictionary: home,
        shareSite: `${home}/sites/share`,
        helpSite: `${home}/sites/help`,
        c2cSocket: `ws://${name}:${lines[0]?.port}/ws-ctc-chat`,
        paySignKey: 'practice-pay-key',
        referenceSites: {
          domestic: `${home}/sites/domestic`,
          international: `${home}/sites/international`,
        },
        ownSites: [],
        analyticsKey: '',
        errorReporting: '',
        captcha: { script: `${home}/captcha.js`, clientId: '00000000000000000000000000000001' },
        customerService: { script: '', enterprise: '' },
      }
    },
    faults: {
      line: troubles.line,
      path: troubles.path,
      clear: troubles.clear,
      dropSockets: exchange.dropSockets,
      endSessions: (state) => sessions.endAll(undefined, state),
      fixedCodes: () => {},
    },
    async stop() {
      exchange.dropSockets()
      await Promise.all([...lines, office].map((listener) => listener.close()))
    },
  }
}
