/*
 * Measures the built server over plain sockets, without a browser. The server and a small back
 * end, which answers every request with the same JSON, run as processes of their own, while this
 * one sends the requests. `sendRequests` returns one response time per answer: their number gives
 * the throughput, their median the delay. Requests come from functions, so that each can differ
 * from the last.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { Bench } from './context'

const measuredSeconds = 5
/** Not ports of the app that a developer may have open. */
const [appPort, backEndPort] = [4870, 4879]

/** How many users one process serves, and how long orders take while many others open the app. */
export default {
  name: 'serving',
  async run({ report }) {
    const folder = mkdtempSync(join(tmpdir(), 'serving-'))
    const settings = join(folder, 'settings.json')
    // Has to be written before the app starts, which gets the path in `SETTINGS`.
    writeFileSync(settings, JSON.stringify(backEndSettings(`http://127.0.0.1:${backEndPort}`)))
    const backEnd = spawn(process.execPath, [
      '-e',
      `require('http').createServer((q, r) => q.resume().on('end', () => r.end('{"code":0}'))).listen(${backEndPort})`,
    ])
    const app = spawn(process.execPath, ['dist/server/main.js'], {
      env: { ...process.env, PORT: String(appPort), SETTINGS: settings },
    })
    try {
      // The first output is taken as the sign that the app listens; connecting earlier could be
      // refused.
      await once(app.stdout, 'data')
      await sendRequests(nextStartRequest, 64, 1) // the first page is packed, connections are opened
      const starts = await sendRequests(nextStartRequest, 64, measuredSeconds)
      report('starts a second', starts.length / measuredSeconds, '', { atLeast: 10_000 })
      const orders = await sendRequests(nextOrderRequest, 64, measuredSeconds)
      report('relayed requests a second', orders.length / measuredSeconds, '', { atLeast: 4000 })

      report('an order alone', median(await sendRequests(nextOrderRequest, 1, 1)), 'ms', { atMost: 2 })
      // Both run at the same time, but the second is just load and its times are dropped. Its 64
      // connections share 900 requests a second, so each sends one about every 71 ms.
      const [besideStarts] = await Promise.all([
        sendRequests(nextOrderRequest, 1, measuredSeconds),
        sendRequests(nextStartRequest, 64, measuredSeconds, 900),
      ])
      report('an order while 900 people a second start', median(besideStarts), 'ms', { atMost: 10 })
      const [besideNewHosts] = await Promise.all([
        sendRequests(nextOrderRequest, 1, measuredSeconds),
        sendRequests(nextHostStartRequest, 300, measuredSeconds, 900),
      ])
      report('an order while 300 people call the app ever new names', median(besideNewHosts), 'ms', {
        atMost: 10,
      })
    } finally {
      // The folder goes after both processes have ended, as the settings in it belong to the app.
      await Promise.all([app, backEnd].map(killProcess))
      rmSync(folder, { recursive: true })
    }
  },
} satisfies Bench

const backEndSettings = (address: string) => ({
  lines: [address],
  platform: address,
  objectStore: address,
  reports: address,
  countries: address,
  dictionary: address,
  c2cSocket: address,
})

async function killProcess(child: ChildProcess): Promise<void> {
  // Listens before the signal is sent, so the exit can't be missed.
  const ended = once(child, 'exit')
  child.kill('SIGKILL')
  await ended
}

const host = `localhost:${appPort}`
const startRequest = (host: string) => `GET / HTTP/1.1\r\nhost: ${host}\r\naccept-encoding: br\r\n\r\n`
const nextStartRequest = () => startRequest(host)
let hostCount = 0
/**
 * Spreads the counter over three bytes: 258 gives 10.0.1.2. The increment stands in the last part,
 * so all three parts see the same count.
 */
const nextHostStartRequest = () =>
  startRequest(`10.${(hostCount >> 16) & 255}.${(hostCount >> 8) & 255}.${hostCount++ & 255}`)
const body = JSON.stringify({
  method: 'POST',
  url: `http://127.0.0.1:${backEndPort}/order`,
  headers: { 'content-type': 'application/json' },
  body: '{"amount":1}',
})
/**
 * `body.length` counts characters, which equals the bytes as long as the body is plain ASCII.
 */
const nextOrderRequest = () =>
  `POST /relay HTTP/1.1\r\nhost: ${host}\r\norigin: http://${host}\r\ncontent-length: ${body.length}\r\n\r\n${body}`

/** Sends requests from so many connections at once, at most `maxPerSecond` in all. Resolves with the response times in ms. */
async function sendRequests(
  request: () => string,
  connections: number,
  seconds: number,
  maxPerSecond = Infinity,
): Promise<number[]> {
  const times: number[] = []
  // One end for all connections. A request that begins before it is still awaited and counted.
  const endAt = performance.now() + seconds * 1000
  await Promise.all(
    Array.from({ length: connections }, async () => {
      const socket = connect(appPort, '127.0.0.1').setNoDelay()
      await once(socket, 'connect')
      while (performance.now() < endAt) {
        const startedAt = performance.now()
        socket.write(request())
        await readResponse(socket)
        times.push(performance.now() - startedAt)
        // Each connection's share of the limit, less the time that the response took. Without a
        // limit the share is 0, the delay isn't positive and the next request follows at once.
        const delayMs = (connections * 1000) / maxPerSecond - (performance.now() - startedAt)
        if (delayMs > 0) await wait(delayMs)
      }
      socket.destroy()
    }),
  )
  return times
}

/** Reads one response, either of a given length or in chunks. */
function readResponse(socket: ReturnType<typeof connect>): Promise<void> {
  // Latin-1 makes one character of each byte, so `text.length` can be compared with the content
  // length even if the body is compressed.
  let text = ''
  return new Promise((resolve) => {
    socket.on('data', function read(chunk: Buffer) {
      text += chunk.toString('latin1')
      const head = text.indexOf('\r\n\r\n')
      const length = /content-length: (\d+)/i.exec(text.slice(0, head))?.[1]
      const isComplete =
        head >= 0 && (length ? text.length >= head + 4 + Number(length) : text.endsWith('\r\n0\r\n\r\n'))
      if (!isComplete) return
      socket.off('data', read)
      resolve()
    })
  })
}

/**
 * The upper one of the two middle values if their number is even: 1, 2, 3, 4 gives 3. No values
 * give NaN.
 */
const median = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN
