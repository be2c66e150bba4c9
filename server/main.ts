import { networkInterfaces } from 'node:os'
import { startServer } from '.'
import { leftOut, readOwnSettings, readPort, tooPlain } from './settings'

const { HOST: host, PORT: port = '4800', SETTINGS: settingsFile = 'settings.json' } = process.env

/** So long, in ms, requests may take that are under way when the process is told to end. */
const timeToFinish = 25_000

// A full disk, or a log that nobody reads any more, ends nothing.
for (const log of [process.stdout, process.stderr]) log.on('error', () => {})

try {
  const wanted = readPort(port)
  const settings = readOwnSettings(settingsFile)
  // The exchange takes the ports next to the app's, the same at every start: the app remembers its line.
  const server = await startServer({
    port: wanted,
    host,
    settings,
    exchange: { firstPort: wanted && wanted + 1 },
  })
  console.log(
    ['', 'The app runs at', ...addresses(server.port).map((address) => `  ${address}`), ''].join('\n'),
  )
  const missing = leftOut(settings)
  if (missing.length)
    console.log(`${settingsFile} leaves out ${missing.join(', ')}: the app does without what they are for.\n`)
  const plain = tooPlain(settings)
  if (plain.length)
    console.log(
      `${settingsFile} has plain http addresses in ${plain.join(', ')}: phones that open the app by https can't reach them.\n`,
    )
  const stop = (time?: number) => void server.stop(time).then(() => process.exit())
  process.on('SIGINT', () => stop())
  // Whoever replaces the app by a newer one doesn't cut off the orders that are under way. npm and the system may both say
  // it, and more than once.
  const end = () => stop(timeToFinish)
  process.on('SIGTERM', end)
  stopWithNpm(end)
} catch (failure) {
  const isTaken = failure instanceof Error && 'code' in failure && failure.code === 'EADDRINUSE'
  const reason = failure instanceof Error ? failure.message : String(failure)
  console.error(
    `The app can't start: ${isTaken ? `port ${port} is taken. Name another one: PORT=4900 npm start` : reason}`,
  )
  process.exit(1)
}

/** When npm is ended, the shell between it and this process ends as well, but this process isn't told. */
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

function addresses(port: number): string[] {
  const outside = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => address)
  const hosts = !host ? ['localhost'] : /^(0\.0\.0\.0|::)$/.test(host) ? ['localhost', ...outside] : [host]
  return hosts.map((name) => `http://${name.includes(':') ? `[${name}]` : name}:${port}`)
}
