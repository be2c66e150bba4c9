import { networkInterfaces } from 'node:os'
import { startServer } from '.'
import { findMissing, readOwnSettings, readPort, findPlainHttp } from './settings'

const { HOST: host, PORT: port = '4800', SETTINGS: settingsFile = 'settings.json' } = process.env

/** Pending requests get this long to finish when the process is stopped. */
const shutdownTimeoutMs = 25_000

// A full disk or a closed pipe must not end the process.
for (const log of [process.stdout, process.stderr]) log.on('error', () => {})

try {
  const appPort = readPort(port)
  const settings = readOwnSettings(settingsFile)
  // The exchange has the same ports at every start, since the app stores the address of its line.
  const server = await startServer({
    port: appPort,
    host,
    settings,
    exchange: { firstPort: appPort && appPort + 1 },
  })
  console.log(
    ['', 'The app runs at', ...listAddresses(server.port).map((address) => `  ${address}`), ''].join('\n'),
  )
  const missing = findMissing(settings)
  if (missing.length)
    console.log(`${settingsFile} leaves out ${missing.join(', ')}: the app does without what they are for.\n`)
  const plainHttp = findPlainHttp(settings)
  if (plainHttp.length)
    console.log(
      `${settingsFile} has plain http addresses in ${plainHttp.join(', ')}: phones that open the app by https can't reach them.\n`,
    )
  const stop = (timeoutMs?: number) => void server.stop(timeoutMs).then(() => process.exit())
  process.on('SIGINT', () => stop())
  // An update must not cut off pending orders. npm and the system may both send the signal, more than once.
  const stopGracefully = () => stop(shutdownTimeoutMs)
  process.on('SIGTERM', stopGracefully)
  stopWithNpm(stopGracefully)
} catch (failure) {
  const isTaken = failure instanceof Error && 'code' in failure && failure.code === 'EADDRINUSE'
  const reason = failure instanceof Error ? failure.message : String(failure)
  console.error(
    `The app can't start: ${isTaken ? `port ${port} is taken. Name another one: PORT=4900 npm start` : reason}`,
  )
  process.exit(1)
}

/** npm doesn't forward its end: the shell between it and this process ends without a signal to this process. */
function stopWithNpm(stop: () => void): void {
  if (!process.env.npm_lifecycle_event) return
  const shell = process.ppid
  const watch = setInterval(() => {
    if (process.ppid === shell) return
    clearInterval(watch)
    stop()
  }, 1000)
  watch.unref()
}

function listAddresses(port: number): string[] {
  const networkAddresses = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => address)
  const hosts = !host
    ? ['localhost']
    : /^(0\.0\.0\.0|::)$/.test(host)
      ? ['localhost', ...networkAddresses]
      : [host]
  return hosts.map((name) => `http://${name.includes(':') ? `[${name}]` : name}:${port}`)
}
