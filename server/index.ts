import { createServer, type IncomingMessage } from 'node:http'
import { isIP, type AddressInfo } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import type { Settings } from '@common/halves/settings'
import { startExchange, type ExchangeOptions, type RunningExchange } from '../exchange'
import { openFiles, serveFile, type FinishedPages } from './files'
import { recentOnes } from './recentOnes'
import { relay } from './relay'
import { completeSettings, namedOrigins, type OwnSettings } from './settings'
import { openWatch } from './watch'

export interface ServerOptions {
  /** 0 takes a free one. */
  port?: number
  /** Without one only this machine can open the app. */
  host?: string
  settings?: OwnSettings
  exchange?: ExchangeOptions
  /** Where the built app lies. */
  folder?: string
  /** Takes what whoever runs the app should know. */
  log?: (line: string) => void
}

export interface RunningServer {
  port: number
  /** Runs only while the settings name no other back end. */
  exchange?: RunningExchange
  /** Takes nobody in any more, and ends once all that runs has ended; after `patience` ms at the latest. */
  stop(patience?: number): Promise<void>
}

/** What the app is to those who open it under one name. */
interface Site {
  pages: FinishedPages
  /** All that it may reach. */
  origins: Set<string>
  practiceOrigins: Set<string>
}

/** Serves the built app, carries its requests to its back ends and, if it has none, brings a practice exchange. */
export async function startServer(options: ServerOptions = {}): Promise<RunningServer> {
  const {
    port = 0,
    host = '127.0.0.1',
    settings: own = {},
    folder = 'dist/app',
    log = console.error,
  } = options
  const files = openFiles(folder)
  /** Under which names and ports browsers have opened the app. */
  const openedAt = new Set<string>()
  const isApp = (origin: string) => URL.canParse(origin) && openedAt.has(new URL(origin).host)
  const appPort = () => (server.address() as AddressInfo).port
  const exchange = own.lines ? undefined : await startExchange({ host, isApp, appPort, ...options.exchange })
  const isEverywhere = host === '0.0.0.0' || host === '::'
  const exchangeHost = isEverywhere ? '127.0.0.1' : host
  const names = ['localhost', host.toLowerCase(), ...(own.servedAs ?? [])]
  const watch = openWatch(log)
  const sent = recentOnes(60_000)

  /** By the name under which people reach this machine: it stands in the addresses of the practice exchange. */
  const sites = new Map<string, Site>()

  function siteAt(hostname: string): Site {
    const known = sites.get(hostname)
    if (known) return known
    // Nobody has a reason for so many names.
    if (sites.size >= 100) sites.clear()
    const practice = exchange?.settings(hostname)
    const settings = completeSettings(own, practice)
    const site: Site = {
      pages: { finish: (page) => writeSettings(page, settings), bodies: new Map() },
      origins: namedOrigins(settings),
      practiceOrigins: namedOrigins(practice),
    }
    sites.set(hostname, site)
    return site
  }

  const server = createServer((request, response) => {
    const { host, hostname } = calledAt(request)
    if (!isServedAs(hostname, names)) {
      watch.refused(hostname, 'If people open the app under this name, the settings name it in "servedAs".')
      response.writeHead(403, { 'content-type': 'text/plain; charset=utf-8' })
      response.end(`The settings of this app don't name ${hostname} in "servedAs".`)
      return
    }
    if (openedAt.size >= 100) openedAt.clear()
    openedAt.add(host)
    const { pages, origins, practiceOrigins } = siteAt(hostname)
    if (request.url !== '/relay') return serveFile(files, request, response, pages)
    void relay(request, response, {
      reach({ origin, hostname: named }) {
        if (!origins.has(origin)) {
          watch.refused(origin, 'The app has asked for it, and the settings name no such address.')
          return undefined
        }
        // The name under which a phone finds this machine needn't mean anything to the machine itself.
        return practiceOrigins.has(origin) ? exchangeHost : named.replace(/^\[|\]$/g, '')
      },
      sent,
      caller: callerOf(request, own.proxy),
      heard: watch.heard,
    })
  })

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, host, resolve)
  }).catch(async (failure) => {
    await exchange?.stop()
    throw failure
  })

  return {
    port: appPort(),
    exchange,
    async stop(patience = 0) {
      const closed = new Promise<void>((resolve) => server.close(() => resolve()))
      // Connections that are kept open for later requests aren't at work.
      const sweep = setInterval(() => server.closeIdleConnections(), 100)
      await Promise.race([closed, wait(patience, undefined, { ref: false })])
      clearInterval(sweep)
      server.closeAllConnections()
      await Promise.all([closed, exchange?.stop()])
    },
  }
}

/**
 * An address can only mean this machine. A name is led here by whoever owns it, and so are his pages: the browser would
 * take them for the app's own.
 */
const isServedAs = (hostname: string, names: string[]) =>
  isIP(hostname.replace(/^\[|\]$/g, '')) > 0 || names.includes(hostname)

/**
 * The address of whoever asks. A proxy that the settings name says for whom it does, after all that he himself has
 * claimed; nobody else is believed.
 */
function callerOf({ socket, headers }: IncomingMessage, proxy = ''): string {
  const plain = (address = '') => address.replace(/^::ffff:/, '')
  const peer = plain(socket.remoteAddress)
  if (!proxy || peer !== plain(proxy)) return peer
  const claimed = String(headers['x-forwarded-for'] ?? '').split(',')
  return plain(claimed.at(-1)?.trim()) || peer
}

/** The name or address by which the visitor reached this machine, with and without the port. */
function calledAt({ headers }: IncomingMessage): Pick<URL, 'host' | 'hostname'> {
  const address = `http://${headers.host ?? 'localhost'}`
  return URL.canParse(address) ? new URL(address) : { host: '', hostname: '' }
}

/** Texts of the settings can't end the element that holds them. */
function writeSettings(page: string, settings: Settings): string {
  const text = JSON.stringify(settings).replaceAll('<', '\\u003c')
  return page.replace(
    '</head>',
    () => `<script type="application/json" id="settings">${text}</script></head>`,
  )
}
