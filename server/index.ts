import { createServer, type IncomingMessage } from 'node:http'
import { isIP, type AddressInfo } from 'node:net'
import type { Settings } from '@common/settings'
import { startExchange, type ExchangeOptions, type RunningExchange } from '../exchange'
import { watchCertificates } from './certificates'
import { readFiles, serveFile } from './files'
import { relay } from './relay'
import { completeSettings, namedOrigins, type OwnSettings } from './settings'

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
  stop(): Promise<void>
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
  const files = readFiles(folder)
  const exchange = own.lines ? undefined : await startExchange({ host, ...options.exchange })
  const isEverywhere = host === '0.0.0.0' || host === '::'
  const exchangeHost = isEverywhere ? '127.0.0.1' : host
  const names = ['localhost', host.toLowerCase(), ...(own.servedAs ?? [])]
  const failed = watchCertificates(log)

  const server = createServer((request, response) => {
    const hostname = calledHost(request)
    if (!isServedAs(hostname, names)) {
      response.writeHead(403, { 'content-type': 'text/plain; charset=utf-8' })
      response.end(`The settings of this app don't name ${hostname} in "servedAs".`)
      return
    }
    const practice = exchange?.settings(hostname)
    const settings = completeSettings(own, practice)
    if (request.url !== '/relay') {
      serveFile(files, request, response, (page) => writeSettings(page, settings))
      return
    }
    const origins = namedOrigins(settings)
    const practiceOrigins = namedOrigins(practice)
    void relay(request, response, {
      reach({ origin, hostname: named }) {
        if (!origins.has(origin)) return undefined
        // The name under which a phone finds this machine needn't mean anything to the machine itself.
        return practiceOrigins.has(origin) ? exchangeHost : named.replace(/^\[|\]$/g, '')
      },
      failed,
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
    port: (server.address() as AddressInfo).port,
    exchange,
    async stop() {
      const closed = new Promise((resolve) => server.close(resolve))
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

/** The name or address by which the visitor reached this machine. */
function calledHost({ headers }: IncomingMessage): string {
  const address = `http://${headers.host ?? 'localhost'}`
  return URL.canParse(address) ? new URL(address).hostname : ''
}

/** Texts of the settings can't end the element that holds them. */
export function writeSettings(page: string, settings: Settings): string {
  const text = JSON.stringify(settings).replaceAll('<', '\\u003c')
  return page.replace(
    '</head>',
    () => `<script type="application/json" id="settings">${text}</script></head>`,
  )
}
