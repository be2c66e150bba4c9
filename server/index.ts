import { createServer, type IncomingMessage } from 'node:http'
import { isIP, Server as NetServer, type AddressInfo } from 'node:net'
import { setImmediate as nextTurn, setTimeout as wait } from 'node:timers/promises'
import { thisHost, type Settings } from '@common/runtime/settings'
import { startExchange, type ExchangeOptions, type RunningExchange } from '../exchange'
import { openFiles, serveFile, type FinishedPages } from './files'
import { relay } from './relay'
import { createSentChanges } from './sentChanges'
import { completeSettings, findOrigins, type OwnSettings } from './settings'
import { openBackEndLog } from './backEndLog'

export interface ServerOptions {
  /** 0 chooses a free one. */
  port?: number
  /** By default only this machine can open the app. */
  host?: string
  settings?: OwnSettings
  exchange?: ExchangeOptions
  /** The built app. */
  folder?: string
  log?: (line: string) => void
}

export interface RunningServer {
  port: number
  /** Runs only while the settings name no other back end. */
  exchange?: RunningExchange
  /** Accepts no new connections and resolves once all requests have ended, at the latest after the timeout. */
  stop(timeoutMs?: number): Promise<void>
}

/** Serves the built app and relays its requests. Runs the practice exchange if the settings name no other back end. */
export async function startServer(options: ServerOptions = {}): Promise<RunningServer> {
  const {
    port = 0,
    host = '127.0.0.1',
    settings: ownSettings = {},
    folder = 'dist/app',
    log = console.error,
  } = options
  const files = openFiles(folder)
  /** Hosts and ports under which browsers have opened the app. */
  const usedHosts = new Set<string>()
  const isApp = (origin: string) => URL.canParse(origin) && usedHosts.has(new URL(origin).host)
  const appPort = () => (server.address() as AddressInfo).port
  const exchange = ownSettings.lines
    ? undefined
    : await startExchange({ host, isApp, appPort, ...options.exchange })
  const isAnyAddress = host === '0.0.0.0' || host === '::'
  const exchangeHost = isAnyAddress ? '127.0.0.1' : host
  const allowedNames = ['localhost', host.toLowerCase(), ...(ownSettings.servedAs ?? [])]
  const backEndLog = openBackEndLog(log)
  // Other processes may relay to the same back end, but not to the exchange inside this one.
  const sentChanges = createSentChanges({ isOnlyProcess: exchange !== undefined })

  // The practice exchange has the same host as the app, whatever name is used. So all visitors get the same pages.
  const settings = completeSettings(ownSettings, exchange?.settings(thisHost))
  const version = files.versionWith(JSON.stringify(settings))
  const pages: FinishedPages = {
    finish: (page) => insertSettings(page, settings, version),
    version,
    bodies: new Map(),
  }
  const origins = findOrigins(settings)

  function resolveHost(address: URL, requestedName: string): string | undefined {
    if (origins.has(address.origin)) return address.hostname.replace(/^\[|\]$/g, '')
    const isThisMachine =
      address.hostname === requestedName && origins.has(`http://${thisHost}:${address.port}`)
    // This machine may be unable to resolve the name under which phones reach it.
    return isThisMachine ? exchangeHost : undefined
  }

  let isStopping = false
  // Longer than proxies keep idle connections, so that no order is sent over one that this side is closing.
  const server = createServer({ keepAliveTimeout: 75_000, requestTimeout: 60_000 }, (request, response) => {
    if (isStopping) response.shouldKeepAlive = false
    const { host, hostname } = parseHost(request)
    if (!isAllowedName(hostname, allowedNames)) {
      backEndLog.reportRefused(
        hostname,
        'If people open the app under this name, the settings name it in "servedAs". If it is a name of the proxy\'s own, ' +
          'the proxy has to pass on the "Host" that people have opened.',
      )
      response.writeHead(403, { 'content-type': 'text/plain; charset=utf-8' })
      response.end(`The settings of this app don't name ${hostname} in "servedAs".`)
      return
    }
    // Moved to the end, so that made-up names can't displace one that is in use.
    usedHosts.delete(host)
    usedHosts.add(host)
    if (usedHosts.size > 100) usedHosts.delete(usedHosts.values().next().value ?? '')
    if (!/^\/relay(\?|$)/.test(request.url ?? '')) return void serveFile(files, request, response, pages)
    void relay(request, response, {
      resolveHost(address) {
        const host = resolveHost(address, hostname)
        if (!host)
          backEndLog.reportRefused(
            address.origin,
            'The app has requested it, but the settings name no such address.',
          )
        return host
      },
      sentChanges,
      caller: findCaller(request, ownSettings.proxy),
      onForeignOrigin: (origin) =>
        backEndLog.reportRefused(
          origin,
          `A page from there has sent a request as if it were the app, which was opened as ${host}. If it is the app, the proxy in ` +
            'front of it has to pass on the "Host" that people have opened.',
        ),
      onResult: backEndLog.reportResult,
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
    async stop(timeoutMs = 0) {
      isStopping = true
      await waitForQuietTurn()
      // `server.close()` would also end idle connections, over which a load balancer may be sending the next order.
      const closed = new Promise<void>((resolve) => NetServer.prototype.close.call(server, () => resolve()))
      const idleDelay = wait(timeoutMs / 5, undefined, { ref: false })
      const closeTimer = setInterval(() => void idleDelay.then(() => server.closeIdleConnections()), 100)
      await Promise.race([closed.then(sentChanges.settled), wait(timeoutMs, undefined, { ref: false })])
      clearInterval(closeTimer)
      server.closeAllConnections()
      await Promise.all([closed, exchange?.stop()])
    },
  }
}

/**
 * Connections that arrive while the server closes are lost. Right after a short turn of the event loop hardly any can be
 * waiting.
 */
async function waitForQuietTurn(): Promise<void> {
  for (let turns = 0, turnMs = Infinity; turns < 100 && turnMs > 0.3; turns++) {
    const startedAt = performance.now()
    await nextTurn()
    turnMs = performance.now() - startedAt
  }
}

/**
 * IP addresses are safe. But any site can point its own domain to this machine, and browsers would then treat its pages as the
 * app's own.
 */
const isAllowedName = (hostname: string, allowedNames: string[]) =>
  isIP(hostname.replace(/^\[|\]$/g, '')) > 0 || allowedNames.includes(hostname)

/**
 * Returns the IP address of the caller. `x-forwarded-for` is read from its end, and only as far as the entries were added by
 * proxies in the settings: the caller can forge the rest.
 */
function findCaller({ socket, headers }: IncomingMessage, proxy = ''): string {
  const normalize = (address = '') => address.trim().replace(/^::ffff:/, '')
  const proxies = proxy.split(',').map(normalize)
  const senders = [...String(headers['x-forwarded-for'] ?? '').split(','), socket.remoteAddress].map(
    normalize,
  )
  while (senders.length > 1 && proxies.includes(senders.at(-1) ?? '') && senders.at(-2)) senders.pop()
  return senders.at(-1) ?? ''
}

function parseHost({ headers }: IncomingMessage): Pick<URL, 'host' | 'hostname'> {
  const address = `http://${headers.host ?? 'localhost'}`
  return URL.canParse(address) ? new URL(address) : { host: '', hostname: '' }
}

/** Escapes "<", so that texts of the settings can't close the script element. */
export function insertSettings(page: string, settings: Settings, version: string): string {
  const text = JSON.stringify(settings).replaceAll('<', '\\u003c')
  return page.replace(
    '</head>',
    () => `<script type="application/json" id="settings" data-version="${version}">${text}</script></head>`,
  )
}
