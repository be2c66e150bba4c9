import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { setTimeout as wait } from 'node:timers/promises'
import { markets, topics, transportAddress } from '@common/backend/markets'
import { WebSocket } from 'ws'
import type { Bench } from './context'

const phoneCount = 1000
/** Reading the messages of all phones would keep this process too busy to measure. */
const countedPhones = 10
const measuredSeconds = 10
/** Not a port of the app that a developer may have open. */
const port = 4870
const exchange = `http://127.0.0.1:${port + 1}`
const feeds = { '/market/market-ws': topics.thumb('market'), '/swap/swap-ws': topics.thumb('swap') }

/** How many prices a second the practice exchange sends to 1,000 phones, and how soon it responds meanwhile. */
export default {
  name: 'crowd',
  async run({ report }) {
    const app = spawn(process.execPath, ['dist/server/main.js'], {
      env: { ...process.env, PORT: String(port) },
    })
    const sockets: WebSocket[] = []
    try {
      while (!String(await once(app.stdout, 'data')).includes('The app runs at'));
      let prices = 0
      const count = (message: Buffer) => (prices += String(message).split('MESSAGE').length - 1)
      for (let phone = 0; phone < phoneCount; phone++)
        for (const [address, topic] of Object.entries(feeds)) {
          const socket = await subscribe(exchange + address, topic, phone < countedPhones)
          sockets.push(socket)
          if (phone < countedPhones) socket.on('message', count)
        }

      const responseTimes: number[] = []
      prices = 0
      const startedAt = performance.now()
      while (performance.now() - startedAt < measuredSeconds * 1000) {
        const requestedAt = performance.now()
        await (await fetch(exchange + markets.newCoins.path)).text()
        responseTimes.push(performance.now() - requestedAt)
        await wait(50)
      }
      const pricesPerSecond = (prices / countedPhones / (performance.now() - startedAt)) * 1000
      report(`crowd: prices a second on each of ${phoneCount} phones`, pricesPerSecond, '', {
        atLeast: 450,
      })
      report('crowd: a response meanwhile', responseTimes, 'ms', { atMost: 100 })
    } finally {
      for (const socket of sockets) socket.terminate()
      app.kill('SIGKILL')
    }
  },
} satisfies Bench

/** Opens a socket that follows a topic. Without compression this process spends no time on unpacking. */
export async function subscribe(address: string, topic: string, isCompressed: boolean): Promise<WebSocket> {
  const socket = new WebSocket(transportAddress(address), { perMessageDeflate: isCompressed })
  await once(socket, 'open')
  for (const frame of ['CONNECT\n', `SUBSCRIBE\nid:sub-1\ndestination:${topic}\n`])
    socket.send(JSON.stringify([`${frame}\n\0`]))
  return socket
}
