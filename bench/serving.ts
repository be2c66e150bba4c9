import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { Bench } from './stand'

const seconds = 5
/** Ports beside those of the app that a developer may have open. */
const [appPort, backEndPort] = [4870, 4879]

/** How many people one process serves, and what a rush of newcomers does to the orders of those who are there. */
export default {
  name: 'serving',
  async run({ figure }) {
    const place = mkdtempSync(join(tmpdir(), 'serving-'))
    const settings = join(place, 'settings.json')
    writeFileSync(settings, JSON.stringify(ownBackEnd(`http://127.0.0.1:${backEndPort}`)))
    const backEnd = spawn(process.execPath, [
      '-e',
      `require('http').createServer((q, r) => q.resume().on('end', () => r.end('{"code":0}'))).listen(${backEndPort})`,
    ])
    const app = spawn(process.execPath, ['dist/server/main.js'], {
      env: { ...process.env, PORT: String(appPort), SETTINGS: settings },
    })
    try {
      await once(app.stdout, 'data')
      await rush(start, 64, 1) // the first page is packed, connections are opened
      const starts = await rush(start, 64, seconds)
      figure('starts a second', starts.length / seconds, '', { atLeast: 10_000 })
      const orders = await rush(order, 64, seconds)
      figure('relayed requests a second', orders.length / seconds, '', { atLeast: 4000 })

      figure('an order alone', median(await rush(order, 1, 1)), 'ms', { atMost: 2 })
      const [during] = await Promise.all([rush(order, 1, seconds), rush(start, 64, seconds, 900)])
      figure('an order while 900 people a second start', median(during), 'ms', { atMost: 10 })
      const [beside] = await Promise.all([rush(order, 1, seconds), rush(startAnywhere, 300, seconds, 900)])
      figure('an order while 300 people call the app ever new names', median(beside), 'ms', { atMost: 10 })
    } finally {
      await Promise.all([app, backEnd].map(end))
      rmSync(place, { recursive: true })
    }
  },
} satisfies Bench

const ownBackEnd = (at: string) => ({
  lines: [at],
  platform: at,
  objectStore: at,
  reports: at,
  countries: at,
  dictionary: at,
  c2cSocket: at,
})

async function end(child: ChildProcess): Promise<void> {
  const ended = once(child, 'exit')
  child.kill('SIGKILL')
  await ended
}

const host = `localhost:${appPort}`
const startAt = (host: string) => `GET / HTTP/1.1\r\nhost: ${host}\r\naccept-encoding: br\r\n\r\n`
const start = () => startAt(host)
let names = 0
const startAnywhere = () => startAt(`10.${(names >> 16) & 255}.${(names >> 8) & 255}.${names++ & 255}`)
const body = JSON.stringify({
  method: 'POST',
  url: `http://127.0.0.1:${backEndPort}/order`,
  headers: { 'content-type': 'application/json' },
  body: '{"amount":1}',
})
const order = () =>
  `POST /relay HTTP/1.1\r\nhost: ${host}\r\norigin: http://${host}\r\ncontent-length: ${body.length}\r\n\r\n${body}`

/** How long each answer took, in ms, when so many people ask one thing after the other. `atMost` times a second in all. */
async function rush(
  request: () => string,
  people: number,
  time: number,
  atMost = Infinity,
): Promise<number[]> {
  const times: number[] = []
  const until = performance.now() + time * 1000
  await Promise.all(
    Array.from({ length: people }, async () => {
      const socket = connect(appPort, '127.0.0.1').setNoDelay()
      await once(socket, 'connect')
      while (performance.now() < until) {
        const since = performance.now()
        socket.write(request())
        await answered(socket)
        times.push(performance.now() - since)
        const pause = (people * 1000) / atMost - (performance.now() - since)
        if (pause > 0) await wait(pause)
      }
      socket.destroy()
    }),
  )
  return times
}

/** Reads one answer, whichever way its end is told. */
function answered(socket: ReturnType<typeof connect>): Promise<void> {
  let text = ''
  return new Promise((resolve) => {
    socket.on('data', function hear(piece: Buffer) {
      text += piece.toString('latin1')
      const head = text.indexOf('\r\n\r\n')
      const length = /content-length: (\d+)/i.exec(text.slice(0, head))?.[1]
      const isWhole =
        head >= 0 && (length ? text.length >= head + 4 + Number(length) : text.endsWith('\r\n0\r\n\r\n'))
      if (!isWhole) return
      socket.off('data', hear)
      resolve()
    })
  })
}

const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN
