import { networkInterfaces } from 'node:os'
import { startServer } from '.'
import { leftOut, readOwnSettings } from './settings'

const { HOST: host, PORT: port = '4800', SETTINGS: settingsFile = 'settings.json' } = process.env

try {
  const wanted = Number(port)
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
  for (const signal of ['SIGINT', 'SIGTERM'] as const)
    process.once(signal, () => void server.stop().then(() => process.exit()))
} catch (failure) {
  console.error(`The app can't start: ${failure instanceof Error ? failure.message : String(failure)}`)
  process.exit(1)
}

function addresses(port: number): string[] {
  const outside = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => address)
  const hosts = !host ? ['localhost'] : /^(0\.0\.0\.0|::)$/.test(host) ? ['localhost', ...outside] : [host]
  return hosts.map((name) => `http://${name.includes(':') ? `[${name}]` : name}:${port}`)
}
