import { createServer, type IncomingMessage } from 'node:http'
import { isIP, Server as NetServer, type AddressInfo } from 'node:net'
import { setImmediate as nextTurn, setTimeout as wait } from 'node:timers/promises'
import { thisHost, type Settings } from '@common/runtime/settings'
import { startExchange, type ExchangeOptions, type RunningExchange } from '../exchange'
import { openFiles, serveFile, type FinishedPages } from './files'
import { relay } from './relay'
import { createRequestLog } from './requestLog'
import { completeSettings, namedOrigins, type OwnSettings } from './settings'
import { openBackEndLog } from './backEndLog'

export interface ServerOptions {
  /** 0 takes a free one. */
  port?: number
  /** Without one only this machine can open the app. */
  host?: string
  settings?: OwnSettings
  exchange?: ExchangeOptions
  /** Where the built app lies. */
  folder?: string
  /** Takes what the person who runs the app should know. */
  log?: (line: string) => void
}

export interface RunningServer {
  port: number
  /** Runs only while the settings name no other back end. */
  exchange?: RunningExchange
  /** Takes no new connection any more, and ends once all that runs has ended; after `stepMs` ms at the latest. */
  stop(patience?: number): Promise<void>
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
  const watch = openBackEndLog(log)
  // Other processes may lead to the same back end, but none to the exchange inside this one.
  const changes = createRequestLog({ isAlone: exchange !== undefined })

  // Under whatever name people reach this machine, the practice exchange is there, too. So all get the same pages.
  const settings = completeSettings(own, exchange?.settings(thisHost))
  const version = files.versionWith(JSON.stringify(settings))
  const pages: FinishedPages = {
    finish: (page) => writeSettings(page, settings, version),
    version,
    bodies: new Map(),
  }
  const origins = namedOrigins(settings)

  /** The host behind an address of the settings, as this machine reaches it; nothing for any other address. */
  function hostOf(address: URL, calledAs: string): string | undefined {
    if (origins.has(address.origin)) return address.hostname.replace(/^\[|\]$/g, '')
    const isHere = address.hostname === calledAs && origins.has(`http://${thisHost}:${address.port}`)
    // The name under which a phone finds this machine needn't mean anything to the machine itself.
    return isHere ? exchangeHost : undefined
  }

  let isEnding = false
  // A proxy that keeps its connections gives them up before this side does, or an order would meet one that is closing.
  const server = createServer({ keepAliveTimeout: 75_000, requestTimeout: 60_000 }, (request, response) => {
    if (isEnding) response.shouldKeepAlive = false
    const { host, hostname } = calledAt(request)
    if (!isServedAs(hostname, names)) {
      watch.refused(
        hostname,
        'If people open the app under this name, the settings name it in "servedAs". If it is a name of the proxy\'s own, ' +
          'the proxy has to pass on the "Host" that people have opened.',
      )
      response.writeHead(403, { 'content-type': 'text/plain; charset=utf-8' })
      response.end(`The settings of this app don't name ${hostname} in "servedAs".`)
      return
    }
    // A name at which the app is in use stays known, however many names others make up.
    openedAt.delete(host)
    openedAt.add(host)
    if (openedAt.size > 100) openedAt.delete(openedAt.values().next().value ?? '')
    if (!/^\/relay(\?|$)/.test(request.url ?? '')) return void serveFile(files, request, response, pages)
    void relay(request, response, {
      reach(address) {
        const reached = hostOf(address, hostname)
        if (!reached)
          watch.refused(address.origin, 'The app has asked for it, and the settings name no such address.')
        return reached
      },
      changes,
      caller: callerOf(request, own.proxy),
      stranger: (origin) =>
        watch.refused(
          origin,
          `A page from there asks as if it were the app, which was called as ${host}. If it is the app, the proxy in ` +
            'front of it has to pass on the "Host" that people have opened.',
        ),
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
      isEnding = true
      await quietTurn()
      // The server's own way to close would also cut off connections that rest, over which a balancer may be sending the
      // next order.
      const closed = new Promise<void>((resolve) => NetServer.prototype.close.call(server, () => resolve()))
      const rested = wait(patience / 5, undefined, { ref: false })
      const sweep = setInterval(() => void rested.then(() => server.closeIdleConnections()), 100)
      await Promise.race([closed.then(changes.settled), wait(patience, undefined, { ref: false })])
      clearInterval(sweep)
      server.closeAllConnections()
      await Promise.all([closed, exchange?.stop()])
    },
  }
}

/**
 * A connection that comes while the server closes is lost, so it closes when hardly any can have come since the last
 * look.
 */
async function quietTurn(): Promise<void> {
  for (let turns = 0, took = Infinity; turns < 100 && took > 0.3; turns++) {
    const since = performance.now()
    await nextTurn()
    took = performance.now() - since
  }
}

/**
 * An address can only mean this machine. A name is led here by whoever owns it, and so are his pages: the browser would
 * take them for the app's own.
 */
const isServedAs = (hostname: string, names: string[]) =>
  isIP(hostname.replace(/^\[|\]$/g, '')) > 0 || names.includes(hostname)

/**
 * The address of the caller. Each proxy that the settings name adds from whom it has the request, after all that the
 * caller has claimed; no other sender is believed.
 */
function callerOf({ socket, headers }: IncomingMessage, proxy = ''): string {
  const plain = (address = '') => address.trim().replace(/^::ffff:/, '')
  const proxies = proxy.split(',').map(plain)
  const senders = [...String(headers['x-forwarded-for'] ?? '').split(','), socket.remoteAddress].map(plain)
  while (senders.length > 1 && proxies.includes(senders.at(-1) ?? '') && senders.at(-2)) senders.pop()
  return senders.at(-1) ?? ''
}

/** The name or address by which the visitor reached this machine, with and without the port. */
function calledAt({ headers }: IncomingMessage): Pick<URL, 'host' | 'hostname'> {
  const address = `http://${headers.host ?? 'localhost'}`
  return URL.canParse(address) ? new URL(address) : { host: '', hostname: '' }
}

/** Texts of the settings can't end the element that holds them. */
export function writeSettings(page: string, settings: Settings, version: string): string {
  const text = JSON.stringify(settings).replaceAll('<', '\\u003c')
  return page.replace(
    '</head>',
    () => `<script type="application/json" id="settings" data-version="${version}">${text}</script></head>`,
  )
}
